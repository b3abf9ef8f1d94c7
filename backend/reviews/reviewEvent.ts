import { toPricedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import { type Feature, HttpError, requireUser } from '../server/Feature';

const pageSize = 32;

/** Won, of the coupon that a review earns, for those who come from the list of the event. */
export function reviewCouponAmountOf({ itemIndex }: Product): number | undefined {
  return { 19: 5000, 20: 10_000 }[itemIndex % 21];
}

/** How many orders of a product were taken off the stock of its event. */
export const eventOrderCountOf = ({ orders }: Database, { _id }: Product) =>
  orders
    .getLatest(Number.POSITIVE_INFINITY)
    .filter(({ itemInfo, isCounted }) => isCounted && itemInfo.itemId === _id).length;

/** Products whose review earns a coupon, a few pieces of each. */
export function reviewEventFeature(database: Database): Feature {
  return {
    rest: {
      'GET /backend/items/review-event-skus': (request) => {
        const start = Number(request.query.loadedItemsNum ?? 0);
        return {
          data: database.products
            .getOnSale()
            .filter(
              (product) => reviewCouponAmountOf(product) === Number(request.query.couponValue),
            )
            .slice(start, start + pageSize)
            .map((product) => ({
              ...toPricedItem(database, product, request),
              reviewEventStockNumber: Math.max(
                0,
                (product.itemIndex % 11) - eventOrderCountOf(database, product),
              ),
            })),
        };
      },
      /** One piece for each order, however many it holds. */
      'POST /backend/orders/review-event/stock': (request) => {
        const order = database.orders
          .forUser(requireUser(request))
          .find(
            ({ itemInfo, isCounted }) =>
              itemInfo.isReviewEventSKU && itemInfo.itemId === request.body.itemId && !isCounted,
          );
        if (!order) throw new HttpError(400);
        order.isCounted = true;
        return {};
      },
    },
  };
}
