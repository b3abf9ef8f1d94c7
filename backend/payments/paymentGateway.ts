/*
 * Plays the part of a payment gateway in the browser, with pages for paying and for identity
 * verification. The script opens a page with the request in its query, the page's form passes
 * those fields on to an end route, and that route stores the outcome under a new id before it
 * redirects to the app. The id in the redirect is the link between the app's next request and the
 * stored record. Cancelling redirects as well, but stores nothing.
 */
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import { won } from '../../src/text/won';
import type { Database } from '../database/createDatabase';
import { createHtmlResponse, escapeHtml } from '../pages/createHtmlResponse';
import { type Feature, HttpError, RawResponse } from '../server/Feature';
import { newId } from '../server/newId';

/**
 * The fields of custom_data are copied to the top level, because URLSearchParams would turn a
 * nested object into the text '[object Object]'. This is how they reach the end route.
 */
const gatewayScript = `window.IMP = {
  init() {},
  request_pay: (request) => IMP.open('pay', { ...request, ...request.custom_data }),
  certification: (request) => IMP.open('certify', request),
  open: (page, request) => { location.href = '/gateway/' + page + '?' + new URLSearchParams(request); },
};`;

/**
 * A webtoon purchase reads as unpaid for this long, as if the gateway's report were still on its
 * way.
 */
const webhookDelayMs = 2500;

/**
 * The slash after the origin matters: without it, a longer host name that begins with the same
 * text would pass.
 */
function resultPage(returnUrl: string | undefined, origin: string, result: Record<string, string>) {
  // Rejects URLs with `#`, because the app could run the text after it as a command.
  if (!returnUrl?.startsWith(`${origin}/`) || returnUrl.includes('#')) throw new HttpError(400);
  // Adds the question mark itself, so the return URL must come without a query.
  const resultUrl = `${returnUrl}?${new URLSearchParams(result)}`;
  return createHtmlResponse(
    '결제',
    `<script>location.replace(${toScriptLiteral(resultUrl)})</script>`,
  );
}

/**
 * A form sends only its own inputs, so the page's query has to be repeated in it to reach the end
 * route. Names are escaped as well as values, because both come from the URL.
 */
const hiddenInputs = (query: Record<string, string>) =>
  Object.entries(query)
    .map(
      ([name, value]) =>
        `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
    )
    .join('');

/** Simulates the payment gateway's pages. No real payment is taken. */
export const paymentGatewayFeature = ({
  certifications,
  clock,
  kakaoPayments,
  webtoonPurchases,
}: Database): Feature => ({
  rest: {
    'GET /gateway/script.js': () =>
      new RawResponse('text/javascript; charset=utf-8', gatewayScript),

    'GET /gateway/pay': ({ query }) =>
      createHtmlResponse(
        '결제 (시험)',
        `<h1>카카오페이</h1><p>시험 결제예요. 실제로 돈이 나가지 않아요.</p>
<p>${escapeHtml(query.name)}</p><p><b>${won(Number(query.amount))}</b></p>
<form action="/gateway/pay/end">${hiddenInputs(query)}
<button class="main" name="answer" value="yes">결제하기</button>
<p></p><button name="answer" value="no">취소</button></form>`,
      ),
    'GET /gateway/pay/end': ({ query, origin }) => {
      const { answer, amount, merchant_uid = '', m_redirect_url: returnUrl, serviceType } = query;
      // Anything but 'yes' counts as a cancellation, including a missing answer.
      if (answer !== 'yes') {
        return resultPage(returnUrl, origin, {
          imp_success: 'false',
          merchant_uid,
          error_msg: '취소',
        });
      }
      const imp_uid = newId();
      // The two kinds of purchase are confirmed in different ways, so they are stored apart. A
      // webtoon purchase needs its time for the delay, while other payments need the amount.
      if (serviceType === 'wempa')
        webtoonPurchases.set(imp_uid, { merchant_uid, userId: query.userId, at: clock.now() });
      else {
        const charge = { amount: Number(amount), discount: 0, merchantUid: merchant_uid };
        kakaoPayments.set(imp_uid, charge);
      }
      return resultPage(returnUrl, origin, { imp_success: 'true', imp_uid, merchant_uid });
    },
    'GET /wempa-backend/toons/kakao/purchase-log': ({ query: { impUid = '', orderId } }) => {
      const purchase = webtoonPurchases.get(impUid);
      // The order id must belong to the payment, so knowing one of the two isn't enough.
      if (!purchase || purchase.merchant_uid !== orderId) throw new HttpError(404);
      // At exactly 2500 ms the purchase still reads as 'pre-pay'.
      const isReported = clock.now().getTime() - purchase.at.getTime() > webhookDelayMs;
      return { data: { status: isReported ? 'arrived' : 'pre-pay' } };
    },

    'GET /gateway/certify': ({ query }) =>
      createHtmlResponse(
        '본인인증 (시험)',
        `<h1>휴대폰 본인인증</h1><p>시험 인증이에요. 문자는 보내지 않아요.</p>
<form action="/gateway/certify/end">${hiddenInputs(query)}
<p><label>이름<br><input name="name" value="김서연" required></label></p>
<p><label>생년월일<br><input name="birth" value="1990-01-01" type="date" required></label></p>
<p><label>휴대폰 번호<br><input name="phone" inputmode="tel" required></label></p>
<button class="main" name="answer" value="yes">인증하기</button>
<p></p><button formnovalidate name="answer" value="no">취소</button></form>`,
      ),
    'GET /gateway/certify/end': ({ query, origin }) => {
      // The cancel button skips the form's validation, so the fields may be empty here.
      const { answer, name = '', birth = '', phone = '', merchant_uid = '' } = query;
      const returnUrl = query.m_redirect_url;
      if (answer !== 'yes')
        return resultPage(returnUrl, origin, { success: 'false', merchant_uid });
      const imp_uid = newId();
      // Keeps just the digits of the phone number, so '010-1111-2222' and '01011112222' are stored
      // alike.
      certifications.add({ imp_uid, name, birth, phone: phone.replace(/\D/g, '') });
      return resultPage(returnUrl, origin, { success: 'true', imp_uid, merchant_uid });
    },
  },
});
