import { graphql, useFragment } from 'react-relay';
import type { useMinVariantGroupPrice_VariantGroups$key } from './__generated__/useMinVariantGroupPrice_VariantGroups.graphql';
import { useConvertDealV3ToV1 } from './useConvertDealV3ToV1';

interface VariantGroup<Variants> {
  minTeamPurchasePrice?: number | null;
  minIndividualPurchasePrice?: number | null;
  variants: Variants;
}

export const resolveVariantGroup = <First, Second>(
  dealV3: VariantGroup<First> | null | undefined,
  deal: VariantGroup<Second> | null | undefined,
  original: VariantGroup<Second>,
) => ({
  minIndividualPurchasePrice:
    dealV3?.minIndividualPurchasePrice ??
    deal?.minIndividualPurchasePrice ??
    original.minIndividualPurchasePrice,
  minTeamPurchasePrice:
    dealV3?.minTeamPurchasePrice ?? deal?.minTeamPurchasePrice ?? original.minTeamPurchasePrice,
  variants: dealV3?.variants ?? deal?.variants ?? original.variants,
});

export function useMinVariantGroupPrice(
  variantGroupsRef: useMinVariantGroupPrice_VariantGroups$key,
) {
  const variantGroups = useFragment(
    graphql`
      fragment useMinVariantGroupPrice_VariantGroups on ProductVariantGroups {
        dealVariantGroup {
          minIndividualPurchasePrice
          minTeamPurchasePrice
          variants {
            soldOut
            stock
          }
        }
        originalVariantGroup {
          minIndividualPurchasePrice
          minTeamPurchasePrice
          variants {
            soldOut
            stock
          }
        }
        ...useConvertDealV3ToV1_ProductVariantGroups
      }
    `,
    variantGroupsRef,
  );
  const { dealVariantGroup, originalVariantGroup } = variantGroups;
  return resolveVariantGroup(
    useConvertDealV3ToV1(variantGroups),
    dealVariantGroup,
    originalVariantGroup,
  );
}
