import { AppConfig } from '../config/AppConfig';
import { resize } from './resize';

interface Product {
  isAgeLimited?: boolean | null;
  mainImageUris?: readonly string[] | null;
}

/** The product's first picture as a square, or a placeholder while safe search hides what only adults may see. */
export function getSafeThumbnail(product: Product, isSafeSearchOff = false, size = 360) {
  const isHidden = product.isAgeLimited && !isSafeSearchOff;
  return resize(isHidden ? AppConfig.ageLimitThumbnailUrl : product.mainImageUris?.[0], size);
}
