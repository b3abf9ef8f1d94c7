import type { Database } from '../books/createDatabase';
import type { Deal } from '../deals/dealDefinitions';
import {
  type DealChoice,
  dealPrice,
  isDealV2,
  runningDealForUser,
  runningDealOf,
  type UpcomingProduct,
} from '../deals/deals';
import type { Product, Variant } from '../seeds/Product';
import type { Feature } from '../server/Backend';

/** What a combination costs in a team while the deal runs, or without one at the ordinary price. */
export const teamPriceOf = (variant: Variant, deal?: Deal) =>
  deal ? dealPrice(deal, variant.teamPurchasePrice) : variant.teamPurchasePrice;

const percentOff = (team: number, individual: number) => Math.floor((1 - team / individual) * 100);

/** A product's combinations and its lowest and highest prices, in a deal or at the ordinary prices. */
export function variantGroupOf(product: Product, deal?: Deal) {
  const variants = product.variants.map((variant) => {
    const teamPurchasePrice = teamPriceOf(variant, deal);
    return {
      ...variant,
      teamPurchasePrice,
      discountRate: percentOff(teamPurchasePrice, variant.individualPurchasePrice),
      skuCatalogId: product.skuCatalogId,
      skuCatalogGroupId: product.skuCatalogGroupId,
    };
  });
  const team = variants.map((variant) => variant.teamPurchasePrice);
  const individual = variants.map((variant) => variant.individualPurchasePrice);
  const [minTeam, minIndividual] = [Math.min(...team), Math.min(...individual)];
  const cheapest = variants.filter((variant) => variant.teamPurchasePrice === minTeam);
  return {
    variants,
    minPriceVariant: cheapest.find(({ soldOut }) => !soldOut) ?? cheapest[0],
    minTeamPurchasePrice: minTeam,
    maxTeamPurchasePrice: Math.max(...team),
    minIndividualPurchasePrice: minIndividual,
    maxIndividualPurchasePrice: Math.max(...individual),
    discountRate: percentOff(minTeam, minIndividual),
  };
}

/** The same at the prices of this moment. */
export const currentVariantGroupOf = (product: Product, now: Date) =>
  variantGroupOf(product, runningDealOf(product, now));

/** What comes back in points, instead of being taken off, when a product of a running time deal is bought outside of it. */
export function cashbackOf(product: Product, variant: Variant, now: Date) {
  const deal = runningDealOf(product, now, { dealType: 'timeDeal' });
  return variant.teamPurchasePrice - teamPriceOf(variant, deal);
}

/** The ordinary prices, with what comes back. The application knows it as a support by less than nothing. */
function cashbackVariantGroupOf(product: Product, now: Date) {
  const group = variantGroupOf(product);
  const variants = group.variants.map((variant) => ({
    ...variant,
    platformSupportPrice: -cashbackOf(product, variant, now),
  }));
  return { ...group, variants };
}

export const variantGroups = (books: Database): Feature => ({
  fields: {
    SkuCatalogCard: {
      sku: ({ product }: { product: Product }) =>
        currentVariantGroupOf(product, books.clock.now()).minPriceVariant,
    },
    Product: {
      variantGroups: (product: Product | UpcomingProduct, choice: DealChoice, { user }) => {
        const deal =
          'announcedDeal' in product
            ? product.announcedDeal
            : runningDealForUser(books, user, product, choice);
        const group = deal && variantGroupOf(product, deal);
        return {
          originalVariantGroup:
            choice.dealType === 'cashbackDeal'
              ? cashbackVariantGroupOf(product, books.clock.now())
              : variantGroupOf(product),
          dealVariantGroup: group,
          // The same prices once more, in the form that newer deals have.
          dealV3VariantGroup:
            group && isDealV2(deal)
              ? {
                  minTeamPrice: group.minTeamPurchasePrice,
                  minIndividualPrice: group.minIndividualPurchasePrice,
                  discountRate: group.discountRate,
                  variants: group.variants.map((variant) => ({
                    mongoItemId: variant._id,
                    name: variant.name,
                    dealTeamPrice: variant.teamPurchasePrice,
                    dealIndividualPrice: variant.individualPurchasePrice,
                    soldOut: variant.soldOut,
                    stock: variant.stock,
                  })),
                }
              : null,
        };
      },
    },
  },
});
