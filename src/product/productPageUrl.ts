import { AppConfig } from '../config/AppConfig';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/**
 * Returns the URL of the product's page on the shop site. The URL contains the route params, but only the ad and
 * recommendation data of `itemInfo`.
 */
export function productPageUrl({ itemId = '', itemInfo, ...entry }: ProductDetailScreenParams) {
  const { adInfo, recoMeta, newRecoMeta } = itemInfo ?? {};
  const data = { ...entry, itemInfo: { adInfo, recoMeta, newRecoMeta } };
  const id = encodeURIComponent(itemId);
  return `${AppConfig.shopUrl}/product/${id}?data=${encodeURIComponent(JSON.stringify(data))}`;
}
