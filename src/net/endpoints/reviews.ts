/*
 * Sends, changes and loads product reviews, and also handles reactions, reports and questions
 * about orders. Writing a review takes two requests, first the texts and scores, then a form with
 * the images, linked by the review id. Reading uses three ways of paging: the number of reviews
 * loaded so far, a creation time for a seller's reviews, and a cursor for the catalog calls. The
 * catalog calls go to the price backend, whose answers have their own shape, and the rest go to
 * the main backend.
 */
import { appendImagesToForm } from '../formImages';
import { type IdempotencyKey, retryOnce } from '../idempotencyKeys';
import type { ItemReview } from '../records/ItemReview';
import type { CharacteristicItem, Timestamp } from '../records/Order';
import type { PickedImage } from '../records/PickedImage';
import { bodyOf, createServiceClient, type ServiceResponse } from '../service';

const { postQuery, get, post, remove, send, withOptionalBody } = createServiceClient('backendUrl');
const prices = createServiceClient('priceBackendUrl');

/**
 * Travels in both directions: the backend offers these objects in `summary.filterTypeArray`, and
 * the chosen one goes back in `ReviewQuery.filter`.
 */
export interface ReviewFilter {
  type: string;
  kor: string;
  value?: number;
  starValue?: number;
  reviewCount?: number;
}

export interface ReviewQuery {
  /**
   * `sort` and `filter` are tuples of exactly one element, so the backend gets a list even though
   * a single choice is possible. Use `[null]` when no filter is selected, not an empty list.
   */
  sort: [string];
  /** The selected filter, exactly as the backend sent it. */
  filter: [ReviewFilter | null];
  /** Ids of the selected options in the first (0) and the second (1) option group. */
  optionfilter: { 0?: string | number; 1?: string | number };
}

/**
 * `summary` and `optionFilter` sit next to the list in `data`, and both may be missing, so check
 * them before use.
 */
interface ReviewPage extends ServiceResponse<ItemReview[]> {
  summary?: {
    /** The number of reviews for each number of stars. */
    reviewDistribution: Record<string, number>;
    numberOfReview: number;
    filterTypeArray?: ReviewFilter[];
  };
  optionFilter?: {
    totalOptions: {
      optionName: string;
      data: {
        _id: string | number;
        name: string;
        starConfig?: { rating: number; totalRatingCount: number };
      }[];
    }[];
    selectedOptionIndex?: number;
    selectedOptionConfig?: Record<string, number>;
  };
}

/** Reviews of a product or a product group, collected from all sellers. */
interface CatalogueReviews {
  /**
   * This type has no `status` or `data`: the price backend puts the list at the top level and uses
   * snake case names.
   */
  item_reviews: object[];
  /** Empty or missing on the last page. */
  next_cursor?: string;
}

export const reviews = {
  /** Returns the review's id. Call `updateItemReview` with this id to upload the photos. */
  postItemReview: (
    userName: string,
    userImageUri: string | undefined,
    itemId: string,
    orderId: string,
    ratingScore: number,
    serviceScore: number,
    text: string,
    reviewImageUris: readonly string[],
    reviewVideoUris: readonly string[],
    isAnonymous: boolean,
    bodySizeInfo: object | null | undefined,
    categoryInfo: object | undefined,
    characteristicItem: CharacteristicItem | undefined,
    id: IdempotencyKey,
  ) =>
    post<string>(
      '/items/reviews',
      {
        userName,
        userImageUri,
        itemId,
        orderId,
        ratingScore,
        serviceScore,
        text,
        reviewImageUris,
        reviewVideoUris,
        isAnonymous,
        bodySizeInfo,
        categoryInfo,
        characteristicItem,
      },
      id,
    ),
  /** `images` may contain the URLs of photos that are already stored. */
  updateItemReview: (
    reviewId: string,
    userName: string,
    ratingScore: number,
    serviceScore: number,
    text: string,
    reviewImageUris: readonly string[],
    reviewVideoUris: readonly string[],
    isAnonymous: boolean,
    images: readonly (PickedImage | string)[],
    reducedReviewImageUris: readonly string[] = [],
  ) => {
    // Building the form is part of the async function, so an image that can't be appended rejects
    // the same promise as a failed request, and `bodyOf` gets both cases.
    const sendForm = async () => {
      const form = new FormData();
      form.append('reviewId', reviewId);
      form.append('userName', userName);
      // Form fields hold text, so lists, numbers and booleans are written as JSON: `['a', 'b']`
      // becomes `["a","b"]` and `false` becomes "false". Plain strings such as `text` are appended
      // directly, because JSON would put quotes around them.
      form.append('reviewImageUris', JSON.stringify(reviewImageUris));
      form.append('reviewVideoUris', JSON.stringify(reviewVideoUris));
      form.append('reducedReviewImageUris', JSON.stringify(reducedReviewImageUris));
      form.append('ratingScore', JSON.stringify(ratingScore));
      form.append('serviceScore', JSON.stringify(serviceScore));
      form.append('text', text);
      form.append('isAnonymous', JSON.stringify(isAnonymous));
      // Images are handled one after the other, and the `await` keeps the form's entries in the
      // order of `images`. With a stored URL, a new photo and a second URL, the form gets an
      // `existingImage`, then the photo, then another `existingImage`.
      for (const image of images) {
        // `append` adds a further entry under the same name. `set` would keep only the last stored
        // photo.
        if (typeof image === 'string') form.append('existingImage', image);
        else await appendImagesToForm(form, [image]);
      }
      return send('PUT', '/items/reviews', form);
    };
    // `bodyOf` receives the pending promise, not an awaited response, so don't await `sendForm`
    // first: a failure would then bypass it.
    return bodyOf<ServiceResponse<{ reviewImageUris: string[] }>>(sendForm());
  },
  deleteReview: (reviewId: string, itemId: string, orderId: string, ratingScore: number) =>
    remove.idempotent('/items/reviews', { reviewId, itemId, orderId, ratingScore }),
  reportAbusiveReviews: (reviewId: string) =>
    withOptionalBody.post.idempotent('/items/reviews/reports', { reviewId }),
  // `retryOnce` takes a function because a second attempt needs a new request; a promise would
  // just repeat the first outcome.
  setUserBlockedReview: (reviewId: string) =>
    retryOnce(() => withOptionalBody.post('/users/block-review', { reviewId })),
  updateReviewLikesNum: (reviewId: string, type: 'like' | 'dislike') =>
    post('/users/review-likes-num', { reviewId, type }),
  loadUserReviewNum: () => get<{ reviews: number; likes: number }>('/users/review-num'),

  // The nested query goes out as JSON text in `q`. With the first option selected and no filter it
  // contains `"filter":[null]` and `"optionfilter":{"0":...}`, as JSON turns the numeric key into
  // text.
  getItemReviews: (itemId: string, loadedReviewsNum: number, q: ReviewQuery) =>
    get<never, ReviewPage>('/items/reviews/v2', {
      itemId,
      loadedReviewsNum,
      q: JSON.stringify(q),
    }),
  // Returns a plain list, without the `summary` and `optionFilter` that `getItemReviews` can
  // deliver.
  getReviewsForItem: (itemId: string, loadedReviewsNum: number) =>
    get<ItemReview[]>('/items/reviews', { itemId, loadedReviewsNum }),
  getSortedReviewsForItem: (
    itemId: string,
    loadedReviewsNum: number,
    sortType: 'SORT_RECENT' | 'SORT_PHOTO' | 'SORT_HIGH',
  ) => get<ItemReview[]>('/items/sorted-reviews', { itemId, loadedReviewsNum, sortType }),
  getStarSortedReviewsForItem: (itemId: string, loadedReviewsNum: number, ratingScore: number) =>
    get<ItemReview[]>('/items/star-sorted-reviews', { itemId, loadedReviewsNum, ratingScore }),
  /** Returns the latest reviews that were written before `createdAt`. */
  getSellerReviews: (sellerId: string, createdAt?: Timestamp) =>
    postQuery<ItemReview[]>('/users/sellers/reviews/info-requests', { sellerId, createdAt }),
  // Leave out `nextCursor` for the first page, then pass the `next_cursor` of the previous answer
  // until it is empty or missing. The names change on the way out, for example `eachLimit` to
  // `each_limit`.
  getReviewsForSkuCatalog: ({
    skuCatalogIds,
    eachLimit,
    nextCursor,
  }: {
    skuCatalogIds: readonly string[];
    eachLimit: number;
    nextCursor?: string;
  }) =>
    prices.postQuery<never, CatalogueReviews>('/api/v0/item-review/sku-catalog', {
      ids: skuCatalogIds,
      each_limit: eachLimit,
      next_cursor: nextCursor,
    }),
  // Pages in the same way as `getReviewsForSkuCatalog`, but `ids` holds group ids here, so the two
  // kinds of id must not be mixed up.
  getReviewsForSkuCatalogGroup: ({
    skuCatalogGroupIds,
    eachLimit,
    nextCursor,
  }: {
    skuCatalogGroupIds: readonly string[];
    eachLimit: number;
    nextCursor?: string;
  }) =>
    prices.postQuery<never, CatalogueReviews>('/api/v0/item-review/sku-catalog-group', {
      ids: skuCatalogGroupIds,
      each_limit: eachLimit,
      next_cursor: nextCursor,
    }),

  /** Returns the question's id. */
  postOrderQuestion: (
    sellerId: string | undefined,
    orderId: string,
    itemId: string,
    itemTitle: string,
    itemImageUri: string,
    orderStatus: string,
    text: string,
    type: string,
    questionType: 'claim' | 'question',
    detailReason: string,
  ) =>
    post.idempotent<string>('/items/orderQuestions', {
      sellerId,
      orderId,
      itemId,
      itemTitle,
      itemImageUri,
      orderStatus,
      text,
      type,
      questionType,
      detailReason,
    }),
};
