import { useMemo } from 'react';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { useGetLegacyOptionsInfo } from './useGetLegacyOptionsInfo';
import type { PurchasableProduct } from './useOrderItemFacts';

/**
 * The way to a product, without a cash back that has ended since: a card, a link or the page itself may be older. Its
 * button would promise nothing, and the shop refuses the order.
 */
export function useParamsWithValidCashback(
  params: ProductDetailScreenParams,
  product: PurchasableProduct,
): ProductDetailScreenParams {
  const { optionsInfo } = useGetLegacyOptionsInfo({
    productRef: product,
    variantGroupsRef: product.variantGroups,
  });
  // Options carry what comes back as a support by less than nothing.
  const hasCashback = optionsInfo.optionPrices
    .flat()
    .some(({ platformSupportPrice }) => (platformSupportPrice ?? 0) < 0);
  return useMemo(
    () => (params.cashbackItem && !hasCashback ? { ...params, cashbackItem: false } : params),
    [params, hasCashback],
  );
}
