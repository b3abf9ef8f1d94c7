import type { Database } from '../books/createDatabase';
import { feedItem } from '../catalogue/itemRecords';
import { shuffled } from '../seeds/seededRandom';
import type { Feature } from '../server/Backend';
import { seededReview } from './reviews';

const pageSize = 10;

/** What buyers say of all kinds of products, in one endless feed. */
export const reviewFeed = (books: Database): Feature => ({
  rest: {
    'GET /backend/users/feeds/general-review': (call) => {
      const start = Number(call.query.loadedFeedsNumber ?? 0);
      const onSale = books.products.onSale();
      const reviewed = onSale.filter(({ reviewCount }) => reviewCount);
      const written = books.reviews
        .all()
        .map((review) => ({ product: books.products.with(review.itemId)!, review }))
        .filter(({ product }) => onSale.includes(product));
      const seeded = shuffled(reviewed, 'review feed').map((product) => ({
        product,
        review: undefined,
      }));
      return {
        status: 200,
        data: [...written, ...seeded]
          .slice(start, start + pageSize)
          .map(({ product, review = seededReview(product, 0, books.clock.now(), call.origin) }) => {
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
              itemInfo: feedItem(books, product, call),
            };
          }),
      };
    },
  },
});
