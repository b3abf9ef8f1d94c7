/*
 * Generates repeatable reviews for products, joins them with the reviews that users wrote, and
 * serves both through GraphQL fields and REST handlers. A generated review is fully determined by
 * its product, its number, the current day and the origin, so none is stored. Handlers take the
 * joined list from reviewsOf, select and slice it, and convert the rest with toReviewRecord. Votes
 * are kept apart by review id and merged in during that conversion.
 */
import type { Database } from '../database/createDatabase';
import type { Vote } from '../database/ReviewVotes';
import { createSeededBuyer } from '../seeds/createSeededBuyer';
import type { Product } from '../seeds/Product';
import type { Review, WrittenReview } from '../seeds/Review';
import { closings, detailsByCategory, generalDetails, openingsByStars } from '../seeds/reviewTexts';
import { pickRandom, seededRandom } from '../seeds/seededRandom';
import { findSeller } from '../seeds/sellerList';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  requireArray,
  requireUser,
} from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import type { User } from '../server/User';

const day = 24 * 60 * 60 * 1000;
const pageSize = 24;

/**
 * Uses only the product and the number, so ratingOf can add up stars without building reviews and
 * still agree with createSeededReview. For itemIndex 0 and number 0, random is 61 and
 * fiveStarPercent 58; rest is 3 / 42, about 0.07, which gives 4 stars.
 */
function starsOf({ itemIndex }: Product, number: number) {
  // Math.imul returns a signed number; without the unsigned shift the remainder could be negative.
  const random = (Math.imul(number + 1, 2654435761) >>> 0) % 100;
  // Ranges from 58 to 91, so the divisor below never reaches zero.
  const fiveStarPercent = 58 + ((itemIndex * 37) % 34);
  if (random < fiveStarPercent) return 5;
  const rest = (random - fiveStarPercent) / (100 - fiveStarPercent);
  return rest < 0.6 ? 4 : rest < 0.82 ? 3 : rest < 0.92 ? 2 : 1;
}

/**
 * Star sums of generated reviews by product id. Entries are never refreshed, so a product's
 * reviewCount and itemIndex must stay fixed once it has been rated.
 */
const starTotals = new Map<string, number>();

export function ratingOf(product: Product) {
  let total = starTotals.get(product._id);
  if (total === undefined) {
    total = 0;
    for (let number = 0; number < product.reviewCount; number++) total += starsOf(product, number);
    starTotals.set(product._id, total);
  }
  // Written reviews can be added and deleted, so they are summed on each call and kept out of the
  // cached total.
  for (const { stars } of product.writtenReviews) total += stars;
  const count = product.reviewCount + product.writtenReviews.length;
  // A product without reviews gets average 0 instead of a division by zero.
  return { count, total, average: count ? Math.round((total / count) * 10) / 10 : 0 };
}

/**
 * The calls of random() share one sequence, so their order is part of the result: adding, removing
 * or moving one changes the values drawn after it in existing reviews. Some calls are conditional,
 * for example the detail texts are drawn only above 3 stars.
 */
export function createSeededReview(
  product: Product,
  number: number,
  now: Date,
  origin: string,
): Review {
  const random = seededRandom(`review ${product._id} ${number}`);
  const stars = starsOf(product, number);
  const writer = createSeededBuyer(`${product._id} ${number}`, origin);
  // Only reviews above 3 stars get photos, one to three of them. The first ten reviews have a 70%
  // chance, later ones 25%.
  const photos =
    random() < (number < 10 ? 0.7 : 0.25) && stars > 3 ? 1 + Math.floor(random() * 3) : 0;
  const text = [
    pickRandom(openingsByStars[stars - 1]!, random),
    ...(stars > 3 ? [pickRandom(detailsByCategory[product.largeCategoryId]!, random)] : []),
    ...(random() < 0.5 && stars > 3 ? [pickRandom(generalDetails, random)] : []),
    stars > 3 ? pickRandom(closings, random) : '',
  ];
  // The dates of generated reviews must not change with each request.
  const midnight = Math.floor(now.getTime() / day) * day;
  // Squaring favours recent dates: a draw of 0.5 gives 1 + 0.25 * 500 = 126 days before midnight
  // UTC. The earliest possible distance is one day, so no review lies in the future.
  const createdAt = new Date(midnight - (1 + random() ** 2 * 500) * day).toISOString();
  return {
    _id: product._id.slice(0, 16) + number.toString(16).padStart(8, '0'),
    itemId: product._id,
    stars,
    writer,
    isAnonymous: random() < 0.15,
    text: text.join(' ').trim(),
    photos: Array.from(
      { length: photos },
      (_, index) => `${origin}/pictures/reviews/${product._id}/${number * 3 + index}.png`,
    ),
    option: pickRandom(product.variants, random).name,
    nthPurchase: random() < 0.15 ? 2 + Math.floor(random() * 4) : 1,
    createdAt,
    likes: number < 10 ? Math.floor(random() * 60) : Math.floor(random() * 4),
    reply: random() < 0.08 ? '소중한 후기 감사합니다. 더 좋은 상품으로 보답하겠습니다.' : undefined,
    body: {
      height: 155 + Math.floor(random() * 25),
      weight: 46 + Math.floor(random() * 35),
      footSize: 230 + Math.floor(random() * 9) * 5,
    },
  };
}

/**
 * Builds a new array on each call, so callers may sort it in place without disturbing
 * product.writtenReviews.
 */
export function reviewsOf(product: Product, now: Date, origin: string): Review[] {
  const seeded = Array.from({ length: product.reviewCount }, (_, number) =>
    createSeededReview(product, number, now, origin),
  );
  return [...product.writtenReviews, ...seeded];
}

/**
 * Comparing text works because ISO dates of the same format sort by time.
 */
export const newestFirst = (a: Review, b: Review) => b.createdAt.localeCompare(a.createdAt);

/**
 * Generated reviews have no orderId key, which is what tells the two kinds apart.
 */
const isWrittenReview = (review: Review): review is WrittenReview => 'orderId' in review;

/** Converts a review to the REST format. */
export function toReviewRecord({ products, reviewVotes }: Database, review: Review) {
  // The product must still exist, since its category is read below without a check.
  const product = products.findById(review.itemId)!;
  // The users' likes are added to the review's own number: 12 generated likes and 2 users give 14.
  const { like, dislike } = reviewVotes.getVotes(review._id);
  return {
    _id: review._id,
    itemId: review.itemId,
    ...(isWrittenReview(review) && { orderId: review.orderId, serviceScore: review.serviceStars }),
    userId: review.writer._id,
    userName: review.writer.name,
    userImageUri: review.writer.imageUri ?? '',
    isAnonymous: review.isAnonymous,
    characteristicItem: isWrittenReview(review)
      ? { isReviewExperienceItem: review.isExperience }
      : {},
    ratingScore: review.stars,
    text: review.text,
    reviewImageUris: review.photos,
    optionsText: [review.option],
    bodySizeInfo: product.largeCategoryId === 0 ? review.body : undefined,
    categoryInfo: {
      largeCategoryId: product.largeCategoryId,
      mediumCategoryId: product.mediumCategoryId,
    },
    sellerDisplayName: findSeller(product.sellerId)?.displayName,
    nthPurchase: review.nthPurchase,
    otherPlatform: false,
    createdAt: review.createdAt,
    updatedAt: review.updatedAt ?? review.createdAt,
    replyInfo: review.reply ? { reply: review.reply, repliedAt: review.createdAt } : undefined,
    likesNumber: review.likes + like.size,
    likedUserIds: [...like],
    dislikedUserIds: [...dislike],
  };
}

/**
 * Category 0 shows height and weight. Category 1 derives a skin type from the height, so it stays
 * the same between requests: 160 % 3 = 1 gives '지성'. Other categories, or a review without a
 * height, give an empty list.
 */
const extraDetailsOf = ({ largeCategoryId }: Product, { body }: Review) => {
  if (!body?.height) return [];
  if (largeCategoryId === 0)
    return [
      { label: '키', value: `${body.height}cm` },
      { label: '몸무게', value: `${body.weight}kg` },
    ];
  return largeCategoryId === 1
    ? [{ label: '피부타입', value: ['건성', '지성', '복합성'][body.height % 3] }]
    : [];
};

export function reviewFeature(database: Database): Feature {
  const { clock, products, reviewVotes } = database;
  const all = (product: Product, origin: string) => reviewsOf(product, clock.now(), origin);
  const record = (review: Review) => toReviewRecord(database, review);

  // Builds a GET handler around a function that filters or sorts. That function receives a fresh
  // array and may reorder it; an unknown product gives an empty list, not an error.
  const createListHandler =
    (select: (all: Review[], query: ApiRequest['query']) => Review[]) =>
    ({ query, origin }: ApiRequest) => {
      const product = products.findById(query.itemId);
      const start = Number(query.loadedReviewsNum ?? 0);
      const selectedReviews = product ? select(all(product, origin), query) : [];
      return { data: selectedReviews.slice(start, start + pageSize).map(record) };
    };

  /** Each response contains the next few reviews of every requested product. */
  const createCatalogHandler =
    (key: 'skuCatalogId' | 'skuCatalogGroupId') =>
    ({ body, origin }: ApiRequest) => {
      // The cursor is an offset applied to each product's list separately. With each_limit 5 and
      // cursor "5", reviews 5 to 9 of each product are sent, and the next cursor is "10" if some
      // list has more than 10.
      const start = Number(body.next_cursor || 0);
      const end = start + body.each_limit;
      const ids = requireArray(body.ids);
      // Results follow the order of products.all, not the order of the requested ids.
      const matchingProducts = products.all.filter((each) => ids.includes(each[key]));
      const reviewLists = matchingProducts.map((product) => all(product, origin));
      return {
        item_reviews: reviewLists
          .flatMap((each) => each.slice(start, end))
          .map(record)
          .map(({ text, optionsText, bodySizeInfo, categoryInfo, ...rest }) => ({
            ...rest,
            remark: text,
            optionsText: JSON.stringify(optionsText),
            bodySizeInfo: JSON.stringify(bodySizeInfo),
            categoryInfo: JSON.stringify(categoryInfo),
          })),
        next_cursor: reviewLists.some((each) => each.length > end) ? String(end) : null,
      };
    };

  return {
    fields: {
      Product: {
        totalRatingCount: (product: Product) => ratingOf(product).count,
        totalRatingScore: (product: Product) => ratingOf(product).total,
        displayRatingScore: (product: Product) => ratingOf(product).average,
        reviews: (product: Product, paging: Paging, { origin }) => {
          const now = clock.now();
          const { reviewCount, writtenReviews } = product;
          // Generated reviews enter the list as bare numbers, and toNode turns a number into a
          // review.
          const seeded = Array.from({ length: reviewCount }, (_, number) => number);
          return toConnection<Review | number, Review>([...writtenReviews, ...seeded], paging, 10, {
            toNode: (review) =>
              typeof review === 'number'
                ? createSeededReview(product, review, now, origin)
                : review,
            // A generated review's cursor equals its number and written ones get negative cursors:
            // two written reviews give -2, -1, 0, 1. Adding or deleting a written review therefore
            // leaves the cursors of generated ones unchanged.
            getCursor: (_review, index) => index - writtenReviews.length,
          });
        },
      },
      ProductReview: {
        actor: ({ writer }: Review) => ({ __typename: 'ProductReviewMockActor', ...writer }),
        ratingScore: ({ stars }: Review) => stars,
        body: ({ text }: Review) => text,
        optionsText: ({ option }: Review) => [option],
        imageUrls: ({ photos }: Review) => photos,
        updatedAt: ({ createdAt, updatedAt }: Review) => updatedAt ?? createdAt,
        extraDetails: (review: Review) => extraDetailsOf(products.findById(review.itemId)!, review),
      },
    },
    rest: {
      'GET /backend/items/reviews': createListHandler((each) => each),
      'GET /backend/items/sorted-reviews': createListHandler((each, { sortType }) =>
        sortType === 'SORT_PHOTO'
          ? each.sort((a, b) => Number(!a.photos.length) - Number(!b.photos.length))
          : each.sort(newestFirst),
      ),
      'GET /backend/items/star-sorted-reviews': createListHandler((each, { ratingScore }) =>
        each.filter(({ stars }) => stars === Number(ratingScore)),
      ),
      'POST /price/api/v0/item-review/sku-catalog': createCatalogHandler('skuCatalogId'),
      'POST /price/api/v0/item-review/sku-catalog-group': createCatalogHandler('skuCatalogGroupId'),

      'POST /backend/users/review-likes-num': (request) => {
        const { reviewId, type } = request.body as { reviewId: string; type: Vote };
        // The cast above checks nothing at run time, so other vote types must be refused here.
        if (type !== 'like' && type !== 'dislike') throw new HttpError(400);
        reviewVotes.toggle(reviewId, type, requireUser(request));
        return {};
      },
      'POST /backend/items/reviews/reports': (request) => {
        requireUser(request);
        return {};
      },
      'POST /backend/users/block-review': (request) => {
        const user: User = requireUser(request);
        const blocked = user.blockedReviewIds as string[];
        // The Set keeps a review that is blocked twice from being listed twice.
        user.blockedReviewIds = [...new Set([...blocked, String(request.body.reviewId)])];
        return {};
      },
    },
  };
}
