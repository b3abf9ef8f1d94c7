import type { Books } from '../books/createBooks';
import type { Order } from '../books/OrderBook';
import { type Feature, Refusal, userOf } from '../server/Backend';

/** Draws among the teams that bought a product. A test or a person holds them. */
export const lottery = ({ coupons, draws, orders }: Books): Feature => ({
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
      const user = userOf(call);
      const missed = orders
        .of(user)
        .find(
          ({ payedAt, itemInfo, lotteryResult, lotteryCouponId }) =>
            payedAt && draws.has(String(itemInfo.itemId)) && !lotteryResult && !lotteryCouponId,
        );
      if (!missed) throw new Refusal(400);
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
      const user = userOf(call);
      const order = orders.mine(user, call.body.orderId);
      const coupon = coupons.mine(user, order?.lotteryCouponId);
      if (!order || !coupon) throw new Refusal(404);
      order.receivedCouponInfo = coupon as Order['receivedCouponInfo'];
      return {};
    },
  },
});
