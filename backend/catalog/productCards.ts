import type { Product } from '../seeds/Product';
import { stableId } from '../seeds/stableId';

/**
 * The card of a product has a different `_id` in each list. Otherwise, the client would mix up ads and normal cards of
 * the product.
 */
export function toProductCard(product: Product, list: string, place: number) {
  const _id = stableId(`${list} ${product._id}`);
  const isAd = place % 12 === 7;
  const common = {
    _id,
    isAd,
    ad: isAd
      ? { _id: stableId(`ad ${product._id}`), isAdItem: true, cpcAdCost: 120, type: 'CPC' }
      : null,
    newRecoMeta: null,
    product,
  };
  return product.skuCatalogId
    ? { __typename: 'SkuCatalogCard', ...common }
    : {
        __typename: 'ProductCatalogCard',
        ...common,
        recoMeta: { recoKey: 'local', ad: null, r: { place }, s: null },
      };
}
