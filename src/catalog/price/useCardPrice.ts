import { graphql, useFragment } from 'react-relay';
import type { ProductVariantGroups_Variant$key } from './__generated__/ProductVariantGroups_Variant.graphql';
import type { ProductVariantGroups_variantGroups$key } from './__generated__/ProductVariantGroups_variantGroups.graphql';
import { priceLabel } from './priceLabel';
import { useProductPrice } from './useProductPrice';

interface Prices {
  teamPurchasePrice?: number | null;
  individualPurchasePrice?: number | null;
}

interface VariantGroup {
  minTeamPurchasePrice?: number | null;
  minIndividualPurchasePrice?: number | null;
  /** Missing if the app has loaded only the deal's lowest prices, not its variants. */
  variants?: readonly (Prices & { _id: string })[];
}

/**
 * Returns the variant's prices, or the product's lowest prices if no variant matches `variantId`. Deal prices take
 * precedence over regular prices.
 */
export function cardPrices(
  deal: VariantGroup | null | undefined,
  original: VariantGroup,
  variantId?: string,
) {
  const findVariantPrices = (group?: VariantGroup | null): Prices | undefined =>
    group?.variants?.find(({ _id }) => _id === variantId);
  const getLowestPrices = (group?: VariantGroup | null): Prices => ({
    teamPurchasePrice: group?.minTeamPurchasePrice,
    individualPurchasePrice: group?.minIndividualPurchasePrice,
  });
  const candidates = [
    findVariantPrices(deal),
    findVariantPrices(original),
    getLowestPrices(deal),
    getLowestPrices(original),
  ];
  const findPrice = (price: keyof Prices) =>
    candidates.find((prices) => typeof prices?.[price] === 'number')?.[price] ?? 0;
  return {
    teamPurchasePrice: findPrice('teamPurchasePrice'),
    individualPurchasePrice: findPrice('individualPurchasePrice'),
  };
}

/** Returns the content of a catalog card's price block. */
export function useCardPrice({
  product: productRef,
  sku: skuRef,
  sellerId,
  itemId,
  enteringComponent,
}: {
  product: ProductVariantGroups_variantGroups$key;
  sku: ProductVariantGroups_Variant$key | null;
  sellerId: string;
  itemId: string;
  enteringComponent?: string;
}) {
  const { variantGroups } = useFragment(
    graphql`
      fragment ProductVariantGroups_variantGroups on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        __typename
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          dealVariantGroup {
            variants {
              name
              _id
              teamPurchasePrice
              individualPurchasePrice
            }
            discountRate
            minIndividualPurchasePrice
            minTeamPurchasePrice
          }
          originalVariantGroup {
            discountRate
            maxIndividualPurchasePrice
            maxTeamPurchasePrice
            minIndividualPurchasePrice
            minTeamPurchasePrice
            variants {
              name
              _id
              teamPurchasePrice
              individualPurchasePrice
            }
          }
        }
      }
    `,
    productRef,
  );
  const sku = useFragment(
    graphql`
      fragment ProductVariantGroups_Variant on Variant {
        _id
        selectedOptions {
          id
          name
        }
        teamPurchasePrice
        individualPurchasePrice
      }
    `,
    skuRef,
  );
  const { dealVariantGroup, originalVariantGroup } = variantGroups;
  const price = useProductPrice({
    ...cardPrices(dealVariantGroup, originalVariantGroup, sku?._id),
    itemId,
    sellerId,
  });
  return {
    label: priceLabel(price, enteringComponent),
    price: Math.floor(price.couponAppliedPrice ?? price.teamPurchasePrice),
    individualPurchasePrice: price.individualPurchasePrice,
  };
}
