import { toPricedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import { type Feature, HttpError, requireUser } from '../server/Feature';

const pageSize = 32;

/** Returns the coupon's value in won. `undefined` if a review of this product earns no coupon. */
export function reviewCouponAmountOf({ itemIndex }: Product): number | undefined {
  return { 19: 5000, 20: 10_000 }[itemIndex % 21];
}

/** Returns how much of the product's event stock is sold. */
export const eventOrderCountOf = ({ orders }: Database, { _id }: Product) =>
  orders
    .getLatest(Number.POSITIVE_INFINITY)
    .filter(({ itemInfo, isCounted }) => isCounted && itemInfo.itemId === _id).length;

/** Products whose review earns a coupon. */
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
      /** Reduces the event's stock by one, whatever the order's quantity. */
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
