import { AppConfig } from '../config/AppConfig';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/** The shop site's own page of the product. It is told where the buyer came from, and little of the product. */
export function productPageUrl({ itemId = '', itemInfo, ...entry }: ProductDetailScreenParams) {
  const { adInfo, recoMeta, newRecoMeta } = itemInfo ?? {};
  const data = { ...entry, itemInfo: { adInfo, recoMeta, newRecoMeta } };
  const id = encodeURIComponent(itemId);
  return `${AppConfig.shopUrl}/product/${id}?data=${encodeURIComponent(JSON.stringify(data))}`;
}
