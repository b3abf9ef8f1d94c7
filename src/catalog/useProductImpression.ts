import { useCallback } from 'react';
import { graphql, readInlineData } from 'react-relay';
import type { ImpressionProperties } from '../analytics/ProductImpressionProvider';
import { useProductImpressionBase } from '../analytics/useProductImpressionBase';
import type { useProductImpression_Product$key } from './__generated__/useProductImpression_Product.graphql';
import { impressionPrice } from './price/impressionPrice';

interface Options {
  index: number;
  /** The list's placement and direction, such as "wishProduct_horizontal". */
  type: string;
  displayPrice?: number;
  ignoreCoupon?: boolean;
}

export interface SeenProduct extends Options {
  product?: useProductImpression_Product$key | null;
}

/** Tells the log service which plain products of a list came into view. */
export function useProductImpression(properties: ImpressionProperties) {
  const { impression, key } = useProductImpressionBase(properties);

  const handleLogImpression = useCallback(
    (productRef: useProductImpression_Product$key, options: Options) => {
      const { _id, title, deal, seller, variantGroups } = readInlineData(
        graphql`
          fragment useProductImpression_Product on Product
          @inline
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            _id
            title
            deal(dealType: $dealType, useFallback: $useFallback) {
              type
            }
            seller {
              _id
            }
            variantGroups(dealType: $dealType, useFallback: $useFallback) {
              originalVariantGroup {
                minPriceVariant {
                  _id
                  individualPurchasePrice
                  teamPurchasePrice
                }
              }
              dealVariantGroup {
                minPriceVariant {
                  _id
                  individualPurchasePrice
                  teamPurchasePrice
                }
              }
            }
          }
        `,
        productRef,
      );
      const cheapest =
        variantGroups.dealVariantGroup?.minPriceVariant ??
        variantGroups.originalVariantGroup?.minPriceVariant;
      if (!cheapest) return;
      const teamPurchasePrice = cheapest.teamPurchasePrice ?? 0;
      const displayPrice =
        options.displayPrice ??
        impressionPrice({
          itemId: _id,
          sellerId: seller?._id ?? '',
          individualPurchasePrice: cheapest.individualPurchasePrice ?? 0,
          teamPurchasePrice,
          ignoreCoupon: options.ignoreCoupon,
        });
      impression?.({
        key,
        event: {
          adType: null,
          dealType: deal?.type ?? null,
          displayPrice,
          index: options.index,
          itemId: _id,
          newRecoMeta: null,
          recoMeta: null,
          skuCatalogId: null,
          skuId: cheapest._id,
          skuPrice: teamPurchasePrice,
          title: title ?? '',
          type: options.type,
        },
      });
    },
    [impression, key],
  );

  const onProductImpression = useCallback(
    (data: SeenProduct) => {
      if (data.product) handleLogImpression(data.product, data);
    },
    [handleLogImpression],
  );
  return { handleLogImpression, onProductImpression };
}
