/*
 * Defines the table of deals and decides which one a product belongs to. Small builder functions
 * turn a few arguments into `Deal` objects, which carry a test for their products and, in some
 * cases, a function that tells when they close. `assignedDealOf` searches the table from the top,
 * so the position of an entry settles which deal wins when two tests accept the same product.
 * Whether a deal is open plays no part in that choice.
 */
import { stockPerDeal } from '../../src/deals/stockPerDeal';
import { koreanHourOf, todayAt } from '../seeds/koreanDays';
import type { Product } from '../seeds/Product';
import { sellers } from '../seeds/sellerList';

export interface Deal {
  /** fixtureSeeds.ts assigns products to a deal by this name. */
  name: string;
  /** Legacy name of the deal type. */
  type: string;
  /**
   * Set only for the brand and event deals. `isDealV2` in deals.ts tests for its presence, so
   * giving another deal a value here also changes how that deal is served.
   */
  dealType?: string;
  title: string;
  subtitle: string;
  /** A path below /pictures. */
  picture: string;
  /** 0.2 means 20% off the team price. */
  discount: number;
  tag: { label: string; backgroundColor: string; fontColor: string };
  color: string;
  includes: (product: Product) => boolean;
  /**
   * Returns the end of the deal, or `undefined` while the deal is closed. A deal without this function is always open.
   */
  getOpenUntil?: (now: Date) => Date | undefined;
  /**
   * Such a deal stays in `getListedDeals` while it is closed, and `isSoldWithoutDeal` is false for
   * its products.
   */
  isSoldOnlyInDeal?: boolean;
  /** Whether the price applies only to users who come from the deal's own list. */
  isListOnly?: boolean;
  dealStock?: number;
}

/**
 * Picks one product in 21 by its index, so remainder 3 takes the indexes 3, 24, 45 and so on. The
 * remainders used in `deals` all differ, which keeps these deals from competing with each other
 * for a product. A new deal needs an unused remainder.
 */
const everyTwentyFirst =
  (remainder: number) =>
  ({ itemIndex }: Product) =>
    itemIndex % 21 === remainder;

function brand(name: string, sellerName: string, color: string): Deal {
  // The display name must match an entry of `sellers` exactly. Otherwise reading `seller._id`
  // below throws while the module loads, because `deals` is built at that moment.
  const seller = sellers.find(({ displayName }) => displayName === sellerName)!;
  return {
    name,
    type: 'newBrandDeal',
    dealType: 'BRAND_DEAL',
    title: sellerName,
    subtitle: '오늘의 브랜드딜',
    picture: `sellers/${seller._id}.png`,
    discount: 0.15,
    tag: { label: '브랜드딜', backgroundColor: '#5D5F68', fontColor: '#FFFFFF' },
    color,
    includes: ({ sellerId }) => sellerId === seller._id,
    dealStock: stockPerDeal,
  };
}

const event = (name: string, title: string, color: string, categories: number[]): Deal => ({
  name,
  type: 'mainBanner',
  dealType: 'MAIN_BANNER_DEAL',
  title,
  subtitle: '기획전 특가',
  picture: `shop/${name}.png`,
  discount: 0.1,
  tag: { label: '기획전', backgroundColor: '#5D5F68', fontColor: '#FFFFFF' },
  color,
  // Takes every fifth index (1, 6, 11 and so on), but only within the given categories.
  includes: ({ largeCategoryId, itemIndex }) =>
    categories.includes(largeCategoryId) && itemIndex % 5 === 1,
});

/** The hourly deals are open from 7:00 to 23:00. */
const firstDealHour = 7;
/**
 * This is the last hour in which a deal can start, so the one that opens at 22:00 still runs for a
 * full hour.
 */
const lastDealHour = 22;

/** A deal with `parity` is open only in even hours (0) or only in odd hours (1). */
const timeDeal = (name: string, remainder: number, subtitle: string, parity?: 0 | 1): Deal => ({
  name,
  type: 'timeDeal',
  title: '타임특가',
  subtitle,
  picture: 'shop/groceries.png',
  discount: 0.2,
  tag: { label: '타임특가', backgroundColor: '#EB4F47', fontColor: '#FFF1F0' },
  color: '#EB4F47',
  includes: everyTwentyFirst(remainder),
  dealStock: stockPerDeal,
  ...(parity !== undefined && {
    // Without `parity` the property is left out altogether, which makes the deal always open. The
    // check compares with `undefined` because a parity of 0 is falsy.
    getOpenUntil: (now) => {
      const hour = koreanHourOf(now);
      const isOpen = hour >= firstDealHour && hour <= lastDealHour && hour % 2 === parity;
      // At 10:30 with parity 0, hour 10 is in range and even, so the deal ends at 11:00. From
      // 11:00 on the result is `undefined`, and the deal with parity 1 is open instead.
      return isOpen ? todayAt(now, hour + 1) : undefined;
    },
  }),
});

const halfDay = (
  part: string,
  title: string,
  color: string,
  remainder: number,
  [start, end]: [number, number],
): Deal => ({
  name: `half-day-${part}`,
  type: `halfDayDeal_${part}`,
  title,
  subtitle: '반나절만 이 가격',
  picture: 'shop/groceries.png',
  discount: 0.25,
  tag: { label: '반짝특가', backgroundColor: color, fontColor: '#FFFFFF' },
  color,
  includes: everyTwentyFirst(remainder),
  // The start is included and the end is not: at 12:00 the range [0, 12] is closed and [12, 24] is
  // open. The second range relies on `todayAt` taking hour 24 as the following midnight.
  getOpenUntil: (now) =>
    koreanHourOf(now) >= start && koreanHourOf(now) < end ? todayAt(now, end) : undefined,
});

/**
 * With `isListOnly`, `findMatchingDeal` returns the deal only to callers that name its type, even
 * if they allow a fallback.
 */
const listOnlyDeal = (
  remainder: number,
  label: string,
  deal: Pick<Deal, 'name' | 'type' | 'title' | 'subtitle' | 'picture' | 'discount'>,
): Deal => ({
  ...deal,
  tag: { label, backgroundColor: '#FFF1F0', fontColor: '#E93E47' },
  color: '#E93E47',
  includes: everyTwentyFirst(remainder),
  isListOnly: true,
});

/**
 * Returns both windows of the day of `now`, whether they are past, running or still to come. The
 * `ten-minutes` deal compares the time with them to see if it is open.
 */
export const getTenMinuteDealTimes = (now: Date) => ({
  startTimeAM: todayAt(now, 8),
  endTimeAM: todayAt(now, 8, 10),
  startTimePM: todayAt(now, 20),
  endTimePM: todayAt(now, 20, 10),
});

/** A product belongs to the first deal that includes it, unless `product.deal` is set. */
export const deals: Deal[] = [
  brand('brand-farm', '들찬농장', '#4F7A3A'),
  brand('brand-beauty', '루엘린', '#B4637A'),
  brand('brand-cotton', '코튼마루', '#5B6C8F'),
  brand('brand-pets', '멍냥마루', '#A8703C'),
  brand('brand-electric', '홈일렉온', '#3E6E86'),
  brand('brand-bed', '달빛침구', '#6A5B95'),
  event('groceries', '주말 장보기', '#C4622D', [3]),
  event('living', '포근한 집 만들기', '#4B7B63', [5, 9]),
  event('beauty', '환절기 피부 관리', '#B05572', [1]),
  event('appliances', '혼자 살기 가전', '#3F6699', [8]),
  timeDeal('time', 3, '하루만 이 가격'),
  timeDeal('time-even', 10, '이 시간에만 이 가격', 0),
  timeDeal('time-odd', 17, '이 시간에만 이 가격', 1),
  halfDay('part1', '오전 반짝특가', '#2220B6', 2, [0, 12]),
  halfDay('part2', '오후 반짝특가', '#0067C0', 9, [12, 24]),
  {
    name: 'ten-minutes',
    type: 'tenMinDeal',
    title: '10분 핫딜',
    subtitle: '하루 두 번, 10분만 이 가격',
    picture: 'shop/tenMinuteDeal.png',
    discount: 0.4,
    tag: { label: '10분 핫딜', backgroundColor: '#EB4F47', fontColor: '#FFF1F0' },
    color: '#EB4F47',
    includes: everyTwentyFirst(16),
    getOpenUntil: (now) => {
      const { startTimeAM, endTimeAM, startTimePM, endTimePM } = getTenMinuteDealTimes(now);
      // Both ends are included, so at exactly 8:10:00 the deal is still open and its end equals
      // `now`.
      if (now >= startTimeAM && now <= endTimeAM) return endTimeAM;
      return now >= startTimePM && now <= endTimePM ? endTimePM : undefined;
    },
    isSoldOnlyInDeal: true,
    dealStock: stockPerDeal,
  },
  listOnlyDeal(5, '포인트딜', {
    name: 'check-in',
    type: 'checkInDeal',
    title: '포인트 10배 찬스',
    subtitle: '출석 포인트로 더 싸게',
    picture: 'shop/points.png',
    discount: 0.1,
  }),
  listOnlyDeal(7, '첫구매', {
    name: 'first-purchase',
    type: 'firstConversionNudgeDeal',
    title: '첫구매 특별가',
    subtitle: '첫구매 고객님께만',
    picture: 'shop/firstPurchase.png',
    discount: 0.35,
  }),
  listOnlyDeal(12, '생활비', {
    name: 'living-expenses',
    type: 'LivingExpensesDeal',
    title: '생활비 특가',
    subtitle: '장바구니 걱정 덜기',
    picture: 'shop/living.png',
    discount: 0.2,
  }),
];

/**
 * When `product.deal` is set, `includes` is ignored, and a name that matches no deal leaves the
 * product without one. Otherwise the order of `deals` counts: index 31 in category 3 fits both
 * `groceries` (31 % 5 = 1) and `time-even` (31 % 21 = 10), and `groceries` wins because it comes
 * earlier. A brand deal of its seller would win over both.
 */
export const assignedDealOf = (product: Product) =>
  deals.find((deal) =>
    product.deal === undefined ? deal.includes(product) : product.deal === deal.name,
  );

/**
 * Products without a deal count as sold without one, since the optional chain gives `undefined`.
 * The time isn't considered, so the answer is the same while the deal is open.
 */
export const isSoldWithoutDeal = (product: Product) => !assignedDealOf(product)?.isSoldOnlyInDeal;
