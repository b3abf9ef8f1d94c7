/*
 * Collects the product data that an order stores. Four hooks each convert one part (options,
 * shipping, seller and characteristics), and the last step joins their results with plain product
 * fields under the names that orders use. Because the hooks memoize the objects they convert, the
 * joined object can stay the same between renders too.
 */
import { useMemo } from 'react';
import type { useGetLegacyCharacteristic_Product$key } from './__generated__/useGetLegacyCharacteristic_Product.graphql';
import type { useGetLegacyOptionsInfo_Product$key } from './__generated__/useGetLegacyOptionsInfo_Product.graphql';
import type { useGetLegacyOptionsInfo_ProductVariantGroups$key } from './__generated__/useGetLegacyOptionsInfo_ProductVariantGroups.graphql';
import type { useGetLegacyProductSeller_Seller$key } from './__generated__/useGetLegacyProductSeller_Seller.graphql';
import type { useGetLegacyShippingInfo_Product$key } from './__generated__/useGetLegacyShippingInfo_Product.graphql';
import { useGetLegacyCharacteristic } from './useGetLegacyCharacteristic';
import { useGetLegacyOptionsInfo } from './useGetLegacyOptionsInfo';
import { useGetLegacyProductSeller } from './useGetLegacyProductSeller';
import { useGetLegacyShippingInfo } from './useGetLegacyShippingInfo';

/**
 * The fragment keys let the hooks below read their own masked data, while the fields listed here
 * are read directly. A product must come from a query that satisfies both.
 */
export type PurchasableProduct = useGetLegacyOptionsInfo_Product$key &
  useGetLegacyShippingInfo_Product$key &
  useGetLegacyCharacteristic_Product$key & {
    readonly _id: string;
    readonly title?: string | null;
    readonly mainImageUris: readonly string[];
    readonly isViralItem?: boolean | null;
    readonly ageLimited?: boolean | null;
    readonly purchaseLimits?: number | null;
    readonly teamDealThreshold?: number | null;
    readonly variantGroups: useGetLegacyOptionsInfo_ProductVariantGroups$key;
    /**
     * Without a seller, `sellerId` and `pickUpAvailablePostCode` are undefined and `sellerInfo` is
     * null.
     */
    readonly seller?:
      | (useGetLegacyProductSeller_Seller$key & {
          readonly _id: string;
          readonly pickUpAvailablePostCodes?: readonly string[] | null;
        })
      | null;
  };

/** Returns the product data for an order. The result stays the same object until the data changes. */
export function useOrderItemFacts(product: PurchasableProduct, isCPMItem: boolean) {
  // Destructured, because the hook returns a new wrapper on each render, which would defeat the
  // memo below if it were a dependency.
  const { optionsInfo, individualPurchasePrice, teamPurchasePrice } = useGetLegacyOptionsInfo({
    productRef: product,
    variantGroupsRef: product.variantGroups,
  });
  const shippingInfo = useGetLegacyShippingInfo({ productRef: product });
  const sellerInfo = useGetLegacyProductSeller(product.seller);
  const characteristicItem = useGetLegacyCharacteristic(product, isCPMItem);
  // `isCPMItem` is absent from the dependencies, since it affects the result only through
  // `characteristicItem`. If there are no images, `itemImageUri` is undefined.
  return useMemo(
    () => ({
      itemId: product._id,
      itemTitle: product.title,
      optionsInfo,
      itemImageUri: product.mainImageUris[0],
      isTaxFree: false,
      shippingInfo,
      teamPurchasePrice,
      individualPurchasePrice,
      purchaseLimits: product.purchaseLimits,
      teamDealThreshold: product.teamDealThreshold,
      sellerId: product.seller?._id,
      isViralItem: product.isViralItem,
      isAgeLimited: product.ageLimited,
      characteristicItem,
      source: 'App',
      pickUpAvailablePostCode: product.seller?.pickUpAvailablePostCodes,
      sellerInfo,
    }),
    [
      product,
      optionsInfo,
      shippingInfo,
      teamPurchasePrice,
      individualPurchasePrice,
      characteristicItem,
      sellerInfo,
    ],
  );
}
