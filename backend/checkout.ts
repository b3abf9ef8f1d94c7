import type { Books } from './books/createBooks';
import { hostedPage } from './hostedPage';
import { sellerWith } from './seeds/sellerList';
import { type Feature, userOf } from './server/Backend';
import { newId } from './server/newId';

const oneDay = 24 * 60 * 60 * 1000;

/** What checkout asks before it takes money. */
export const checkout = ({
  accounts,
  clock,
  coupons,
  kakaoPayments,
  orders,
  switches,
}: Books): Feature => {
  /** Products that one person may have once: also in accounts that they have left. */
  const boughtBefore: NonNullable<Feature['rest']>[string] = (call) => {
    const user = userOf(call);
    const all = [user, ...accounts.earlierAccountsOf(user)].flatMap((each) => orders.of(each));
    const data = all.filter(
      ({ payedAt, itemInfo }) => payedAt && itemInfo.itemId === call.query.itemId,
    );
    return { status: 200, data };
  };
  const promotion = () => ({
    status: 200,
    data: switches.toggles.some(({ kakaoPayDiscount }) => kakaoPayDiscount),
  });

  return {
    rest: {
      'GET /backend/orders/viral-items': boughtBefore,
      'GET /backend/orders/lottery-items': boughtBefore,
      'GET /backend/items/external-support-open': promotion,
      'GET /backend/users/check-external-support-unbenefitted': promotion,
      'GET /backend/items/new-year-24-deal-viral-item-ids': () => ({ status: 200, data: [] }),
      /** Its products are for everybody once a day. */
      'GET /backend/viralEngines/zero-won-store/team-info': (call) => {
        const receivedAt = Date.parse(String(userOf(call).zeroWonReceivedAt));
        return { status: 200, data: { isReceived: clock.now().getTime() - receivedAt < oneDay } };
      },
      'PUT /backend/viralEngines/zero-won-store/set-zero-won-store-is-received-mark': (call) => {
        userOf(call).zeroWonReceivedAt = clock.now().toISOString();
        return { status: 200 };
      },
      'PUT /backend/users/envelope-missions': () => ({ status: 200 }),
      'GET /backend/orders/coupon-info': (call) => {
        const data = coupons
          .of(userOf(call))
          .find(({ _id, usedAt }) => _id === call.query.couponId && !usedAt);
        return data ? { status: 200, data } : { status: 404 };
      },
      'GET /backend/orders/policy': ({ query }) => {
        const sellerName = sellerWith(query.sellerId)?.displayName ?? '판매자';
        const html = `<p>주문한 상품을 보내기 위해 이름, 연락처, 주소를 ${sellerName}에 제공합니다. 배송이 끝나고 3개월 뒤에 지워집니다.</p>`;
        return { status: 200, data: { sellerName, html } };
      },

      /** The page on which KakaoPay would charge the buyer. The application takes the result from the last address. */
      'GET /backend/orders/nicepay-kakaopay': ({ query, origin }) => ({
        status: 200,
        data: `${origin}/kakaopay/page?${new URLSearchParams({ amount: query.amount ?? '', name: query.name ?? '' })}`,
      }),
      'GET /kakaopay/page': ({ query }) =>
        hostedPage(
          '카카오페이 (시험)',
          `<h1>카카오페이</h1>
<p>시험 결제예요. 실제로 돈이 나가지 않아요.</p>
<p><b>${Number(query.amount).toLocaleString('ko-KR')}원</b></p>
<form action="/kakaopay/approve"><input type="hidden" name="amount" value="${Number(query.amount)}">
<button>결제하기</button> <button formaction="/payment/result" name="resultCode" value="cancel">취소</button></form>`,
        ),
      'GET /kakaopay/approve': ({ query, origin }) => {
        const tid = newId();
        kakaoPayments.set(tid, Number(query.amount));
        return hostedPage(
          '카카오페이 (시험)',
          `<script>location.replace(${JSON.stringify(`${origin}/payment/result?resultCode=0000&tid=${tid}`)})</script>`,
        );
      },
      'GET /payment/result': () => hostedPage('결제 결과', '<p>결제 결과를 확인하고 있어요.</p>'),
      /** The same for the payment component, which gives its result by itself. */
      'POST /kakaopay/payments': ({ body }) => {
        const imp_uid = newId();
        kakaoPayments.set(imp_uid, Number(body.amount));
        return { status: 200, data: { imp_uid } };
      },
    },
  };
};
