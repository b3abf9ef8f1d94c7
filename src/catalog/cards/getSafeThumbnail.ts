import { getSafeThumbnail as safeThumbnailOf } from '../../ui/getSafeThumbnail';

interface Product {
  ageLimited: boolean | null | undefined;
  mainImageUris: readonly string[] | null | undefined;
}

/** `ui/getSafeThumbnail` for GraphQL products, whose age limit has another name. */
export const getSafeThumbnail = (
  { ageLimited, mainImageUris }: Product,
  isSafeSearchOff: boolean,
  size?: number,
) => safeThumbnailOf({ isAgeLimited: ageLimited, mainImageUris }, isSafeSearchOff, size);
