/*
 * Turns the product data that Relay loads into the characteristics stored with an order. The hook
 * reads the fragment and hands it to a pure function, which merges two sources of the deal type
 * and commission and applies the rules for paid placements.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import type {
  useGetLegacyCharacteristic_Product$data,
  useGetLegacyCharacteristic_Product$key,
} from './__generated__/useGetLegacyCharacteristic_Product.graphql';
import { convertV2DealTypeToLegacyDealType } from './convertV2DealTypeToLegacyDealType';

/** The seller pays at most 5% commission for an advertised product. */
const highestRateOfPaidPlacement = 0.05;

export function toLegacyCharacteristic(
  {
    characteristic,
    deal,
    dealV2,
    settlementPolicy,
  }: Partial<useGetLegacyCharacteristic_Product$data>,
  isCPMItem: boolean,
) {
  // A percentage becomes a fraction: 12 gives 0.12. A percentage of 0 is falsy and counts as
  // missing, so a deal with a rate of 0.1 then yields 0.1, which is already a fraction.
  const rate = settlementPolicy?.commissionPercent
    ? settlementPolicy.commissionPercent / 100
    : deal?.commissionRate;
  const dealType = dealV2?.dealType
    ? convertV2DealTypeToLegacyDealType(dealV2.dealType)
    : deal?.type;
  // `characteristic` is spread first, so the fields below win over it. In a paid placement a rate
  // of 0.12 becomes 0.05, while 0.03 stays. The check of `rate` keeps an undefined rate away from
  // `Math.min`, which would return `NaN`.
  return {
    ...characteristic,
    roas: settlementPolicy?.roas,
    dealType: isCPMItem ? null : dealType,
    commissionRate: isCPMItem && rate ? Math.min(rate, highestRateOfPaidPlacement) : rate,
  };
}

/** Returns the product's characteristics, its deal type and the commission, in the format of orders. */
export function useGetLegacyCharacteristic(
  productRef: useGetLegacyCharacteristic_Product$key,
  isCPMItem: boolean,
) {
  const product = useFragment(
    graphql`
      fragment useGetLegacyCharacteristic_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        characteristic {
          couponAvailable
          gifticon
          inviteCouponName
          isGrovioItem
          isBaroArrive
          isRefundFree
          isSecretItem
          isSuperStar
          needCategoryAssessment
          itemType
        }
        deal(dealType: $dealType, useFallback: $useFallback) {
          type
          commissionRate
        }
        dealV2(isCPMItem: $isCPMItem) {
          dealType
        }
        settlementPolicy(isCPMItem: $isCPMItem) {
          roas
          commissionPercent
        }
      }
    `,
    productRef,
  );
  return useMemo(() => toLegacyCharacteristic(product, isCPMItem), [product, isCPMItem]);
}
