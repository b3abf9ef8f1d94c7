/*
 * Decides which deal applies to a product, for which user and until when, and serves the deals
 * through GraphQL and REST. `findMatchingDeal` chooses by product and requested type without
 * looking at the clock. `runningDealOf` and `runningDealForUser` add the check of the time, and
 * the latter also respects the user's own offer in `dealOffers`. `dealFeature` combines the same
 * helpers with the display data of each deal.
 */
import type { Database } from '../database/createDatabase';
import { getMidnightOverAnHourAway } from '../seeds/koreanDays';
import type { Product } from '../seeds/Product';
import { stableId } from '../seeds/stableId';
import type { Feature } from '../server/Feature';
import type { User } from '../server/User';
import { assignedDealOf, type Deal, deals } from './dealDefinitions';

/**
 * Compares deals by identity, so `deal` must be an element of `deals` and not a copy. The time
 * isn't checked, so the products of a closed deal are returned too.
 */
export const getAvailableDealProducts = ({ products }: Database, deal: Deal) =>
  products.all.filter((product) => !product.soldOut && assignedDealOf(product) === deal);

/**
 * Keeps the order of `includedDeals`. A product has at most one assigned deal, so it appears once
 * unless a deal is passed twice.
 */
export const pairProductsWithDeals = (database: Database, includedDeals: readonly Deal[]) =>
  includedDeals.flatMap((deal) =>
    getAvailableDealProducts(database, deal).map((product) => ({ deal, product })),
  );

/**
 * Lets callers use `brandDeal` for the type that the table calls `newBrandDeal`.
 */
const toCurrentDealType = (type: string) => (type === 'brandDeal' ? 'newBrandDeal' : type);

export interface DealArgs {
  dealType?: string | null;
  useFallback?: boolean | null;
}

/** With `useFallback`, the returned deal can have another type than `dealType`. */
export function findMatchingDeal(product: Product, { dealType, useFallback }: DealArgs = {}) {
  const deal = assignedDealOf(product);
  // An exact match of the type is the only way to get a list-only deal, so this check must come
  // before the next line.
  if (dealType && deal?.type === toCurrentDealType(dealType)) return deal;
  // If a type was requested but didn't match, the deal is returned only when `useFallback` is
  // truthy. Without a type, it is returned unless `useFallback` is exactly `false`, so null and
  // undefined allow it. A product in a `timeDeal` that is requested as `mainBanner` thus gives the
  // `timeDeal` with the fallback and nothing without it.
  return deal?.isListOnly || (dealType ? !useFallback : useFallback === false) ? undefined : deal;
}

export const isDealV2 = (deal?: Deal) => deal?.dealType !== undefined;

/**
 * A deal without `getOpenUntil` still needs an end to display, and callers take a missing end to
 * mean that the deal is closed.
 */
export const getDealEnd = ({ getOpenUntil }: Deal, now: Date) =>
  getOpenUntil ? getOpenUntil(now) : getMidnightOverAnHourAway(now);

/**
 * A deal with `isSoldOnlyInDeal` is listed even while it is closed; the others must have an end.
 */
export const getListedDeals = (type: string, now: Date) =>
  deals.filter(
    (deal) =>
      deal.type === toCurrentDealType(type) && (deal.isSoldOnlyInDeal || getDealEnd(deal, now)),
  );

export function runningDealOf(product: Product, now: Date, dealArgs?: DealArgs) {
  const deal = findMatchingDeal(product, dealArgs);
  return deal && getDealEnd(deal, now) ? deal : undefined;
}

export interface UpcomingProduct extends Product {
  /** Differs from the product's usual id, so that the client doesn't cache two prices under one id. */
  id: string;
  announcedDeal: Deal;
}

/**
 * The copy leaves the shared product unchanged. It is a new object, so code that compares products
 * by identity won't recognize it, but its `_id` stays the same.
 */
export const toUpcomingProduct = (product: Product, announcedDeal: Deal): UpcomingProduct => ({
  ...product,
  id: `Product#${product._id}:${announcedDeal.name}`,
  announcedDeal,
});

function endForUser({ clock, dealOffers }: Database, deal: Deal, user?: User) {
  const now = clock.now();
  const offerEnd = dealOffers.get(`${user?._id} ${deal.type}`);
  // An offer matters only for list-only deals. A user who has accepted none gets the general end,
  // so the price isn't limited to three hours.
  if (!deal.isListOnly || !offerEnd) return getDealEnd(deal, now);
  // An expired offer closes the deal for this user instead of falling back to the general end:
  // with an offer until 13:00, the result at 13:01 is `undefined`.
  return new Date(offerEnd) > now ? new Date(offerEnd) : undefined;
}

export function runningDealForUser(
  database: Database,
  user: User | undefined,
  product: Product,
  dealArgs?: DealArgs,
) {
  const deal = findMatchingDeal(product, dealArgs);
  return deal && endForUser(database, deal, user) ? deal : undefined;
}

/**
 * Supplies a name for `dealsV2` where a deal has no `dealType`. Deals that have neither are never
 * returned by that query.
 */
const olderDealTypes: Record<string, string> = {
  timeDeal: 'TIME_DEAL',
  halfDayDeal_part1: 'HALF_DAY_DEAL_PART1',
  halfDayDeal_part2: 'HALF_DAY_DEAL_PART2',
};

const timerBannerInfo = ({ title, subtitle, color }: Deal) => ({
  mainTitle: title,
  subTitle: subtitle,
  mainColor: color,
  subColor: '#FFF6E5',
  titleColor: '#2B2D36',
  discountPriceColor: color,
  timerBackgroundColor: color,
  timerFontColor: '#FFFFFF',
});

export function dealFeature(database: Database): Feature {
  const getEndTime = (deal: Deal) => getDealEnd(deal, database.clock.now())?.toISOString();
  /** Must return the same data in every query, because the client caches only one record for each deal. */
  const toDealV2 = (deal: Deal, origin: string) => {
    // Sold-out products count here too, unlike in `getAvailableDealProducts`, so the price doesn't
    // change when a product sells out.
    const cheapest = Math.min(
      ...database.products.all
        .filter((product) => assignedDealOf(product) === deal)
        .flatMap(({ variants }) => variants.map((each) => each.teamPurchasePrice)),
    );
    return {
      _id: stableId(`deal ${deal.name}`),
      dealType: deal.dealType,
      title: deal.title,
      imageUrl: `${origin}/pictures/${deal.picture}`,
      displayDateTime: { endDateTime: getEndTime(deal) },
      priceInfo: { teamPrice: toDealPrice(deal, cheapest), individualPrice: cheapest },
      timerBannerInfo: timerBannerInfo(deal),
    };
  };

  return {
    queries: {
      // Closed deals are included, with an undefined `endDateTime`.
      dealsV2: ({ dealType }: { dealType: string }, { origin }) =>
        deals
          .filter((deal) => (deal.dealType ?? olderDealTypes[deal.type]) === dealType)
          .map((deal) => toDealV2(deal, origin)),
    },
    fields: {
      Product: {
        // A closed deal normally gives no result. One with `isSoldOnlyInDeal` is still described,
        // but without `displayEndDate`, so the client can tell the two states apart.
        deal: (product: Product, dealArgs: DealArgs, { user }) => {
          const deal = findMatchingDeal(product, dealArgs);
          const end = deal && endForUser(database, deal, user);
          return (
            deal &&
            (end || deal.isSoldOnlyInDeal) && {
              type: deal.type,
              commissionRate: 0.1,
              displayEndDate: end?.toISOString(),
              tagInfo: deal.tag,
              timerBannerInfo: timerBannerInfo(deal),
            }
          );
        },
        // Calls `findMatchingDeal` without arguments, which rules out list-only deals. Deals
        // without a `dealType` give null as well.
        dealV2: (product: Product, { isCPMItem }: { isCPMItem?: boolean }, { origin }) => {
          const deal = findMatchingDeal(product);
          return deal && isDealV2(deal) && !isCPMItem ? toDealV2(deal, origin) : null;
        },
        // An item with `isCPMItem` gets a policy even without a deal, and its `roas` of 500 takes
        // precedence when both conditions hold.
        settlementPolicy: (product: Product, { isCPMItem }: { isCPMItem?: boolean }) =>
          isDealV2(findMatchingDeal(product)) || isCPMItem
            ? { supportAmount: null, roas: isCPMItem ? 500 : 300, commissionPercent: 10 }
            : null,
      },
    },
    rest: {
      'GET /backend/sellers/brand/brand-deal': ({ origin }) => ({
        data: deals
          .filter(({ type }) => type === 'newBrandDeal')
          .map((deal) => toDealV2(deal, origin))
          .map(({ _id, title, imageUrl }) => ({ _id, brandName: title, brandImageUri: imageUrl })),
      }),
      'GET /grovio-backend/games/ad-deal-info-by-type': ({ origin, query }) => ({
        status: 200,
        data:
          query.adType === 'mainBannerAdData'
            ? deals
                .filter(({ type }) => type === 'mainBanner')
                .map((deal) => toDealV2(deal, origin))
                .map(({ _id, imageUrl, title }) => ({ _id, bannerImageUri: imageUrl, title }))
            : [],
      }),
    },
  };
}

/**
 * Rounds down to a multiple of 100 but never goes below 100. With 15% off, 12,900 becomes 10,965
 * and then 10,900; with 40% off, 110 becomes 66, which would round to 0 and is raised to 100.
 */
export const toDealPrice = (deal: Deal, teamPrice: number) =>
  Math.max(100, Math.floor((teamPrice * (1 - deal.discount)) / 100) * 100);
