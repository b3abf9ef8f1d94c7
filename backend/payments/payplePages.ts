/*
 * Serves a small chain of pages that ends in a URL carrying the result of a card registration. The
 * preparation route leads to a form, the form sends its values as a query to the end page, and
 * that page redirects to an empty page with `rst` and, on success, the new payer id and masked
 * card number.
 */
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database } from '../database/createDatabase';
import { createHtmlResponse } from '../pages/createHtmlResponse';
import type { Feature } from '../server/Feature';
import { newId } from '../server/newId';

/**
 * `location.replace` drops the current page from the history, so going back doesn't trigger the
 * redirect again.
 */
const redirect = (url: string) =>
  createHtmlResponse('카드 등록', `<script>location.replace(${toScriptLiteral(url)})</script>`);

/** Simulates Payple's pages for registering a card. The app reads the result from the last URL. */
export const payplePageFeature = ({ payplePayers }: Database): Feature => ({
  rest: {
    'GET /backend/users/paymethods/payple/preparation': ({ origin }) =>
      redirect(`${origin}/payple/card`),
    'GET /payple/card': () =>
      createHtmlResponse(
        '카드 등록 (시험)',
        `<h1>카드 등록</h1><p>시험 등록이에요. 실제 카드 번호를 적지 마세요.</p>
<form action="/payple/end">
<p><label>카드 번호<br><input name="number" inputmode="numeric" value="5409000000004321" required></label></p>
<button class="main" name="answer" value="success">등록하기</button><p></p>
<button formnovalidate name="answer" value="close">취소</button></form>`,
      ),
    'GET /payple/end': ({ query: { answer = '', number = '' }, origin }) => {
      // Any other answer, such as `close`, is handed back as `rst` and registers no payer.
      if (answer !== 'success')
        return redirect(`${origin}/backend/empty?rst=${encodeURIComponent(answer)}`);
      const pid = newId();
      payplePayers.add(pid);
      // The prefilled number 5409000000004321 becomes 5409****4321.
      const cardNum = `${number.slice(0, 4)}****${number.slice(-4)}`;
      return redirect(
        `${origin}/backend/empty?rst=success&pid=${pid}&cardNum=${encodeURIComponent(cardNum)}&cardName=${encodeURIComponent('신한카드')}`,
      );
    },
    'GET /backend/empty': () => createHtmlResponse('카드 등록', ''),
  },
});
