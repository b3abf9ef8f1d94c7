import type { Books } from '../books/createBooks';
import { pricedItem } from '../catalogue/itemRecords';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Backend';

const pageSize = 32;

/** Won, of the coupon that a review earns, for those who come from the list of the event. */
export function reviewCouponOf({ itemIndex }: Product): number | undefined {
  return { 19: 5000, 20: 10_000 }[itemIndex % 21];
}

/** Products whose review earns a coupon, a few pieces of each. */
export function reviewEvent(books: Books): Feature {
  const soldIn = ({ _id }: Product) =>
    books.orders
      .latest(Number.POSITIVE_INFINITY)
      .filter(
        ({ payedAt, itemInfo }) => payedAt && itemInfo.isReviewEventSKU && itemInfo.itemId === _id,
      ).length;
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
              reviewEventStockNumber: Math.max(0, (product.itemIndex % 11) - soldIn(product)),
            })),
        };
      },
      // The payment has counted it.
      'POST /backend/orders/review-event/stock': () => ({}),
    },
  };
}
