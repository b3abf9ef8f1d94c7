/*
 * Chooses which group of variants sets a product's prices and converts it, with the option groups,
 * to the structure that orders use. Two fragments supply the data: one for the product, one for
 * its variant groups. The chosen group provides both the variants and the lowest prices, while the
 * original group serves as the reference for each variant's price difference.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import { useConvertDealV3ToV1 } from '../../catalog/price/useConvertDealV3ToV1';
import type { useGetLegacyOptionsInfo_Product$key } from './__generated__/useGetLegacyOptionsInfo_Product.graphql';
import type { useGetLegacyOptionsInfo_ProductVariantGroups$key } from './__generated__/useGetLegacyOptionsInfo_ProductVariantGroups.graphql';
import { legacyOptionsInfo } from './legacyOptionsInfo';

/**
 * Returns the product's options and prices in the format of orders. `optionsInfo` is memoized, because the product page
 * rewrites the cart item whenever this object changes.
 */
export function useGetLegacyOptionsInfo({
  productRef,
  variantGroupsRef,
}: {
  productRef: useGetLegacyOptionsInfo_Product$key;
  variantGroupsRef: useGetLegacyOptionsInfo_ProductVariantGroups$key;
}) {
  const product = useFragment(
    graphql`
      fragment useGetLegacyOptionsInfo_Product on Product
      @argumentDefinitions(isCPMItem: { type: "Boolean", defaultValue: null }) {
        optionGroups {
          name
          options {
            _id
            name
            imgUri
          }
        }
        ...useConvertDealV3ToV1_SettlementPolicy @arguments(isCPMItem: $isCPMItem)
      }
    `,
    productRef,
  );
  const variantGroups = useFragment(
    graphql`
      fragment useGetLegacyOptionsInfo_ProductVariantGroups on ProductVariantGroups {
        dealVariantGroup {
          minTeamPurchasePrice
          minIndividualPurchasePrice
          variants {
            _id
            name
            discountRate
            individualPurchasePrice
            teamPurchasePrice
            soldOut
            stock
            platformSupportPrice
            optionCode
            grovioFertilizerSetReward
            grovioWaterReward
          }
        }
        originalVariantGroup {
          minTeamPurchasePrice
          minIndividualPurchasePrice
          variants {
            _id
            name
            discountRate
            individualPurchasePrice
            teamPurchasePrice
            soldOut
            stock
            platformSupportPrice
            optionCode
            grovioWaterReward
            grovioFertilizerSetReward
          }
        }
        ...useConvertDealV3ToV1_ProductVariantGroups
      }
    `,
    variantGroupsRef,
  );
  // Takes the data of both fragments, and its result wins over the other groups below unless it is
  // null or undefined.
  const dealV3Group = useConvertDealV3ToV1(variantGroups, product);
  const { optionGroups } = product;
  const { dealVariantGroup, originalVariantGroup } = variantGroups;
  // `variants` can be missing, because some product lists don't load them.
  const dealGroup = dealVariantGroup?.variants && dealVariantGroup;
  // One group supplies the variants and both minimum prices, so they belong together. Without a
  // converted deal or a loaded deal group, the original group applies.
  const { variants, minIndividualPurchasePrice, minTeamPurchasePrice } =
    dealV3Group ?? dealGroup ?? originalVariantGroup;
  const optionsInfo = useMemo(() => {
    const regularPrices = new Map(
      originalVariantGroup.variants.map(({ _id, teamPurchasePrice }) => [_id, teamPurchasePrice]),
    );
    // The difference is positive when the variant is cheaper than usual: a regular team price of
    // 10000 and a deal price of 8000 give 2000. If the original group was chosen, it is 0.
    const priced = variants.map((variant) => ({
      ...variant,
      priceDifference: (regularPrices.get(variant._id) ?? 0) - (variant.teamPurchasePrice ?? 0),
    }));
    return legacyOptionsInfo(optionGroups, priced);
  }, [optionGroups, variants, originalVariantGroup]);
  // This outer object is new on each render, so callers that memoize must depend on its fields.
  return {
    optionsInfo,
    individualPurchasePrice: minIndividualPurchasePrice,
    teamPurchasePrice: minTeamPurchasePrice,
  };
}
