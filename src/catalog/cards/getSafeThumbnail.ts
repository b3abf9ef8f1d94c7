/*
 * Renames the GraphQL field `ageLimited` to `isAgeLimited` and leaves the choice of picture to the
 * shared function, imported under another name to avoid a clash.
 */
import { getSafeThumbnail as safeThumbnailOf } from '../../ui/pictures/getSafeThumbnail';

interface Product {
  ageLimited: boolean | null | undefined;
  mainImageUris: readonly string[] | null | undefined;
}

/** Like `ui/pictures/getSafeThumbnail`, but for GraphQL products. */
export const getSafeThumbnail = (
  { ageLimited, mainImageUris }: Product,
  isSafeSearchOff: boolean,
  size?: number,
) => safeThumbnailOf({ isAgeLimited: ageLimited, mainImageUris }, isSafeSearchOff, size);
