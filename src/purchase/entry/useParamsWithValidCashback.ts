import { useMemo } from 'react';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { useGetLegacyOptionsInfo } from './useGetLegacyOptionsInfo';
import type { PurchasableProduct } from './useOrderItemFacts';

/** Removes cash back that has ended, because the backend would refuse the order. */
export function useParamsWithValidCashback(
  params: ProductDetailScreenParams,
  product: PurchasableProduct,
): ProductDetailScreenParams {
  const { optionsInfo } = useGetLegacyOptionsInfo({
    productRef: product,
    variantGroupsRef: product.variantGroups,
  });
  // Cash back is stored as a negative `platformSupportPrice`.
  const hasCashback = optionsInfo.optionPrices
    .flat()
    .some(({ platformSupportPrice }) => (platformSupportPrice ?? 0) < 0);
  return useMemo(
    () => (params.cashbackItem && !hasCashback ? { ...params, cashbackItem: false } : params),
    [params, hasCashback],
  );
}
