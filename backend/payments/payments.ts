/*
 * Handles orders from the unpaid cart to the paid order, with one route for each way of paying.
 * Unpaid orders are saved with sanitized fields, and a payment then goes through `pay`, which
 * checks the whole cart with `verifyCart`, asks the route's `charge` callback for a refusal, and
 * only then writes to orders, stock, coupons and teams. KakaoPay's page adds shared state:
 * `kakaoPayCarts` keeps the cart under its order indicator and `kakaoPayments` keeps payments that
 * no purchase has used yet. The confirmation route joins the two, so a cart must be stored before
 * its payment can be recorded there.
 */
import type { Order as SentOrder } from '../../src/net/records/Order';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { rewardPurchase } from '../farm/purchaseRewards';
import { toOrderRecord } from '../orders/toOrderRecord';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  requireArray,
  requireStrings,
  requireUser,
} from '../server/Feature';
import type { User } from '../server/User';
import { PurchaseError } from './PurchaseError';
import { refusalReasonByCardEnding } from './refusalReasonByCardEnding';
import { sanitizeOrder } from './sanitizeOrder';
import { verifyCart } from './verifyCart';

export function paymentFeature(database: Database): Feature {
  const { clock, kakaoPayCarts, kakaoPayments, orders, products, teams } = database;

  /** Creates or updates an unpaid order. Users can change only their own orders, and only until they pay. */
  function saveUnpaidOrder(user: User, sent: SentOrder) {
    const { _id } = requireStrings(sent, ['_id']);
    // Looks the id up among the orders of all users, not just this user's. Another user's order is
    // therefore found and left alone, instead of a second order being added with the same id.
    const storedOrder = orders.findById(_id);
    const fields = sanitizeOrder(database, user, sent);
    // An order that is already paid or belongs to someone else is skipped silently; callers get no
    // error.
    if (!storedOrder) orders.add(user, { _id, ...fields });
    else if (storedOrder.userId === user._id && storedOrder.status === 'pre-pay')
      Object.assign(storedOrder, fields);
  }

  const toProcessedOrders = (request: ApiRequest, paidOrders: Order[]) => ({
    ordersListProcessed: paidOrders.map((order) => toOrderRecord(database, order, request)),
  });

  /** `charge` returns the response for a declined payment, otherwise `undefined`. */
  function pay(
    request: ApiRequest,
    paymentInfo: Order['paymentInfo'],
    charge: (amount: number) => object | undefined,
    successFields: object = {},
    discount = 0,
  ) {
    const user = requireUser(request);
    const sent = requireArray<SentOrder>(request.body.ordersList ?? request.body.updatedOrdersList);
    try {
      // Throws before the loop below changes anything, so one bad order stops the whole cart.
      const purchases = verifyCart(database, user, sent);
      let remainingAmount = purchases.reduce((sum, { amount }) => sum + amount, 0);
      // Runs after the cart is verified and before the first write, so a declined payment leaves
      // the orders unpaid and ready for another try.
      const refusal = charge(remainingAmount);
      if (refusal) return { status: 200, data: refusal };
      let remainingDiscount = discount;

      const now = clock.now().toISOString();
      for (const {
        order,
        sent: each,
        product,
        variant,
        quantity,
        coupon,
        team,
        points,
        cashback,
        isEventDeal,
        reviewCouponValue,
        amount,
        verifiedFields,
      } of purchases) {
        // Must run while the order is still `pre-pay`, because `saveUnpaidOrder` ignores other
        // orders. It also has to precede the assignment of `verifiedFields`, which replaces the
        // client's prices and address with the checked ones.
        saveUnpaidOrder(user, each);
        // Splits the payment's discount among the orders in proportion to their prices.
        const discountPart =
          remainingAmount && Math.round((remainingDiscount * amount) / remainingAmount);
        // Taking each order out of both remainders passes rounding differences on to later orders,
        // so the parts add up to the whole discount. For a discount of 100 on three orders of
        // 1000, the parts are 33, then 67 × 1000 / 2000 rounded to 34, then 33.
        remainingAmount -= amount;
        remainingDiscount -= discountPart;
        const externalPaymentInfo = discountPart
          ? { payment: 'kakao-pay', discount: discountPart }
          : undefined;
        // Clears the `teamDealId` that the client sent. It is set again further down, and only for
        // orders that really enter a team.
        Object.assign(order, verifiedFields, {
          payedAt: now,
          paymentInfo,
          promisedCashback: cashback,
          pointPrice: points,
          externalPaymentInfo,
          teamDealId: undefined,
        });
        order.itemInfo = {
          ...order.itemInfo,
          isReviewEventSKU: reviewCouponValue !== undefined,
          reviewEventCouponValue: reviewCouponValue,
        };
        products.recordSale(product, variant, quantity);
        rewardPurchase(database, user, order);
        // `findApplicableCoupon` refuses a coupon that has a `paidOrderId`, so this marks the
        // coupon as spent.
        if (coupon) coupon.paidOrderId = order._id;
        // Event deals take the branch for single purchases and ship at once, without a team.
        if (isEventDeal) order.isTeamDeal = false;
        if (!order.isTeamDeal) {
          orders.changeStatus(order, 'pre-shipping');
          continue;
        }
        orders.changeStatus(order, 'team-gathering');
        // `team` is set only when the user joins an existing team. The user who opens a team is
        // passed to `open`, so `join` is called just for existing teams.
        const orderTeam = team ?? teams.open(product, user);
        order.teamDealId = orderTeam._id;
        if (team) teams.join(team, user);
        // Brand-week orders have no link for friends, so their teams are completed at once.
        if (order.itemInfo.characteristicItem?.isCartOrder)
          while (!teams.isFull(orderTeam)) teams.addSeededBuyer(orderTeam);
      }
      Object.assign(user, { isPayedUser: true, latestPayedAt: now });
      const paidOrders = purchases.map(({ order }) => order);
      return { status: 200, data: { ...successFields, ...toProcessedOrders(request, paidOrders) } };
    } catch (error) {
      // Refusals by the checks become a response with a message for the user. Any other error is
      // passed on unchanged.
      if (error instanceof PurchaseError) return { status: 400, data: { msg: error.message } };
      throw error;
    }
  }

  /**
   * Handles card payments. `successFields` and `toRefusal` differ, because each gateway has its own response format.
   */
  const payByCard =
    (paymentMethodType: string, successFields: object, toRefusal: (code: string) => object) =>
    (request: ApiRequest) => {
      // Falls back to `pid` when the request has no `bid`.
      const { paymentMethodId, bid = request.body.pid } = request.body;
      const card = requireUser(request).cardsInfo.find(
        (each) => each.paymentMethodId === paymentMethodId && each.bid === bid,
      );
      const code = card?.cardLastNumbers ?? '';
      // The refusal is decided here but returned through `charge`, so an invalid cart is reported
      // before a declined card. An unknown card is refused as well, with an empty code.
      const refusal = !card || code in refusalReasonByCardEnding ? toRefusal(code) : undefined;
      // First numbers 5409 and last numbers 4321 give 5409********4321. Without a card the text is
      // meaningless, but the refusal then keeps it from being stored.
      const number = `${card?.cardFirstNumbers}********${code}`;
      const metaData = { data: { CardName: card?.cardName, CardNo: number } };
      return pay(request, { paymentMethodType, metaData }, () => refusal, successFields);
    };

  /** Records a payment from KakaoPay's page. Idempotent: a repeated request returns the paid orders. */
  const payByKakaoPage =
    (paymentIdOf: (result: Record<string, string>) => string) => (request: ApiRequest) => {
      const user = requireUser(request);
      const paymentId = paymentIdOf(request.body.kakaoPayResult ?? {});
      // An empty payment id matches nothing. Card orders hold an object in `metaData`, so they
      // never equal the id string.
      const paidOrders = orders
        .forUser(user)
        .filter(({ paymentInfo }) => paymentId && paymentInfo?.metaData === paymentId);
      if (paidOrders.length) return { status: 200, data: toProcessedOrders(request, paidOrders) };

      const consent = { sid: `local-${user._id}`, paymentMethodId: `kakao-${user._id}` };
      // A payment can be used only once. If the purchase fails, the payment is refunded.
      const payment = kakaoPayments.get(paymentId);
      // Deleted before `pay` runs, so the payment is used up whether or not the purchase succeeds.
      kakaoPayments.delete(paymentId);
      const result = pay(
        request,
        { paymentMethodType: 'kakao-pay', metaData: paymentId },
        (amount) => {
          // The paid amount must equal the full cart price; the discount is passed separately and
          // isn't subtracted here. A missing payment counts as 0, so a cart with a positive price
          // is refused.
          if (amount === (payment?.amount ?? 0)) return undefined;
          // No payment id: the user canceled on KakaoPay's page. The app then shows its own message.
          return paymentId ? { msg: '카카오페이에서 결제된 금액이 주문과 달라요.' } : {};
        },
        { ...consent, payment_method_type: 'MONEY', data: { ResultCode: '0000' } },
        payment?.discount,
      );
      // Only the success fields contain `sid`, so its presence tells a completed purchase from a
      // refusal. The saved consent is what `kaopay-requests` compares later.
      if (result.data && 'sid' in result.data) user.kakaoPayInfo = consent;
      else if (payment) {
        const { msg } = result.data as { msg: string };
        return { ...result, data: { msg: `${msg} 결제된 금액은 바로 취소돼요.` } };
      }
      return result;
    };

  const payByNicePayPage = payByKakaoPage(({ tid = '' }) => tid);

  /** Records KakaoPay payments even if the app was closed before receiving the result. */
  function recordKakaoPayPayments(request: ApiRequest) {
    // Loops over a snapshot, because `payByNicePayPage` deletes entries from `kakaoPayments` on
    // the way.
    for (const [tid, { merchantUid = '' }] of [...kakaoPayments]) {
      const cart = kakaoPayCarts.get(merchantUid);
      if (cart?.userId !== requireUser(request)._id) continue;
      // Rebuilds the request that the app would have sent from the page. The response is dropped,
      // so a failed purchase shows up only as orders that remain unpaid.
      payByNicePayPage({
        ...request,
        body: { updatedOrdersList: cart.orders, kakaoPayResult: { tid } },
      });
    }
  }

  const isPaid = (user: User) => (orderId: string) =>
    Boolean(orders.findForUser(user, orderId)?.payedAt);

  return {
    rest: {
      'POST /backend/orders/multiple': (request) => {
        const user = requireUser(request);
        const sent = requireArray<SentOrder>(request.body.newOrdersList);
        for (const order of sent) saveUnpaidOrder(user, order);
        // Orders that don't belong to the user yield an empty list, which `flatMap` drops from the
        // response.
        const toStoredRecord = ({ _id }: SentOrder) => {
          const order = orders.findForUser(user, _id);
          return order ? toOrderRecord(database, order, request) : [];
        };
        return { status: 2000, data: sent.flatMap(toStoredRecord) };
      },
      'PUT /backend/orders/options-info/multiple': (request) => {
        const user = requireUser(request);
        const sent = requireArray<SentOrder>(request.body.updatedOrdersList);
        // Skips deleted orders, because `saveUnpaidOrder` would create them again.
        for (const order of sent)
          if (orders.findForUser(user, order._id)) saveUnpaidOrder(user, order);
        // The whole cart is stored under the indicator of its first order, and
        // `recordKakaoPayPayments` finds it by a payment's `merchantUid`.
        const name = sent[0]?.orderIndicator;
        // Users can replace only their own carts.
        const { userId = user._id } = kakaoPayCarts.get(name ?? '') ?? {};
        if (name && userId === user._id) kakaoPayCarts.set(name, { userId, orders: sent });
        return {};
      },
      'POST /backend/orders/validate-order': (request) => {
        try {
          // Makes the same checks as a payment, without the writes that follow in `pay`.
          verifyCart(database, requireUser(request), requireArray(request.body.ordersList));
          return { success: true };
        } catch (error) {
          if (error instanceof PurchaseError)
            throw new HttpError(400, { success: false, msg: error.message });
          throw error;
        }
      },
      'POST /backend/orders/pre-payed-orders/confirmations/new': (request) => {
        // Must come before the check below, so that payments whose result never reached the app
        // already count.
        recordKakaoPayPayments(request);
        const isAnyPaid = requireArray<string>(request.body.orderIds).some(
          isPaid(requireUser(request)),
        );
        return isAnyPaid ? { status: 200, data: true } : { status: 404 };
      },
      'POST /backend/orders/team-deals/info-request': (request) => ({
        data: requireArray<{ orderId: string; teamDealId: string }>(request.body.teamDealsInfo).map(
          ({ orderId, teamDealId }) => {
            // An unknown team is reported as not completed, with the current time as `deletedAt`.
            const team = teams.findById(String(teamDealId));
            return {
              orderId,
              teamCompleted: team ? teams.isFull(team) || teams.hasEnded(team) : false,
              deletedAt: team ? undefined : clock.now().toISOString(),
            };
          },
        ),
      }),

      'POST /backend/orders/nicepay-requests': payByCard(
        'nice-pay',
        { data: { ResultCode: '3001' } },
        (ResultCode) => ({ data: { ResultCode } }),
      ),
      'POST /backend/orders/tosspay-requests': payByCard(
        'toss-pay',
        { data: { status: 'DONE' } },
        () => ({ data: { status: 'ABORTED' } }),
      ),
      'POST /backend/orders/payple/billing': payByCard(
        'payple',
        { PCD_PAY_RST: 'success' },
        () => ({
          PCD_PAY_RST: 'error',
        }),
      ),
      'POST /backend/orders/kakaopay-requests': (request) => {
        const { kakaoPayInfo } = requireUser(request);
        // Pays without KakaoPay's page. The `sid` must match the consent saved by an earlier page
        // payment; otherwise the empty refusal is returned.
        return pay(
          request,
          { paymentMethodType: 'kakao-pay' },
          () => (kakaoPayInfo && kakaoPayInfo.sid === request.body.sid ? undefined : {}),
          { approved_at: clock.now().toISOString() },
        );
      },
      'POST /backend/orders/imp/kakao': payByKakaoPage(({ impUid = '' }) => impUid),
      'POST /backend/orders/nicepay/kakao': payByNicePayPage,
    },
  };
}
