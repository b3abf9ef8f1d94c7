/*
 * Turns a product that became visible into an analytics event. The fragment is read only when the
 * product is seen, its cheapest variant supplies the SKU and the price, and the event goes to the
 * `impression` function of `useProductImpressionBase`. `onProductImpression` is the entry for a
 * `SeenProduct`, and `handleLogImpression` is the one for callers that hold the product and the
 * options separately.
 */
import { useCallback } from 'react';
import { graphql } from 'react-relay';
import type { ImpressionProperties } from '../analytics/ProductImpressionProvider';
import { useProductImpressionBase } from '../analytics/useProductImpressionBase';
import type { useProductImpression_Product$key } from './__generated__/useProductImpression_Product.graphql';
import { getCheapestVariant, type ImpressionOptions, impressionDetail } from './impressionDetail';
import { useFragmentReader } from './useFragmentReader';

/**
 * Carries the fragment reference and the event's options in one object, which is why
 * `onProductImpression` can pass `data` on as the options.
 */
export interface SeenProduct extends ImpressionOptions {
  product?: useProductImpression_Product$key | null;
}

/** Logs products that became visible. Pass `onProductImpression` to the `ProductImpression` around each product. */
export function useProductImpression(properties: ImpressionProperties) {
  const readFragment = useFragmentReader();
  const { impression, key } = useProductImpressionBase(properties);

  const handleLogImpression = useCallback(
    (productRef: useProductImpression_Product$key, options: ImpressionOptions) => {
      // Runs in a callback, where a hook such as `useFragment` can't be called, hence the reader
      // function.
      const product = readFragment(
        graphql`
          fragment useProductImpression_Product on Product
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            _id
            title
            deal(dealType: $dealType, useFallback: $useFallback) {
              type
              displayEndDate # for useRemoveEndedDeals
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
      const cheapest = getCheapestVariant(product.variantGroups);
      // Without a variant there is no SKU to report, so the product isn't logged. A variant
      // without a team price is logged, with the price 0.
      if (!cheapest) return;
      impression?.({
        key,
        event: impressionDetail(product, cheapest, options, {
          skuId: cheapest._id,
          skuPrice: cheapest.teamPurchasePrice ?? 0,
        }),
      });
    },
    [impression, key, readFragment],
  );

  const onProductImpression = useCallback(
    (data: SeenProduct) => {
      // Rows may come without a product, for which there is nothing to log.
      if (data.product) handleLogImpression(data.product, data);
    },
    [handleLogImpression],
  );
  return { handleLogImpression, onProductImpression };
}
