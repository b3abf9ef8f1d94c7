import type { Order as SentOrder } from '../../src/net/records/Order';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { rewardPurchase } from '../farm/purchaseRewards';
import { toOrderRecord } from '../orders/toOrderRecord';
import {
  type Call,
  type Feature,
  HttpError,
  requireArray,
  requireStrings,
  requireUser,
} from '../server/Backend';
import type { User } from '../server/User';
import { cardRefusals } from './cardRefusals';
import { sanitizeOrder } from './sanitizeOrder';
import { verifyCart } from './verifyCart';
import { PurchaseError } from './verifyOrder';

/** From the registered cart to paid orders. */
export function payments(books: Database): Feature {
  const { clock, kakaoPayCarts, kakaoPayments, orders, products, teams } = books;

  /** Until it is paid, the buyer may change what an order is for. Nobody writes into another's. */
  function keepUnpaid(user: User, sent: SentOrder) {
    const { _id } = requireStrings(sent, ['_id']);
    const known = orders.with(_id);
    const wanted = sanitizeOrder(books, user, sent);
    if (!known) orders.add(user, { _id, ...wanted });
    else if (known.userId === user._id && known.status === 'pre-pay') Object.assign(known, wanted);
  }

  const processed = (call: Call, paid: Order[]) => ({
    ordersListProcessed: paid.map((order) => toOrderRecord(books, order, call)),
  });

  /**
   * Takes each order once, at the price of the books. `charge` asks for the money and gives the refusal, if it was
   * refused; nothing has changed then.
   */
  function pay(
    call: Call,
    paymentInfo: Order['paymentInfo'],
    charge: (amount: number) => object | undefined,
    accepted: object = {},
    discount = 0,
  ) {
    const user = requireUser(call);
    const sent = requireArray<SentOrder>(call.body.ordersList ?? call.body.updatedOrdersList);
    try {
      const purchases = verifyCart(books, user, sent);
      let left = purchases.reduce((sum, { amount }) => sum + amount, 0);
      const refusal = charge(left);
      if (refusal) return { status: 200, data: refusal };
      let discountLeft = discount;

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
        reviewCoupon,
        amount,
        facts,
      } of purchases) {
        keepUnpaid(user, each);
        // Each order bears its part of what came off the whole payment.
        const part = left && Math.round((discountLeft * amount) / left);
        left -= amount;
        discountLeft -= part;
        const externalPaymentInfo = part ? { payment: 'kakao-pay', discount: part } : undefined;
        Object.assign(order, facts, {
          payedAt: now,
          paymentInfo,
          promisedCashback: cashback,
          pointPrice: points,
          externalPaymentInfo,
          teamDealId: undefined,
        });
        order.itemInfo = {
          ...order.itemInfo,
          isReviewEventSKU: reviewCoupon !== undefined,
          reviewEventCouponValue: reviewCoupon,
        };
        products.sell(product, variant, quantity);
        rewardPurchase(books, user, order);
        if (coupon) coupon.paidOrderId = order._id;
        if (isEventDeal) order.isTeamDeal = false;
        if (!order.isTeamDeal) {
          orders.move(order, 'pre-shipping');
          continue;
        }
        orders.move(order, 'team-gathering');
        order.teamDealId = (team ?? teams.open(product, user))._id;
        if (team) teams.join(team, user);
      }
      Object.assign(user, { isPayedUser: true, latestPayedAt: now });
      const paid = purchases.map(({ order }) => order);
      return { status: 200, data: { ...accepted, ...processed(call, paid) } };
    } catch (fault) {
      if (fault instanceof PurchaseError) return { status: 400, data: { msg: fault.message } };
      throw fault;
    }
  }

  /** With a card that the buyer has stored. Each gateway has words of its own for yes and no. */
  const byCard =
    (paymentMethodType: string, accepted: object, refused: (code: string) => object) =>
    (call: Call) => {
      const { paymentMethodId, bid = call.body.pid } = call.body;
      const card = requireUser(call).cardsInfo.find(
        (each) => each.paymentMethodId === paymentMethodId && each.bid === bid,
      );
      const code = card?.cardLastNumbers ?? '';
      const refusal = !card || code in cardRefusals ? refused(code) : undefined;
      const number = `${card?.cardFirstNumbers}********${code}`;
      const metaData = { data: { CardName: card?.cardName, CardNo: number } };
      return pay(call, { paymentMethodType, metaData }, () => refusal, accepted);
    };

  /**
   * At KakaoPay's own page, which has the money already. Told again, nobody is charged again. The buyer's consent
   * stays behind, so that the next payment needs no page.
   */
  const byKakaoPage = (paymentIdOf: (result: Record<string, string>) => string) => (call: Call) => {
    const user = requireUser(call);
    const paymentId = paymentIdOf(call.body.kakaoPayResult ?? {});
    const paid = orders
      .of(user)
      .filter(({ paymentInfo }) => paymentId && paymentInfo?.metaData === paymentId);
    if (paid.length) return { status: 200, data: processed(call, paid) };

    const consent = { sid: `local-${user._id}`, paymentMethodId: `kakao-${user._id}` };
    // From here on it has paid for these orders, or goes back at once.
    const charged = kakaoPayments.get(paymentId);
    kakaoPayments.delete(paymentId);
    const answer = pay(
      call,
      { paymentMethodType: 'kakao-pay', metaData: paymentId },
      (amount) => {
        if (amount === (charged?.amount ?? 0)) return undefined;
        // Without a payment the buyer has given up there.
        return paymentId ? { msg: '카카오페이에서 결제된 금액이 주문과 달라요.' } : {};
      },
      { ...consent, payment_method_type: 'MONEY', data: { ResultCode: '0000' } },
      charged?.discount,
    );
    if (answer.data && 'sid' in answer.data) user.kakaoPayInfo = consent;
    else if (charged) {
      const { msg } = answer.data as { msg: string };
      return { ...answer, data: { msg: `${msg} 결제된 금액은 바로 취소돼요.` } };
    }
    return answer;
  };

  const byNicePayPage = byKakaoPage(({ tid = '' }) => tid);

  /** KakaoPay has told the shop by itself what it has charged: the phone may have closed before the page's result. */
  function hearFromKakaoPay(call: Call) {
    for (const [tid, { merchantUid = '' }] of [...kakaoPayments]) {
      const cart = kakaoPayCarts.get(merchantUid);
      if (cart?.userId !== requireUser(call)._id) continue;
      byNicePayPage({
        ...call,
        body: { updatedOrdersList: cart.orders, kakaoPayResult: { tid } },
      });
    }
  }

  const isPaid = (user: User) => (orderId: string) => Boolean(orders.mine(user, orderId)?.payedAt);

  return {
    rest: {
      'POST /backend/orders/multiple': (call) => {
        const user = requireUser(call);
        const sent = requireArray<SentOrder>(call.body.newOrdersList);
        for (const order of sent) keepUnpaid(user, order);
        const registered = ({ _id }: SentOrder) => {
          const order = orders.mine(user, _id);
          return order ? toOrderRecord(books, order, call) : [];
        };
        return { status: 2000, data: sent.flatMap(registered) };
      },
      'PUT /backend/orders/options-info/multiple': (call) => {
        const user = requireUser(call);
        const sent = requireArray<SentOrder>(call.body.updatedOrdersList);
        // What was given up, or bought with another phone, doesn't come back so.
        for (const order of sent) if (orders.mine(user, order._id)) keepUnpaid(user, order);
        const name = sent[0]?.orderIndicator;
        // It stands in the address of KakaoPay's page, which others may see.
        const { userId = user._id } = kakaoPayCarts.get(name ?? '') ?? {};
        if (name && userId === user._id) kakaoPayCarts.set(name, { userId, orders: sent });
        return {};
      },
      'POST /backend/orders/validate-order': (call) => {
        try {
          verifyCart(books, requireUser(call), requireArray(call.body.ordersList));
          return { success: true };
        } catch (fault) {
          if (fault instanceof PurchaseError)
            throw new HttpError(400, { success: false, msg: fault.message });
          throw fault;
        }
      },
      'POST /backend/orders/pre-payed-orders/confirmations/new': (call) => {
        hearFromKakaoPay(call);
        const arePaid = requireArray<string>(call.body.orderIds).some(isPaid(requireUser(call)));
        return arePaid ? { status: 200, data: true } : { status: 404 };
      },
      'POST /backend/orders/team-deals/info-request': (call) => ({
        data: requireArray<{ orderId: string; teamDealId: string }>(call.body.teamDealsInfo).map(
          ({ orderId, teamDealId }) => {
            const team = teams.with(String(teamDealId));
            return {
              orderId,
              teamCompleted: team ? teams.isComplete(team) || teams.hasEnded(team) : false,
              deletedAt: team ? undefined : clock.now().toISOString(),
            };
          },
        ),
      }),

      'POST /backend/orders/nicepay-requests': byCard(
        'nice-pay',
        { data: { ResultCode: '3001' } },
        (ResultCode) => ({ data: { ResultCode } }),
      ),
      'POST /backend/orders/tosspay-requests': byCard(
        'toss-pay',
        { data: { status: 'DONE' } },
        () => ({ data: { status: 'ABORTED' } }),
      ),
      'POST /backend/orders/payple/billing': byCard('payple', { PCD_PAY_RST: 'success' }, () => ({
        PCD_PAY_RST: 'error',
      })),
      'POST /backend/orders/kakaopay-requests': (call) => {
        const { kakaoPayInfo } = requireUser(call);
        return pay(
          call,
          { paymentMethodType: 'kakao-pay' },
          () => (kakaoPayInfo && kakaoPayInfo.sid === call.body.sid ? undefined : {}),
          { approved_at: clock.now().toISOString() },
        );
      },
      'POST /backend/orders/imp/kakao': byKakaoPage(({ impUid = '' }) => impUid),
      'POST /backend/orders/nicepay/kakao': byNicePayPage,
    },
  };
}
