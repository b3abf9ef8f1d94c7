import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { type Feature, HttpError, requireUser } from '../server/Backend';

/** Draws among the teams that bought a product. A test or a person holds them. */
export const lottery = ({ coupons, draws, orders }: Database): Feature => ({
  acts: {
    draw: ({ itemId, ...result }: { itemId: string }) => {
      draws.set(itemId, result);
    },
  },
  rest: {
    'GET /backend/orders/lottery-results': ({ query }) => {
      const data = draws.get(query.itemId ?? '');
      return data ? { status: 200, data } : { status: 404 };
    },
    /** Whoever missed the product gets one coupon for each draw, whatever the application asks for. */
    'POST /backend/users/coupons': (call) => {
      const user = requireUser(call);
      const missed = orders
        .of(user)
        .find(
          ({ payedAt, itemInfo, lotteryResult, lotteryCouponId }) =>
            payedAt && draws.has(String(itemInfo.itemId)) && !lotteryResult && !lotteryCouponId,
        );
      if (!missed) throw new HttpError(400);
      const { _id } = coupons.give(user, 24, {
        couponInfo: {
          couponTitle: '주미보 특별 쿠폰',
          discountType: 'amount',
          value: 1000,
          origin: 'special',
        },
      });
      missed.lotteryCouponId = _id;
      return { data: { couponId: _id } };
    },
    'PUT /backend/orders/tag-coupon': (call) => {
      const user = requireUser(call);
      const order = orders.mine(user, call.body.orderId);
      const coupon = coupons.mine(user, order?.lotteryCouponId);
      if (!order || !coupon) throw new HttpError(404);
      order.receivedCouponInfo = coupon as Order['receivedCouponInfo'];
      return {};
    },
  },
});
