import { AppConfig } from '../config/AppConfig';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/**
 * Returns the URL of the shop site's page, with the route params. Of `itemInfo`, only the data about ads and
 * recommendations is included.
 */
export function productPageUrl({ itemId = '', itemInfo, ...entry }: ProductDetailScreenParams) {
  const { adInfo, recoMeta, newRecoMeta } = itemInfo ?? {};
  const data = { ...entry, itemInfo: { adInfo, recoMeta, newRecoMeta } };
  const id = encodeURIComponent(itemId);
  return `${AppConfig.shopUrl}/product/${id}?data=${encodeURIComponent(JSON.stringify(data))}`;
}
