/*
 * Answers the questions that the app asks before a payment, such as earlier purchases of a
 * product, available discounts and the state of a coupon. Most answers are computed from the
 * user's orders and coupons at the time of the request. The one thing stored here is the time at
 * which the user received the zero-won offer, which a later request compares with the clock.
 */
import type { Database } from '../database/createDatabase';
import { findSeller } from '../seeds/sellerList';
import { type Feature, requireUser } from '../server/Feature';

const dayMs = 24 * 60 * 60 * 1000;

export const checkoutFeature = ({
  accounts,
  clock,
  coupons,
  orders,
  featureFlags,
}: Database): Feature => {
  /** Also finds purchases from deleted accounts, because each person can buy some products only once. */
  const findPreviousPurchases: NonNullable<Feature['rest']>[string] = (request) => {
    const user = requireUser(request);
    const all = [user, ...accounts.findDeletedAccounts(user)].flatMap((each) =>
      orders.forUser(each),
    );
    // Unpaid orders don't count, so an abandoned checkout doesn't use up the user's one purchase.
    const purchases = all.filter(
      ({ payedAt, itemInfo }) => payedAt && itemInfo.itemId === request.query.itemId,
    );
    // A deleted account with the same phone number may be another person's. Details of its orders must stay private.
    return { status: 200, data: purchases.map(({ _id }) => ({ _id })) };
  };
  return {
    rest: {
      'GET /backend/orders/viral-items': findPreviousPurchases,
      'GET /backend/orders/lottery-items': findPreviousPurchases,
      'GET /backend/items/external-support-open': () => ({
        data: featureFlags.toggles.some(({ kakaoPayDiscount }) => kakaoPayDiscount),
      }),
      /** Returns whether the user has never got KakaoPay's discount. */
      'GET /backend/users/check-external-support-unbenefitted': (request) => ({
        data: !orders
          .forUser(requireUser(request))
          .some(({ payedAt, externalPaymentInfo }) => payedAt && externalPaymentInfo),
      }),
      'GET /backend/items/new-year-24-deal-viral-item-ids': () => ({ data: [] }),
      'GET /backend/viralEngines/zero-won-store/team-info': (request) => {
        // A user without the mark gives the text 'undefined', which parses to NaN. The comparison
        // below is then false, so the offer counts as not received. With a mark, it counts as
        // received for less than 24 hours.
        const receivedAt = Date.parse(String(requireUser(request).zeroWonReceivedAt));
        return { status: 200, data: { isReceived: clock.now().getTime() - receivedAt < dayMs } };
      },
      'PUT /backend/viralEngines/zero-won-store/set-zero-won-store-is-received-mark': (request) => {
        requireUser(request).zeroWonReceivedAt = clock.now().toISOString();
        return {};
      },
      'GET /backend/orders/coupon-info': (request) => {
        const data = coupons.findForUser(requireUser(request), request.query.couponId);
        // A used coupon gets the same answer as an unknown one, so the app can't offer it again.
        return data && !data.usedAt ? { status: 200, data } : { status: 404 };
      },
      'GET /backend/orders/policy': ({ query }) => {
        // A seller that isn't found gets a general word for seller, so the policy text stays
        // readable.
        const sellerName = findSeller(query.sellerId)?.displayName ?? '판매자';
        const html = `<p>주문한 상품을 보내기 위해 이름, 연락처, 주소를 ${sellerName}에 제공합니다. 배송이 끝나고 3개월 뒤에 지워집니다.</p>`;
        return { data: { sellerName, html } };
      },
    },
  };
};
