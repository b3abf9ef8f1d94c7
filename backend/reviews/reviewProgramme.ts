/*
 * Offers selected products to reviewing members, stores their agreement and checks that an order
 * belongs to the user. The stock number comes from itemIndex alone, so orders do not lower it.
 */
import type { Books } from '../books/createBooks';
import { legacyItem } from '../catalogue/legacyItems';
import { type Feature, userOf } from '../server/Backend';

const pageSize = 20;
/** Of each product this many pieces are for reviewers. */
const pieces = 10;

/** Invited members buy some products to review them. */
export const reviewProgramme = ({ clock, orders, products }: Books): Feature => {
  // Chosen once when the feature is created; requests only page through this list, so later
  // changes in what is on sale do not reach it.
  const offered = products
    .onSale()
    .filter(({ itemIndex, deal }) => itemIndex % 37 === 5 && deal === undefined);
  return {
    rest: {
      'GET /backend/items/review-experience-items': ({ query, origin }) => {
        const start = Number(query.loadedItemsNum ?? 0);
        // For itemIndex 79 the stock is 10 - 79 % 12 = 3; a remainder of 11 would give -1 and is
        // raised to 0.
        const data = offered.slice(start, start + pageSize).map((product) => ({
          ...legacyItem(product, origin),
          eventStockNumber: Math.max(0, pieces - (product.itemIndex % 12)),
        }));
        return { status: 200, data };
      },
      'PUT /backend/users/review-experience-mark': (call) => {
        const user = userOf(call);
        user.permanentMarks.reviewExperienceInfo = {
          ...(user.permanentMarks.reviewExperienceInfo as object | undefined),
          agreedReviewExperience: clock.now().toISOString(),
        };
        return { status: 200 };
      },
      'PUT /backend/orders/beauty-sample-review-status': (call) => ({
        status: orders.mine(userOf(call), call.body.orderId) ? 200 : 400,
      }),
    },
  };
};
