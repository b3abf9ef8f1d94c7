import { AppConfig } from '../config/AppConfig';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/**
 * Returns the URL of the product's page on the shop site. The URL contains the route params. Of `itemInfo`, it contains
 * only the ad and recommendation data.
 */
export function productPageUrl({ itemId = '', itemInfo, ...entry }: ProductDetailScreenParams) {
  const { adInfo, recoMeta, newRecoMeta } = itemInfo ?? {};
  const data = { ...entry, itemInfo: { adInfo, recoMeta, newRecoMeta } };
  const id = encodeURIComponent(itemId);
  return `${AppConfig.shopUrl}/product/${id}?data=${encodeURIComponent(JSON.stringify(data))}`;
}
