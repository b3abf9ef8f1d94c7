/*
 * Keeps the outcome of product lotteries and compensates buyers who didn't win. A simulation first
 * stores a result for a product; only then can an order for it earn a coupon, whose id is noted on
 * the order. Tagging comes last, because it finds the coupon through that id.
 */
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { type Feature, HttpError, requireUser } from '../server/Feature';

/** Lotteries among the buyers of a product. */
export const lotteryFeature = ({ coupons, lotteryResults, orders }: Database): Feature => ({
  simulations: {
    // The product's id becomes the key and is left out of the stored result. Drawing again for the
    // same product replaces the earlier result.
    draw: ({ itemId, ...result }: { itemId: string }) => {
      lotteryResults.set(itemId, result);
    },
  },
  rest: {
    'GET /backend/orders/lottery-results': ({ query }) => {
      const data = lotteryResults.get(query.itemId ?? '');
      return data ? { status: 200, data } : { status: 404 };
    },
    /** Grants a coupon for an order that hasn't won the product, once for each order. */
    'POST /backend/users/coupons': (request) => {
      const user = requireUser(request);
      // Takes one order at a time, so a user with two lost orders needs two requests for two
      // coupons.
      const lostOrder = orders
        .forUser(user)
        .find(
          ({ payedAt, itemInfo, lotteryResult, lotteryCouponId }) =>
            payedAt &&
            lotteryResults.has(String(itemInfo.itemId)) &&
            !lotteryResult &&
            !lotteryCouponId,
        );
      if (!lostOrder) throw new HttpError(400);
      const { _id } = coupons.grant(user, 24, {
        couponInfo: {
          couponTitle: '주미보 특별 쿠폰',
          discountType: 'amount',
          value: 1000,
          origin: 'special',
        },
      });
      // This mark keeps the order from matching again. Without it, each request would grant
      // another coupon for the same order.
      lostOrder.lotteryCouponId = _id;
      return { data: { couponId: _id } };
    },
    'PUT /backend/orders/tag-coupon': (request) => {
      const user = requireUser(request);
      const order = orders.findForUser(user, request.body.orderId);
      // The order may be missing here, which leaves the coupon id undefined. The check below
      // covers both lookups, so nothing is written unless both succeed.
      const coupon = coupons.findForUser(user, order?.lotteryCouponId);
      if (!order || !coupon) throw new HttpError(404);
      order.receivedCouponInfo = coupon as Order['receivedCouponInfo'];
      return {};
    },
  },
});
