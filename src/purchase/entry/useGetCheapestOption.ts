/*
 * Finds the variant of a product with the lowest team price. The hook reads up to three groups of
 * variants from a Relay fragment, picks one group, brings V3 records into the common shape and
 * passes the list to `findCheapestVariant`. Prices are compared only within the chosen group, not
 * across groups.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import type { useGetCheapestOption_Product$key } from './__generated__/useGetCheapestOption_Product.graphql';

interface PricedVariant {
  _id: string;
  teamPurchasePrice?: number | null;
}

/**
 * A missing price counts as infinite, so it loses to a real one, and `>=` keeps the earlier
 * variant on a tie. For 990, 890, 890, the second variant replaces the first and the third changes
 * nothing. An empty list gives `undefined`, and if no variant has a price, the first is returned.
 */
export const findCheapestVariant = (
  variants: readonly PricedVariant[],
): PricedVariant | undefined =>
  variants.reduce<PricedVariant | undefined>(
    (best, variant) =>
      best && (variant.teamPurchasePrice ?? Infinity) >= (best.teamPurchasePrice ?? Infinity)
        ? best
        : variant,
    undefined,
  );

/** Returns the variant with the lowest team price, even if it is sold out. */
export function useGetCheapestOption({
  productRef,
}: {
  productRef: useGetCheapestOption_Product$key;
}) {
  const { variantGroups } = useFragment(
    graphql`
      fragment useGetCheapestOption_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          dealVariantGroup {
            variants {
              _id
              teamPurchasePrice
            }
          }
          originalVariantGroup {
            variants {
              _id
              teamPurchasePrice
            }
          }
          dealV3VariantGroup {
            variants {
              dealTeamPrice
              mongoItemId
              optionCode
            }
          }
        }
      }
    `,
    productRef,
  );
  return useMemo(() => {
    const { dealV3VariantGroup, dealVariantGroup, originalVariantGroup } = variantGroups;
    // The V3 deal comes before the older deal, and the original prices come last. `??` skips only
    // a missing group: a deal with an empty list is still chosen, and `cheapestOption` is then
    // `undefined`.
    const variants =
      dealV3VariantGroup?.variants.map(({ mongoItemId, dealTeamPrice }) => ({
        _id: mongoItemId,
        teamPurchasePrice: dealTeamPrice,
      })) ??
      // `variants` can be missing, because some product lists don't load them.
      dealVariantGroup?.variants ??
      originalVariantGroup.variants;
    const cheapest = findCheapestVariant(variants);
    // The memo returns the same object until `variantGroups` changes, so callers can use it as a
    // dependency of their own hooks.
    return {
      cheapestOption: cheapest && {
        _id: cheapest._id,
        teamPurchasePrice: cheapest.teamPurchasePrice,
      },
    };
  }, [variantGroups]);
}
