import type { Books } from '../books/createBooks';
import { hasCoupons } from '../coupons/sellerCoupons';
import type { Deal } from '../deals/dealList';
import { dealsOnShow, endOf, offersOf, productsIn, runningDealOf } from '../deals/deals';
import { ratingOf } from '../reviews/reviews';
import type { Product, Variant } from '../seeds/Product';
import { picturesOf } from '../seeds/productList';
import { idOf, sellerWith } from '../seeds/sellerList';
import { type Call, type Feature, listOf } from '../server/Backend';
import type { Clock } from '../server/Clock';
import { cashbackOf, groupOf, teamPriceOf } from './variantGroups';

const pageSize = 32;
const returnFee = 5000;

/**
 * Names, options and a table of prices, one row for each option of the first group if there are two. With `cashbackAt`
 * it tells what comes back at that time.
 */
function optionsInfoOf(product: Product, deal?: Deal, cashbackAt?: Date) {
  const { optionGroups, variants } = product;
  const price = (variant: Variant) => ({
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
          variants.filter((variant) => variant._id.startsWith(`${_id}_`)).map(price),
        )
      : variants.map(price),
  };
}

/** A product in the form of the older lists, which know no GraphQL. */
export function legacyItem(product: Product, origin: string) {
  const { minTeamPurchasePrice, minIndividualPurchasePrice, discountRate } = groupOf(product);
  const rating = ratingOf(product);
  const seller = sellerWith(product.sellerId);
  return {
    _id: product._id,
    itemId: product._id,
    itemIndex: product.itemIndex,
    itemTitle: product.title,
    mainImageUris: picturesOf(product, origin),
    isAgeLimited: product.ageLimited,
    soldOut: product.soldOut,
    isViralItem: product.isViralItem,
    teamPurchasePrice: minTeamPurchasePrice,
    individualPurchasePrice: minIndividualPurchasePrice,
    discountRate,
    optionsInfo: optionsInfoOf(product),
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
    characteristicItem: {
      couponAvailable: hasCoupons(product),
      isGreenLabel: product.isGreenLabel,
      isBaroArrive: product.isBaroArrive,
    },
    shippingInfo: {
      freeShipping: product.shippingFee === 0,
      shippingFee: product.shippingFee,
      returnFee,
      todayDeparture: product.isTodayDeparture ? { isTodayDepartureItem: true } : undefined,
    },
    sellerInfo: seller && {
      _id: seller._id,
      sellerId: seller._id,
      sellerDisplayName: seller.displayName,
    },
  };
}

/** The same at the price of this moment, for lists that know nothing of deals. */
export const pricedItem = (product: Product, origin: string, clock: Clock) => ({
  ...legacyItem(product, origin),
  teamPurchasePrice: groupOf(product, runningDealOf(product, clock.now())).minTeamPurchasePrice,
});

/** The same with what a deal changes. */
export function dealItem(product: Product, deal: Deal, origin: string, clock: Clock) {
  const item = legacyItem(product, origin);
  const { minTeamPurchasePrice } = groupOf(product, deal);
  return {
    ...item,
    dealType: deal.type,
    dealTeamPurchasePrice: minTeamPurchasePrice,
    minDealTeamPurchasePrice: minTeamPurchasePrice,
    minDiscountAmount: item.teamPurchasePrice - minTeamPurchasePrice,
    dealOptionsInfo: optionsInfoOf(product, deal),
    displayEndDate: endOf(deal, clock.now())?.toISOString(),
  };
}

/** All of them are in -1. */
const isInCategory = ({ largeCategoryId }: Product, categoryId = '-1') =>
  Number(categoryId) < 0 || largeCategoryId === Number(categoryId);

export function legacyItems(books: Books): Feature {
  const items = (found: (Product | undefined)[], { origin }: Call) =>
    found.filter((product) => product !== undefined).map((product) => legacyItem(product, origin));
  const ofType = (type: string) => dealsOnShow(type, books.clock.now());

  /** Some of a deal's products by their numbers, or a page of all. */
  const dealItems = (
    type: string,
    numbers: number[],
    start: number,
    { origin, query, body }: Call,
  ) =>
    offersOf(books, ofType(type))
      .filter(({ product }) => isInCategory(product, query.categoryId))
      .filter(({ product }) => !numbers.length || numbers.includes(product.itemIndex))
      .map(({ deal, product }) => dealItem(product, deal, origin, books.clock))
      .filter(
        ({ minDealTeamPurchasePrice: price }) =>
          price <= (body?.condition?.priceUpperLimit ?? Number.POSITIVE_INFINITY),
      )
      // Whoever names products has counted them already.
      .slice(numbers.length ? 0 : start, numbers.length ? undefined : start + pageSize);

  /** A page of one deal's products, or of all of that type. */
  const pageOfDeal = (type: string, call: Call) => {
    const start = Number(call.query.loadedItemsNum ?? 0);
    const wanted = ofType(type).filter(
      ({ name }) => !call.query.id || idOf(`deal ${name}`) === call.query.id,
    );
    const found = offersOf(books, wanted).filter(({ product }) => !product.soldOut);
    const end = start + 20;
    return {
      status: 200,
      data: found
        .slice(start, end)
        .map(({ deal, product }) => dealItem(product, deal, call.origin, books.clock)),
      ...(end < found.length && { nextPage: end }),
    };
  };

  const oneItem = (call: Call) => ({
    status: 200,
    data: items([books.products.with(call.params.itemId)], call)[0],
  });

  return {
    rest: {
      'GET /backend/items/brand/new-brand-deal-items': (call) => pageOfDeal('newBrandDeal', call),
      'GET /backend/items/main-banner-ad-items': (call) => pageOfDeal('mainBanner', call),
      'GET /backend/items/:itemId(^[0-9a-f]{24}$)': oneItem,
      'GET /backend/items/v2/:itemId': oneItem,
      'POST /backend/items/info-requests': (call) => ({
        status: 200,
        data: items(listOf(call.body.itemIds).map(books.products.with), call).filter(
          ({ soldOut }) => !soldOut,
        ),
      }),
      'POST /backend/items/info-requests/total': (call) => ({
        status: 200,
        data: items(listOf(call.body.itemIds).map(books.products.with), call),
      }),
      'POST /backend/items/info-requests/item-indices': (call) => ({
        status: 200,
        data: items(
          listOf(call.body.itemIndices).map((each) => books.products.numbered(Number(each))),
          call,
        ).filter(({ soldOut }) => !soldOut),
      }),
      'GET /backend/items/sold-out': ({ query }) => {
        const product = books.products.with(query.itemId);
        return {
          status: product ? 2000 : 404,
          data: product && {
            soldOut: product.soldOut,
            // Nothing changes in the shop by itself: whatever the buyer saw is still true.
            updatedAt: new Date(0).toISOString(),
            optionsInfo: optionsInfoOf(
              product,
              runningDealOf(product, books.clock.now(), { dealType: query.dealType }),
              query.dealType === 'cashbackDeal' ? books.clock.now() : undefined,
            ),
          },
        };
      },

      'GET /backend/items/v1/deal-items-indices': ({ query }) => ({
        status: 200,
        data: listOf<string>(JSON.parse(query.dealTypes || '[]'))
          .filter((type) => ofType(type).length)
          .map((dealType) => ({
            dealType,
            itemIndices: ofType(dealType)
              .flatMap((deal) => productsIn(books, deal))
              .map(({ itemIndex }) => itemIndex),
          })),
      }),
      'GET /backend/items/deal-items-v2': (call) => {
        const { dealType = 'timeDeal', loadedItemsNum, indexes } = call.query;
        const numbers = listOf<number>(JSON.parse(indexes || '[]'));
        return {
          status: 200,
          data: dealItems(dealType, numbers, Number(loadedItemsNum ?? 0), call),
          itemIndexes: ofType(dealType)
            .flatMap((deal) => productsIn(books, deal))
            .filter((product) => isInCategory(product, call.query.categoryId))
            .map(({ itemIndex }) => itemIndex),
        };
      },
      'POST /backend/items/deal-items-v3': (call) => {
        const { dealType, itemIndices = [], loadNum = 0 } = call.body;
        return { status: 200, data: dealItems(dealType, listOf(itemIndices), loadNum, call) };
      },
      'GET /backend/items/ongoing-theme-deal-infos': () => ({ status: 200, data: [] }),
    },
  };
}
