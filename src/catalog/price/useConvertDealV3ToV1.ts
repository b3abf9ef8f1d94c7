import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import type {
  useConvertDealV3ToV1_ProductVariantGroups$data,
  useConvertDealV3ToV1_ProductVariantGroups$key,
} from './__generated__/useConvertDealV3ToV1_ProductVariantGroups.graphql';
import type { useConvertDealV3ToV1_SettlementPolicy$key } from './__generated__/useConvertDealV3ToV1_SettlementPolicy.graphql';

type DealV3VariantGroup = NonNullable<
  useConvertDealV3ToV1_ProductVariantGroups$data['dealV3VariantGroup']
>;

export const convertDealV3ToV1 = (
  { minTeamPrice, minIndividualPrice, variants }: DealV3VariantGroup,
  platformSupportPrice?: number | null,
) => ({
  minTeamPurchasePrice: minTeamPrice,
  minIndividualPurchasePrice: minIndividualPrice,
  variants: variants.map((variant) => ({
    _id: variant.mongoItemId,
    name: variant.name,
    teamPurchasePrice: variant.dealTeamPrice,
    individualPurchasePrice: variant.dealIndividualPrice,
    soldOut: variant.soldOut,
    stock: variant.stock,
    optionCode: variant.optionCode,
    platformSupportPrice,
  })),
});

/** Returns the product's V3 deal in the V1 format. */
export function useConvertDealV3ToV1(
  variantGroupsRef: useConvertDealV3ToV1_ProductVariantGroups$key,
  productRef?: useConvertDealV3ToV1_SettlementPolicy$key | null,
) {
  const { dealV3VariantGroup } = useFragment(
    graphql`
      fragment useConvertDealV3ToV1_ProductVariantGroups on ProductVariantGroups {
        dealV3VariantGroup {
          minTeamPrice
          minIndividualPrice
          variants {
            mongoItemId
            name
            dealIndividualPrice
            dealTeamPrice
            soldOut
            optionCode
            stock
          }
        }
      }
    `,
    variantGroupsRef,
  );
  const product = useFragment(
    graphql`
      fragment useConvertDealV3ToV1_SettlementPolicy on Product
      @argumentDefinitions(isCPMItem: { type: "Boolean", defaultValue: null }) {
        settlementPolicy(isCPMItem: $isCPMItem) {
          supportAmount
        }
      }
    `,
    productRef ?? null,
  );
  const supportAmount = product?.settlementPolicy?.supportAmount;
  return useMemo(
    () => (dealV3VariantGroup ? convertDealV3ToV1(dealV3VariantGroup, supportAmount) : null),
    [dealV3VariantGroup, supportAmount],
  );
}
