import { getSafeThumbnail as safeThumbnailOf } from '../../ui/getSafeThumbnail';

interface Product {
  ageLimited: boolean | null | undefined;
  mainImageUris: readonly string[] | null | undefined;
}

/** As for the older records, which name the age limit differently. */
export const getSafeThumbnail = (
  { ageLimited, mainImageUris }: Product,
  isSafeSearchOff: boolean,
  size?: number,
) => safeThumbnailOf({ isAgeLimited: ageLimited, mainImageUris }, isSafeSearchOff, size);
