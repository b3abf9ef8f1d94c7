import { AppConfig } from '../../config/AppConfig';
import { resize } from './resize';

interface Product {
  isAgeLimited?: boolean | null;
  mainImageUris?: readonly string[] | null;
}

/** Returns a placeholder if safe search hides the product. */
export function getSafeThumbnail(product: Product, isSafeSearchOff = false, size = 360) {
  const isHidden = product.isAgeLimited && !isSafeSearchOff;
  return resize(isHidden ? AppConfig.ageLimitThumbnailUrl : product.mainImageUris?.[0], size);
}
