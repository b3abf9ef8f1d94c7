/*
 * Serves a paged feed of user-written reviews followed by one generated review for each on-sale
 * product that has a reviewCount. Both kinds become pairs of product and review, so a single slice
 * can cross from one kind to the other: with 3 written reviews, the first page holds those and up
 * to 7 generated ones.
 */
import { toFeedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import { shuffled } from '../seeds/seededRandom';
import type { Feature } from '../server/Feature';
import { createSeededReview } from './reviews';

const pageSize = 10;

/** Reviews that users wrote come before generated reviews. */
export const reviewFeedFeature = (database: Database): Feature => ({
  rest: {
    'GET /backend/users/feeds/general-review': (request) => {
      const start = Number(request.query.loadedFeedsNumber ?? 0);
      const onSale = database.products.getOnSale();
      const reviewedProducts = onSale.filter(({ reviewCount }) => reviewCount);
      // Reviews of products that are not on sale are left out. The check compares object identity,
      // so findById and getOnSale must return the same product objects.
      const writtenReviews = database.reviews
        .getAll()
        .map((review) => ({ product: database.products.findById(review.itemId)!, review }))
        .filter(({ product }) => onSale.includes(product));
      // The undefined review triggers the default value in the map below, so reviews are generated
      // only for entries on the page.
      const seededReviews = shuffled(reviewedProducts, 'review feed').map((product) => ({
        product,
        review: undefined,
      }));
      return {
        status: 200,
        data: [...writtenReviews, ...seededReviews]
          .slice(start, start + pageSize)
          .map(
            ({
              product,
              review = createSeededReview(product, 0, database.clock.now(), request.origin),
            }) => {
              return {
                _id: review._id,
                type: 'review',
                ratingScore: review.stars,
                userName: review.writer.name,
                userImageUri: review.writer.imageUri ?? '',
                createdAt: review.createdAt,
                nthPurchase: review.nthPurchase,
                reviewImageUri: review.photos,
                text: review.text,
                itemInfo: toFeedItem(database, product, request),
              };
            },
          ),
      };
    },
  },
});
