/*
 * Serves what the app asks for once an order is paid: whether it was the user's first, which
 * sellers thank buyers with a coupon, and the coupon itself. A seller's generosity is derived from
 * its id, so the seller info and the coupon request agree without stored settings. Marks on the
 * order and on the user record what has already happened. Requests that are just bookkeeping are
 * accepted without any effect.
 */
import type { Database } from '../database/createDatabase';
import { acceptReports } from '../people/logSink';
import { findSeller } from '../seeds/sellerList';
import { type Feature, requireUser } from '../server/Feature';
import { newId } from '../server/newId';

/**
 * Reads the last two characters of the id as a hexadecimal number. An id that ends in 'ff' gives
 * 255, which is divisible by 3, so this seller gives coupons; '10' gives 16, so that one doesn't.
 */
const givesThanksCoupon = (sellerId: string) => Number.parseInt(sellerId.slice(-2), 16) % 3 === 0;
const repurchaseCouponAmount = 1000;

export const repurchaseCouponFieldsOf = ({ _id }: { _id: string }) => ({
  didAgreeIssuingCoupon: givesThanksCoupon(_id),
  repurchaseCouponAmount,
});

/** This backend accepts these requests and ignores them. */
const bookkeepingPaths = [
  'POST /backend/orders/team-deals/link-discounts',
  'POST /backend/orders/share-links',
  'POST /backend/users/meet-ups/items',
  'PUT /backend/users/update-reward-share-link/received',
  'PUT /backend/orders/viral-engine-info',
  'PUT /backend/orders/record-sample-experience',
  'PUT /backend/orders/beauty-item-purchase-count',
  'PUT /backend/orders/sample-experience-cancel',
  'PUT /backend/orders/beauty-item-purchase-cancel',
  'PUT /backend/orders/withdraw-cancel-sample-experience',
  'PUT /backend/orders/withdraw-cancel-beauty-item',
  'PUT /backend/orders/overproduced/stock',
  'PUT /backend/items/update-deal-options-info-stock-number',
  'POST /backend/shorts/purchase-reward',
];

export const afterPaymentFeature = ({ coupons, orders }: Database): Feature => ({
  rest: {
    ...acceptReports(bookkeepingPaths),
    'GET /backend/orders/check-first-Payed': (request) => {
      const user = requireUser(request);
      const order = orders.findForUser(user, request.query.orderId ?? '');
      // The strict comparison leaves out the order itself. If the order is unknown or unpaid, any
      // paid order of the user counts as an earlier one.
      const earlierOrders = orders
        .forUser(user)
        .filter(({ payedAt }) => payedAt && (!order?.payedAt || payedAt < order.payedAt));
      return { status: 200, data: earlierOrders.length > 0 };
    },
    'GET /backend/sellers/info': ({ query }) => {
      const seller = findSeller(query.sellerId);
      if (!seller) return { status: 404 };
      const { _id } = seller;
      return { status: 200, data: { _id, permanentMarks: repurchaseCouponFieldsOf(seller) } };
    },
    'POST /backend/users/coupons/repurchase-coupon-by-seller': (request) => {
      const user = requireUser(request);
      const order = orders.findForUser(user, request.body.orderId);
      const sellerId = String(order?.itemInfo.sellerId);
      const isActive = order?.payedAt && !/^(cancel|refund)/.test(order.status);
      // The mark on the order limits it to one coupon, however often the request is repeated.
      if (!isActive || order.permanentMarks?.bySellerCouponId || !givesThanksCoupon(sellerId))
        return { status: 400 };
      const coupon = coupons.grant(user, 30 * 24, {
        couponInfo: {
          couponTitle: '재구매 감사 쿠폰',
          discountType: 'amount',
          value: repurchaseCouponAmount,
          minOrderPrice: 5000,
          origin: 'seller',
        },
        condition: { type: 'bySeller', sellerId },
      });
      // Must follow the grant, because it stores the new coupon's id. The spread keeps the order's
      // other marks.
      order.permanentMarks = { ...order.permanentMarks, bySellerCouponId: coupon._id };
      return { status: 2000, data: coupon };
    },
    'POST /backend/users/feed-no-images': () => ({ status: 200, data: { feedId: newId() } }),
    'POST /backend/users/log-payed-user': (request) => {
      requireUser(request).isPayedUser = true;
      return {};
    },
    'PUT /backend/users/event-didparticipated': (request) => {
      const user = requireUser(request);
      user.permanentMarks = { ...user.permanentMarks, didParticipateNewEvent: true };
      return {};
    },
  },
});
