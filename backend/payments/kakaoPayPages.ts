/*
 * Imitates a KakaoPay payment from the request to the result. The app first gets the URL of a page
 * that shows the price, and the page's form leads to the approval, which stores the charge and
 * redirects to the result with its id. The charge is kept in kakaoPayments under that id, so it
 * can be compared with the order afterwards. Cancelling goes straight to the result page and
 * stores nothing.
 */
import { applyRate } from '../../src/text/applyRate';
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import { won } from '../../src/text/won';
import type { Database } from '../database/createDatabase';
import { createHtmlResponse, escapeHtml } from '../pages/createHtmlResponse';
import type { Feature } from '../server/Feature';
import { newId } from '../server/newId';

/** KakaoPay pays for this discount. The shop still gets the full amount. */
const getDiscount = (amount: number, channel = '') =>
  channel.startsWith('kakaopay.') ? Math.min(applyRate(amount, 0.06), 1000) : 0;

/**
 * Query values are text, so the amount is converted first. With a channel that starts with
 * 'kakaopay.', 20,000 won would give 1,200 at 6%, but the limit makes it 1,000.
 */
const toCharge = ({ amount, pg, merchant_uid: merchantUid }: Record<string, string>) => ({
  amount: Number(amount),
  discount: getDiscount(Number(amount), pg),
  merchantUid,
});

/**
 * An Android intent link, which opens the app with the given package name.
 */
const kakaoTalkLink = 'intent://kakaopay/pg#Intent;scheme=kakaotalk;package=com.kakao.talk;end';

/** Simulates KakaoPay's payment page. The app reads the result from the last URL. */
export const kakaoPayPageFeature = ({ kakaoPayments }: Database): Feature => ({
  rest: {
    'GET /backend/orders/nicepay-kakaopay': ({ query, origin }) => {
      const { amount = '', merchant_uid = '', name = '', pg = '' } = query;
      // The empty defaults matter, because URLSearchParams would write a missing value as the text
      // 'undefined'.
      const request = new URLSearchParams({ amount, merchant_uid, name, pg });
      return { data: `${origin}/kakaopay/page?${request}` };
    },
    'GET /kakaopay/page': ({ query }) => {
      // Both values are numbers here, so they go into the HTML without escaping, unlike the texts
      // from the query.
      const { amount, discount } = toCharge(query);
      return createHtmlResponse(
        '카카오페이 (시험)',
        `<h1>카카오페이</h1>
<p>시험 결제예요. 실제로 돈이 나가지 않아요.</p>
<p>${escapeHtml(query.name)}</p>
${discount ? `<p>주문 금액 ${won(amount)}<br>카카오페이 할인 -${won(discount)}</p>` : ''}
<p><b>${won(amount - discount)}</b></p>
<form action="/kakaopay/approve"><input type="hidden" name="amount" value="${amount}">
<input type="hidden" name="pg" value="${escapeHtml(query.pg)}">
<input type="hidden" name="merchant_uid" value="${escapeHtml(query.merchant_uid)}">
<button class="main">결제하기</button>
<p></p><button formaction="/payment/result" name="resultCode" value="cancel">취소</button></form>
<p><a href="${kakaoTalkLink}">카카오톡에서 결제하기</a></p>`,
      );
    },
    'GET /kakaopay/approve': ({ query, origin }) => {
      const tid = newId();
      // Stored before the page redirects, so the charge exists when the app reads the tid from the
      // result URL. The discount is computed again from the amount and channel that the form
      // passes on.
      kakaoPayments.set(tid, toCharge(query));
      const result = `${origin}/payment/result?resultCode=0000&tid=${tid}`;
      return createHtmlResponse(
        '카카오페이 (시험)',
        `<script>location.replace(${toScriptLiteral(result)})</script>`,
      );
    },
    'GET /payment/result': () =>
      createHtmlResponse('결제 결과', '<p>결제 결과를 확인하고 있어요.</p>'),
    /** Lets tests pay without KakaoPay's page. */
    'POST /kakaopay/payments': ({ body }) => {
      const imp_uid = newId();
      kakaoPayments.set(imp_uid, toCharge(body));
      return { status: 200, data: { imp_uid } };
    },
  },
});
