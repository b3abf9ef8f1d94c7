import { hasCoupons } from '../coupons/sellerCoupons';
import type { Database } from '../database/createDatabase';
import type { Deal } from '../deals/dealDefinitions';
import {
  type DealArgs,
  getDealEnd,
  getListedDeals,
  pairProductsWithDeals,
  runningDealForUser,
} from '../deals/deals';
import { shippingCostsOf } from '../orders/shipping';
import { ratingOf } from '../reviews/reviews';
import type { Product, Variant } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { findSeller } from '../seeds/sellerList';
import type { ApiRequest } from '../server/Feature';
import { cashbackOf, teamPriceOf, variantGroupOf } from './variantGroups';

/**
 * Returns the product's options in the legacy format. With two option groups, `optionPrices` has one list for each
 * option of the first group.
 */
export function optionsInfoOf(product: Product, deal?: Deal, cashbackAt?: Date) {
  const { optionGroups, variants } = product;
  const toPriceRow = (variant: Variant) => ({
    _id: variant._id,
    teamPurchasePrice: teamPriceOf(variant, deal),
    individualPurchasePrice: variant.individualPurchasePrice,
    stockNumber: variant.stock,
    sold_out: variant.soldOut,
    ...(cashbackAt && { platformSupportPrice: -cashbackOf(product, variant, cashbackAt) }),
  });
  const [first, second] = optionGroups;
  return {
    optionNames: optionGroups.map(({ name }) => name),
    totalOptions: optionGroups.map(({ options }) =>
      options.map(({ _id, name }) => ({ _id: Number(_id), name, img: null })),
    ),
    optionPrices: second
      ? first!.options.map(({ _id }) =>
          variants.filter((variant) => variant._id.startsWith(`${_id}_`)).map(toPriceRow),
        )
      : variants.map(toPriceRow),
  };
}

export const characteristicsOf = (product: Product) => ({
  couponAvailable: hasCoupons(product),
  isBaroArrive: product.isBaroArrive,
  isGreenLabel: product.isGreenLabel,
  isGrovioItem: product.isGrovioItem,
  isSecretItem: product.isViralItem,
});

/** Converts a product to the legacy REST format. Without `deal`, the result contains the regular prices. */
export function toLegacyItem(product: Product, origin: string, deal?: Deal) {
  const { minTeamPurchasePrice, minIndividualPurchasePrice, discountRate } = variantGroupOf(
    product,
    deal,
  );
  const rating = ratingOf(product);
  const seller = findSeller(product.sellerId);
  return {
    _id: product._id,
    itemId: product._id,
    itemIndex: product.itemIndex,
    itemTitle: product.title,
    mainImageUris: pictureUrlsOf(product, origin),
    isAgeLimited: product.ageLimited,
    soldOut: product.soldOut,
    isViralItem: product.isViralItem,
    teamPurchasePrice: minTeamPurchasePrice,
    individualPurchasePrice: minIndividualPurchasePrice,
    discountRate,
    optionsInfo: optionsInfoOf(product, deal),
    purchaseLimits: product.purchaseLimits,
    teamDealThreshold: product.teamDealThreshold,
    totalOrderQuantity: product.totalOrderQuantity,
    totalRatingCount: rating.count,
    totalRatingScore: rating.total,
    categoryInfo: {
      largeCategoryId: product.largeCategoryId,
      mediumCategoryId: product.mediumCategoryId,
      smallCategoryId: product.smallCategoryId,
    },
    characteristicItem: characteristicsOf(product),
    shippingInfo: {
      ...shippingCostsOf(product),
      todayDeparture: product.isTodayDeparture ? { isTodayDepartureItem: true } : undefined,
    },
    sellerInfo: seller && {
      _id: seller._id,
      sellerId: seller._id,
      sellerDisplayName: seller.displayName,
    },
  };
}

/** Converts a product to the legacy REST format, with the same prices as on the product page. */
export const toPricedItem = (
  database: Database,
  product: Product,
  { origin, user }: Pick<ApiRequest, 'origin' | 'user'>,
  dealArgs?: DealArgs,
) => toLegacyItem(product, origin, runningDealForUser(database, user, product, dealArgs));

export function toFeedItem(database: Database, product: Product, request: ApiRequest) {
  const { mainImageUris, ...item } = toPricedItem(database, product, request);
  return { ...item, itemImageUri: mainImageUris[0] };
}

/** Returns the product data that is stored with an order. */
export function toOrderedProduct(product: Product) {
  const { categoryInfo, characteristicItem, mainImageUris, ...item } = toLegacyItem(product, '');
  const { itemId, itemTitle, teamPurchasePrice, individualPurchasePrice } = item;
  const { optionsInfo, sellerInfo, shippingInfo } = item;
  const { sellerId, purchaseLimits, teamDealThreshold, isViralItem } = product;
  return {
    categoryInfo,
    itemInfo: {
      itemId,
      itemTitle,
      itemImageUri: mainImageUris[0]!,
      teamPurchasePrice,
      individualPurchasePrice,
      optionsInfo,
      sellerId,
      sellerInfo,
      purchaseLimits,
      teamDealThreshold,
      isAgeLimited: product.ageLimited,
      isViralItem,
      shippingInfo,
      characteristicItem,
    },
  };
}

function dealItem({ clock }: Database, product: Product, deal: Deal, origin: string) {
  const item = toLegacyItem(product, origin);
  const { teamPurchasePrice, optionsInfo } = toLegacyItem(product, origin, deal);
  return {
    ...item,
    dealType: deal.type,
    dealTeamPurchasePrice: teamPurchasePrice,
    minDealTeamPurchasePrice: teamPurchasePrice,
    minDiscountAmount: item.teamPurchasePrice - teamPurchasePrice,
    dealOptionsInfo: optionsInfo,
    displayEndDate: getDealEnd(deal, clock.now())?.toISOString(),
  };
}

export const getDealItems = (
  database: Database,
  type: string,
  { origin }: Pick<ApiRequest, 'origin'>,
  isIncluded: (product: Product, deal: Deal) => boolean = () => true,
) =>
  pairProductsWithDeals(database, getListedDeals(type, database.clock.now()))
    .filter(({ deal, product }) => isIncluded(product, deal))
    .map(({ deal, product }) => dealItem(database, product, deal, origin));
