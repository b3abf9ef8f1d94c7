import type { Database } from '../books/createDatabase';
import { pricedItem } from '../catalogue/itemRecords';
import { type Feature, HttpError, requireUser } from '../server/Backend';
import { eventOrderCountOf } from './reviewEvent';

const pageSize = 20;
/** Of each product this many pieces are for reviewers. */
const pieces = 10;

/** Invited members buy some products to review them. */
export const reviewExperienceFeature = (books: Database): Feature => {
  const { clock, orders, products } = books;
  return {
    rest: {
      'GET /backend/items/review-experience-items': (call) => {
        const start = Number(call.query.loadedItemsNum ?? 0);
        const data = products
          .onSale()
          .filter(({ itemIndex, deal }) => itemIndex % 37 === 5 && deal === undefined)
          .slice(start, start + pageSize)
          .map((product) => ({
            ...pricedItem(books, product, call),
            eventStockNumber: Math.max(
              0,
              pieces - (product.itemIndex % 12) - eventOrderCountOf(books, product),
            ),
          }));
        return { status: 200, data };
      },
      'PUT /backend/users/review-experience-mark': (call) => {
        const user = requireUser(call);
        user.permanentMarks.reviewExperienceInfo = {
          ...(user.permanentMarks.reviewExperienceInfo as object | undefined),
          agreedReviewExperience: clock.now().toISOString(),
        };
        return {};
      },
      'PUT /backend/orders/beauty-sample-review-status': (call) => {
        if (!orders.mine(requireUser(call), call.body.orderId)) throw new HttpError(400);
        return {};
      },
      'PUT /backend/orders/record-review-experience': (call) => {
        const order = orders.mine(requireUser(call), call.body.orderId);
        if (!order?.payedAt) throw new HttpError(400);
        order.isCounted = true;
        return {};
      },
    },
  };
};
