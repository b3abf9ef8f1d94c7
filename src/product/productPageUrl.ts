import { AppConfig } from '../config/AppConfig';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/** Passes the route params to the shop site's page. */
export function productPageUrl({ itemId = '', itemInfo, ...entry }: ProductDetailScreenParams) {
  const { adInfo, recoMeta, newRecoMeta } = itemInfo ?? {};
  const data = { ...entry, itemInfo: { adInfo, recoMeta, newRecoMeta } };
  const id = encodeURIComponent(itemId);
  return `${AppConfig.shopUrl}/product/${id}?data=${encodeURIComponent(JSON.stringify(data))}`;
}
