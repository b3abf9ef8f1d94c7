/*
 * Answers a product's review list with an optional chip filter, option filter and sort order. The
 * selected reviews are paged, and the first page also carries a summary and a rating for each
 * product option. The star distribution follows the filters, while chip counts and option ratings
 * are taken from all reviews of the product.
 */
import type { ReviewFilter, ReviewQuery } from '../../src/net/endpoints/reviews';
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import type { Review } from '../seeds/Review';
import { type Feature, HttpError } from '../server/Feature';
import { newestFirst, reviewsOf, toReviewRecord } from './reviews';

const pageSize = 24;
/**
 * Rounds to one decimal: 5, 4 and 4 give 4.3. An empty list would give NaN, so callers must check
 * the length first.
 */
const getAverageStars = (reviews: Review[]) =>
  Math.round((reviews.reduce((sum, { stars }) => sum + stars, 0) / reviews.length) * 10) / 10;

const comparators: Record<string, (a: Review, b: Review) => number> = {
  // Sorting is stable, so 0 keeps the order of reviewsOf: written reviews first.
  SORT_RECOMMEND: () => 0,
  SORT_RECENT: newestFirst,
  SORT_HIGH_STAR: (a, b) => b.stars - a.stars,
  SORT_LOW_STAR: (a, b) => a.stars - b.stars,
};

const filterChips: {
  type: string;
  kor: string;
  matches: (review: Review) => boolean;
  /**
   * Set only on chips for a star rating; their count is then sent as reviewCount beside starValue
   * instead of as value.
   */
  stars?: number;
}[] = [
  { type: 'PHOTO', kor: '사진후기', matches: ({ photos }) => photos.length > 0 },
  { type: 'REPURCHASE', kor: '재구매', matches: ({ nthPurchase }) => nthPurchase > 1 },
  { type: 'BEST', kor: '별점', stars: 5, matches: ({ stars }) => stars === 5 },
];

const createFilterCounter = (all: Review[]) => {
  return ({ type, kor, matches, stars }: (typeof filterChips)[number]): ReviewFilter => {
    const count = all.filter(matches).length;
    return { type, kor, ...(stars ? { starValue: stars, reviewCount: count } : { value: count }) };
  };
};

/** Returns the options in the order of the option groups. */
const findSelectedOptions = ({ variants }: Product, { option }: Review) =>
  variants.find(({ name }) => name === option)?.selectedOptions ?? [];

export const reviewFilterFeature = (database: Database): Feature => ({
  rest: {
    'GET /backend/items/reviews/v2': ({ query, origin }) => {
      const product = database.products.findById(query.itemId);
      if (!product) throw new HttpError(404);
      // The parameter q is JSON such as {"sort":["SORT_LOW_STAR"],"filter":[{"type":"PHOTO"}]}.
      // Only the first entry of sort and of filter is used, and an unknown name there means no
      // sorting or no chip filter.
      const { sort, filter, optionfilter }: ReviewQuery = JSON.parse(query.q ?? '{}');
      const all = reviewsOf(product, database.clock.now(), origin);
      const matches =
        filterChips.find(({ type }) => type === filter?.[0]?.type)?.matches ?? (() => true);
      // The keys of optionfilter are positions of option groups and the values are option ids; a
      // review must match each given level. Because filter copies the array, sort leaves the order
      // of `all` untouched.
      const matchingReviews = all
        .filter(matches)
        .filter((review) =>
          Object.entries(optionfilter ?? {}).every(
            ([level, id]) => findSelectedOptions(product, review)[Number(level)]?.id === String(id),
          ),
        )
        .sort(comparators[sort?.[0] ?? ''] ?? (() => 0));
      const start = Number(query.loadedReviewsNum ?? 0);
      const data = matchingReviews
        .slice(start, start + pageSize)
        .map((review) => toReviewRecord(database, review));
      // Later pages need only the reviews, so the counting below is skipped for them.
      if (start) return { data };
      const countWithStars = (stars: number) =>
        matchingReviews.filter((review) => review.stars === stars).length;
      return {
        data,
        summary: {
          reviewDistribution: Object.fromEntries(
            [5, 4, 3, 2, 1].map((n) => [n, countWithStars(n)]),
          ),
          numberOfReview: matchingReviews.length,
          filterTypeArray: filterChips.map(createFilterCounter(all)),
        },
        optionFilter: {
          totalOptions: product.optionGroups.map(({ name, options }, level) => ({
            optionName: name,
            data: options.map((option) => {
              // The level is the index of the option group, which must match the order of a
              // variant's selectedOptions.
              const optionReviews = all.filter(
                (review) => findSelectedOptions(product, review)[level]?.id === option._id,
              );
              return {
                ...option,
                starConfig: {
                  rating: optionReviews.length ? getAverageStars(optionReviews) : 0,
                  totalRatingCount: optionReviews.length,
                },
              };
            }),
          })),
          selectedOptionIndex: 0,
          selectedOptionConfig: {},
        },
      };
    },
  },
});
