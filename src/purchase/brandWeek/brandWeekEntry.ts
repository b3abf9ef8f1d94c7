/*
 * Tells whether a product was opened from the brand week, and from which of its groups, and
 * whether a URL is that of the main page.
 */
import { entryPointOf } from '../../navigation/entryPoint';

export const BRAND_WEEK_PROMO_PATH = '/deals/brand-week';
export const BRAND_WEEK_PROMO_CART_PATH = '/deals/brand-week/cart';
export const BRAND_WEEK_PROMO_OPTION_SHEET_PATH = '/deals/brand-week/option-sheet';

/** The brand week has two groups of product lists, A and B. */
const halfA = [
  'Brand_Week_Sep2025_TodayRecommend',
  'Brand_Week_Sep2025_DailyBeauty',
  'Brand_Week_Sep2025_AutumnFashion',
  'Brand_Week_Sep2025_AllItems',
];
const halfB = ['Brand_Week_Sep2025_Top10', 'Brand_Week_Sep2025_PopularDeals'];

interface Entry {
  initialComponent?: string | null;
  enteringComponent?: string | null;
}

/**
 * Builds a check that passes if either name passes `test`. A missing name becomes a string first,
 * so `test` needs no null handling.
 */
const isEntry =
  (test: (name: string) => boolean) =>
  ({ initialComponent, enteringComponent }: Entry): boolean =>
    test(initialComponent ?? '') || test(enteringComponent ?? '');

export const checkIsBrandWeek = isEntry((name) => entryPointOf(name).sale === 'brandWeek');
/**
 * Compares whole names: `Brand_Week_Sep2025_Top10_more` is in neither group, although it begins
 * like a name in group B.
 */
export const checkIsBrandWeekA = isEntry((name) => halfA.includes(name));
export const checkIsBrandWeekB = isEntry((name) => halfB.includes(name));

/**
 * The cart and option sheet paths begin with the main path, so they pass the first condition and
 * must be excluded separately. A missing URL gives `false`.
 */
export const checkIsBrandWeekPromoMainPage = (url?: string | null): boolean =>
  Boolean(url?.includes(BRAND_WEEK_PROMO_PATH)) &&
  !url?.includes(BRAND_WEEK_PROMO_CART_PATH) &&
  !url?.includes(BRAND_WEEK_PROMO_OPTION_SHEET_PATH);
