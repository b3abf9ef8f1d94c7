import type { Database } from '../database/createDatabase';
import type { Deal } from '../deals/dealDefinitions';
import {
  type DealArgs,
  isDealV2,
  runningDealForUser,
  runningDealOf,
  toDealPrice,
  type UpcomingProduct,
} from '../deals/deals';
import type { Product, Variant } from '../seeds/Product';
import type { Feature } from '../server/Feature';

export const teamPriceOf = (variant: Variant, deal?: Deal) =>
  deal ? toDealPrice(deal, variant.teamPurchasePrice) : variant.teamPurchasePrice;

const getDiscountPercent = (teamPrice: number, individualPrice: number) =>
  Math.floor((1 - teamPrice / individualPrice) * 100);

export function variantGroupOf(product: Product, deal?: Deal) {
  const variants = product.variants.map((variant) => {
    const teamPurchasePrice = teamPriceOf(variant, deal);
    return {
      ...variant,
      teamPurchasePrice,
      discountRate: getDiscountPercent(teamPurchasePrice, variant.individualPurchasePrice),
      skuCatalogId: product.skuCatalogId,
      skuCatalogGroupId: product.skuCatalogGroupId,
    };
  });
  const teamPrices = variants.map((variant) => variant.teamPurchasePrice);
  const individualPrices = variants.map((variant) => variant.individualPurchasePrice);
  const [minTeamPrice, minIndividualPrice] = [
    Math.min(...teamPrices),
    Math.min(...individualPrices),
  ];
  const cheapest = variants.filter((variant) => variant.teamPurchasePrice === minTeamPrice);
  return {
    variants,
    minPriceVariant: cheapest.find(({ soldOut }) => !soldOut) ?? cheapest[0],
    minTeamPurchasePrice: minTeamPrice,
    maxTeamPurchasePrice: Math.max(...teamPrices),
    minIndividualPurchasePrice: minIndividualPrice,
    maxIndividualPurchasePrice: Math.max(...individualPrices),
    discountRate: getDiscountPercent(minTeamPrice, minIndividualPrice),
  };
}

export const currentVariantGroupOf = (product: Product, now: Date) =>
  variantGroupOf(product, runningDealOf(product, now));

/** The cash back is the difference between the ordinary price and the price of the time deal. */
export function cashbackOf(product: Product, variant: Variant, now: Date) {
  const deal = runningDealOf(product, now, { dealType: 'timeDeal' });
  return variant.teamPurchasePrice - teamPriceOf(variant, deal);
}

/** Cash back is stored as a negative `platformSupportPrice`. */
function cashbackVariantGroupOf(product: Product, now: Date) {
  const group = variantGroupOf(product);
  const variants = group.variants.map((variant) => ({
    ...variant,
    platformSupportPrice: -cashbackOf(product, variant, now),
  }));
  return { ...group, variants };
}

export const variantGroupsFeature = (database: Database): Feature => ({
  fields: {
    SkuCatalogCard: {
      sku: ({ product }: { product: Product }) =>
        currentVariantGroupOf(product, database.clock.now()).minPriceVariant,
    },
    Product: {
      variantGroups: (product: Product | UpcomingProduct, dealArgs: DealArgs, { user }) => {
        const deal =
          'announcedDeal' in product
            ? product.announcedDeal
            : runningDealForUser(database, user, product, dealArgs);
        const group = deal && variantGroupOf(product, deal);
        return {
          originalVariantGroup:
            dealArgs.dealType === 'cashbackDeal'
              ? cashbackVariantGroupOf(product, database.clock.now())
              : variantGroupOf(product),
          dealVariantGroup: group,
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
