import type { Database } from '../books/createDatabase';
import { pricedItem } from '../catalogue/itemRecords';
import type { Product } from '../seeds/Product';
import { type Feature, HttpError, requireUser } from '../server/Backend';

const pageSize = 32;

/** Won, of the coupon that a review earns, for those who come from the list of the event. */
export function reviewCouponOf({ itemIndex }: Product): number | undefined {
  return { 19: 5000, 20: 10_000 }[itemIndex % 21];
}

/** How many orders of a product were taken off the stock of its event. */
export const eventOrderCountOf = ({ orders }: Database, { _id }: Product) =>
  orders
    .latest(Number.POSITIVE_INFINITY)
    .filter(({ itemInfo, isCounted }) => isCounted && itemInfo.itemId === _id).length;

/** Products whose review earns a coupon, a few pieces of each. */
export function reviewEvent(books: Database): Feature {
  return {
    rest: {
      'GET /backend/items/review-event-skus': (call) => {
        const start = Number(call.query.loadedItemsNum ?? 0);
        return {
          data: books.products
            .onSale()
            .filter((product) => reviewCouponOf(product) === Number(call.query.couponValue))
            .slice(start, start + pageSize)
            .map((product) => ({
              ...pricedItem(books, product, call),
              reviewEventStockNumber: Math.max(
                0,
                (product.itemIndex % 11) - eventOrderCountOf(books, product),
              ),
            })),
        };
      },
      /** One piece for each order, however many it holds. */
      'POST /backend/orders/review-event/stock': (call) => {
        const order = books.orders
          .of(requireUser(call))
          .find(
            ({ itemInfo, isCounted }) =>
              itemInfo.isReviewEventSKU && itemInfo.itemId === call.body.itemId && !isCounted,
          );
        if (!order) throw new HttpError(400);
        order.isCounted = true;
        return {};
      },
    },
  };
}
