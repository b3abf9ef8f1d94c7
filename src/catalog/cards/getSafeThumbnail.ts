import { getSafeThumbnail as safeThumbnailOf } from '../../ui/getSafeThumbnail';

interface Product {
  ageLimited?: boolean | null;
  mainImageUris?: readonly string[] | null;
}

/** As for the older records, which name the age limit differently. */
export const getSafeThumbnail = (
  { ageLimited, mainImageUris }: Product,
  isSafeSearchOff: boolean,
  size?: number,
) => safeThumbnailOf({ isAgeLimited: ageLimited, mainImageUris }, isSafeSearchOff, size);
