/*
 * Serves a paged feed with one review per product. Products without reviews, sold out or
 * age-limited are dropped, the others are shuffled under a fixed key, and each product on the
 * requested page contributes its review number 0.
 */
import type { Books } from './books/createBooks';
import { legacyItem } from './legacyItems';
import { reviewOf } from './reviews';
import { shuffled } from './seeds/dice';
import type { Feature } from './server/Backend';

const pageSize = 10;

/** What buyers say of all kinds of products, in one endless feed. */
export const reviewFeed = ({ clock, products }: Books): Feature => ({
  rest: {
    'GET /backend/users/feeds/general-review': ({ query, origin }) => {
      // The client sends how many entries it has already: 20 gives entries 20 to 29, and a missing
      // value starts at 0.
      const start = Number(query.loadedFeedsNumber ?? 0);
      const reviewed = products.all.filter(
        ({ reviewCount, soldOut, ageLimited }) => reviewCount && !soldOut && !ageLimited,
      );
      return {
        status: 200,
        data: shuffled(reviewed, 'review feed')
          .slice(start, start + pageSize)
          .map((product) => {
            const review = reviewOf(product, 0, clock.now(), origin);
            // Taken out of the spread because the feed sends only the first picture, as
            // itemImageUri.
            const { itemTitle, mainImageUris, ...item } = legacyItem(product, origin);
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
              itemInfo: { ...item, itemTitle, itemImageUri: mainImageUris[0] },
            };
          }),
      };
    },
  },
});
