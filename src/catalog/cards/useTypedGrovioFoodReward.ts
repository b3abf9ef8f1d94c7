/*
 * Tells a card whether its list rewards purchases with food, and how much this product would earn.
 * The flag comes from the entry point alone, and the amount from the product's price and the
 * user's toggles. So the text is filled in even if the flag is false, and callers have to check
 * the flag before they show it.
 */
import { graphql, readInlineData } from 'react-relay';
import { purchaseReward } from '../../missions/purchaseReward';
import { entryPointOf } from '../../navigation/entryPoint';
import { UserStore } from '../../stores/UserStore';
import { withCommas } from '../../text/withCommas';
import type { useTypedGrovioFoodReward_CatalogCard$key } from './__generated__/useTypedGrovioFoodReward_CatalogCard.graphql';

/** Returns whether purchases from this list earn pig food, and the minimum reward for this product in grams. */
export function useTypedGrovioFoodReward({
  isFrom,
  catalogCardRef,
}: {
  isFrom?: string;
  catalogCardRef: useTypedGrovioFoodReward_CatalogCard$key;
}) {
  const { product } = readInlineData(
    graphql`
      fragment useTypedGrovioFoodReward_CatalogCard on CatalogCard
      @inline
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        product {
          variantGroups(dealType: $dealType, useFallback: $useFallback) {
            dealVariantGroup {
              minTeamPurchasePrice
            }
            originalVariantGroup {
              minTeamPurchasePrice
            }
          }
        }
      }
    `,
    catalogCardRef,
  );
  // A null product leaves both groups undefined, which makes the price below 0.
  const { dealVariantGroup, originalVariantGroup } = product?.variantGroups ?? {};
  // The deal price takes precedence: with 7000 in the deal and 25,000 regularly, the reward is
  // based on 7000.
  const price = (dealVariantGroup ?? originalVariantGroup)?.minTeamPurchasePrice ?? 0;
  return {
    foodRewardingScenario: entryPointOf(isFrom).checkInReward === 'food',
    grovioFoodRewardText: withCommas(purchaseReward('food', price, UserStore.toggles)),
  };
}
