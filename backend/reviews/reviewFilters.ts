import type { ReviewFilter, ReviewQuery } from '../../src/net/endpoints/reviews';
import type { Database } from '../books/createDatabase';
import type { Product } from '../seeds/Product';
import type { Review } from '../seeds/Review';
import { type Feature, HttpError } from '../server/Backend';
import { newestFirst, reviewsOf, toReviewRecord } from './reviews';

const pageSize = 24;
const average = (reviews: Review[]) =>
  Math.round((reviews.reduce((sum, { stars }) => sum + stars, 0) / reviews.length) * 10) / 10;

const orders: Record<string, (a: Review, b: Review) => number> = {
  SORT_RECOMMEND: () => 0,
  SORT_RECENT: newestFirst,
  SORT_HIGH_STAR: (a, b) => b.stars - a.stars,
  SORT_LOW_STAR: (a, b) => a.stars - b.stars,
};

const chips: { type: string; kor: string; fits: (review: Review) => boolean; stars?: number }[] = [
  { type: 'PHOTO', kor: '사진후기', fits: ({ photos }) => photos.length > 0 },
  { type: 'REPURCHASE', kor: '재구매', fits: ({ nthPurchase }) => nthPurchase > 1 },
  { type: 'BEST', kor: '별점', stars: 5, fits: ({ stars }) => stars === 5 },
];

const chipFor = (all: Review[]) => {
  return ({ type, kor, fits, stars }: (typeof chips)[number]): ReviewFilter => {
    const count = all.filter(fits).length;
    return { type, kor, ...(stars ? { starValue: stars, reviewCount: count } : { value: count }) };
  };
};

/** The options that a buyer chose, by their level. */
const optionsOf = ({ variants }: Product, { option }: Review) =>
  variants.find(({ name }) => name === option)?.selectedOptions ?? [];

/** The reviews of a product with everything by which they can be narrowed. */
export const reviewFilters = (books: Database): Feature => ({
  rest: {
    'GET /backend/items/reviews/v2': ({ query, origin }) => {
      const product = books.products.with(query.itemId);
      if (!product) throw new HttpError(404);
      const { sort, filter, optionfilter }: ReviewQuery = JSON.parse(query.q ?? '{}');
      const all = reviewsOf(product, books.clock.now(), origin);
      const fits = chips.find(({ type }) => type === filter?.[0]?.type)?.fits ?? (() => true);
      const found = all
        .filter(fits)
        .filter((review) =>
          Object.entries(optionfilter ?? {}).every(
            ([level, id]) => optionsOf(product, review)[Number(level)]?.id === String(id),
          ),
        )
        .sort(orders[sort?.[0] ?? ''] ?? (() => 0));
      const start = Number(query.loadedReviewsNum ?? 0);
      const data = found
        .slice(start, start + pageSize)
        .map((review) => toReviewRecord(books, review));
      if (start) return { data };
      const withStars = (stars: number) => found.filter((review) => review.stars === stars).length;
      return {
        data,
        summary: {
          reviewDistribution: Object.fromEntries([5, 4, 3, 2, 1].map((n) => [n, withStars(n)])),
          numberOfReview: found.length,
          filterTypeArray: chips.map(chipFor(all)),
        },
        optionFilter: {
          totalOptions: product.optionGroups.map(({ name, options }, level) => ({
            optionName: name,
            data: options.map((option) => {
              const same = all.filter(
                (review) => optionsOf(product, review)[level]?.id === option._id,
              );
              return {
                ...option,
                starConfig: {
                  rating: same.length ? average(same) : 0,
                  totalRatingCount: same.length,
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
