/*
 * Lists products that users buy in order to review them, and records consent and finished reviews.
 * The remaining stock is not stored: each listing derives it from itemIndex and the orders flagged
 * isCounted, so recording an order lowers the number in later listings.
 */
import { toPricedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import { type Feature, HttpError, requireUser } from '../server/Feature';
import { eventOrderCountOf } from './reviewEvent';

const pageSize = 20;
/**
 * With itemIndex 42 the list shows 10 - 42 % 12 = 4, and two counted orders leave 2. Negative
 * results become 0.
 */
const initialStock = 10;

/** Products that users buy in order to review them. */
export const reviewExperienceFeature = (database: Database): Feature => {
  const { clock, orders, products } = database;
  return {
    rest: {
      'GET /backend/items/review-experience-items': (request) => {
        const start = Number(request.query.loadedItemsNum ?? 0);
        const data = products
          .getOnSale()
          .filter(({ itemIndex, deal }) => itemIndex % 37 === 5 && deal === undefined)
          .slice(start, start + pageSize)
          .map((product) => ({
            ...toPricedItem(database, product, request),
            eventStockNumber: Math.max(
              0,
              initialStock - (product.itemIndex % 12) - eventOrderCountOf(database, product),
            ),
          }));
        return { status: 200, data };
      },
      'PUT /backend/users/review-experience-mark': (request) => {
        const user = requireUser(request);
        // The spread keeps other keys of the record; agreeing again replaces only the time.
        user.permanentMarks.reviewExperienceInfo = {
          ...(user.permanentMarks.reviewExperienceInfo as object | undefined),
          agreedReviewExperience: clock.now().toISOString(),
        };
        return {};
      },
      'PUT /backend/orders/beauty-sample-review-status': (request) => {
        if (!orders.findForUser(requireUser(request), request.body.orderId))
          throw new HttpError(400);
        return {};
      },
      'PUT /backend/orders/record-review-experience': (request) => {
        const order = orders.findForUser(requireUser(request), request.body.orderId);
        // Refuses an unknown order as well as an unpaid one. Repeating the request for a counted
        // order changes nothing.
        if (!order?.payedAt) throw new HttpError(400);
        order.isCounted = true;
        return {};
      },
    },
  };
};
