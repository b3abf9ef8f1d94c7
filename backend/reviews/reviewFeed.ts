import type { Books } from '../books/createBooks';
import { legacyItem } from '../catalogue/legacyItems';
import { shuffled } from '../seeds/dice';
import type { Feature } from '../server/Backend';
import { reviewOf } from './reviews';

const pageSize = 10;

/** What buyers say of all kinds of products, in one endless feed. */
export const reviewFeed = ({ clock, products, reviews }: Books): Feature => ({
  rest: {
    'GET /backend/users/feeds/general-review': ({ query, origin }) => {
      const start = Number(query.loadedFeedsNumber ?? 0);
      const reviewed = products.onSale().filter(({ reviewCount }) => reviewCount);
      const written = reviews.all().map((review) => ({
        product: products.with(review.itemId)!,
        review,
      }));
      const seeded = shuffled(reviewed, 'review feed').map((product) => ({
        product,
        review: undefined,
      }));
      return {
        status: 200,
        data: [...written, ...seeded]
          .slice(start, start + pageSize)
          .map(({ product, review = reviewOf(product, 0, clock.now(), origin) }) => {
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
