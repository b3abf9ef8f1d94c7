/*
 * Tells a card whether its list rewards purchases with points, and how much this product would
 * earn. The entry point determines the flag, while price, toggles and advertising determine the
 * amount. The text is there even if the flag is false, so callers have to check the flag before
 * they show it.
 */
import { graphql, readInlineData } from 'react-relay';
import { purchaseReward } from '../../missions/purchaseReward';
import { entryPointOf } from '../../navigation/entryPoint';
import { UserStore } from '../../stores/UserStore';
import { withCommas } from '../../text/withCommas';
import type { useTypedGrovioPointReward_CatalogCard$key } from './__generated__/useTypedGrovioPointReward_CatalogCard.graphql';

/** Returns whether purchases from this list earn points, and the minimum reward for this product in won. */
export function useTypedGrovioPointReward({
  isFrom,
  catalogRef,
}: {
  isFrom?: string;
  catalogRef: useTypedGrovioPointReward_CatalogCard$key;
}) {
  const { ad, product } = readInlineData(
    graphql`
      fragment useTypedGrovioPointReward_CatalogCard on CatalogCard
      @inline
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        ad {
          isAdItem
        }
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
    catalogRef,
  );
  const { dealVariantGroup, originalVariantGroup } = product?.variantGroups ?? {};
  // The deal price if there is a deal, otherwise the regular one, and 0 without a product.
  const price = (dealVariantGroup ?? originalVariantGroup)?.minTeamPurchasePrice ?? 0;
  // Doubled before formatting, because `withCommas` is for display: a reward of 400 becomes 800
  // for an advertised product. A null `ad` counts as not advertised.
  const reward = purchaseReward('point', price, UserStore.toggles) * (ad?.isAdItem ? 2 : 1);
  return {
    pointRewardingScenario: entryPointOf(isFrom).checkInReward === 'point',
    grovioPointRewardText: withCommas(reward),
  };
}
