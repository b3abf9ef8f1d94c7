/*
 * Lets requests hang, fail or return malformed data, and checks that the app stays usable. A rule
 * is set before the step that sends the request, and `clearRules` removes it before the user
 * retries. The journeys that depend on elapsed time install a fake clock, so a timeout or an idle
 * minute passes at once.
 */
import { type Backend, expect, test, toGraphqlRule } from './test';

test("when the backend doesn't respond, the home screen offers a retry, the product page closes, and the user can leave the sign-in", async ({
  page,
  backend,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  /** Holds the matching requests. The returned function advances the clock until the requests time out. */
  const holdUntilTimeout = async (rule: { path: string; operation?: string }) => {
    await backend.rule({ ...rule, hold: true });
    // Starts watching before the action that sends the request, and is awaited only in the
    // returned function. If the clock moved on before the request was sent, the request's timer
    // would start afterwards and not run out.
    const requestSent = page.waitForRequest(
      (request) =>
        request.url().endsWith(rule.path) &&
        Boolean(request.postData()?.includes(rule.operation ?? '')),
    );
    return async () => {
      await requestSent;
      // Jumps ahead by 16 seconds, which must be longer than the app waits for an answer.
      await page.clock.fastForward('00:16');
    };
  };
  // Comes before `page.goto`, so that the app's timers are created on the fake clock.
  await page.clock.install();
  let waitForTimeout = await holdUntilTimeout(toGraphqlRule('CatalogProductsLoaderQuery'));
  await page.goto('/');
  await expect(page.getByRole('tab', { name: '추천' })).toBeVisible();
  await waitForTimeout();
  await expect(page.getByText('불러오지 못했어요.')).toBeVisible();
  await backend.clearRules();
  await button('다시 시도').click();
  await expect(page.getByTestId('product-card').first()).toBeVisible();

  waitForTimeout = await holdUntilTimeout(toGraphqlRule('ProductDetailScreenQueryQuery'));
  // Opens the product, leaves it and opens it again while its query is held, so the timeout has to
  // close a page that was visited before.
  await page.getByTestId('product-card').first().click();
  await button('뒤로').click();
  await page.getByTestId('product-card').first().click();
  await expect(page.getByTestId('product-page')).toBeVisible();
  // The reopened page may have sent another request, which also has to time out.
  await expect(async () => {
    // From the second attempt on, the request has already been seen, so each retry just advances
    // the clock by another 16 seconds.
    await waitForTimeout();
    await expect(page.getByTestId('product-page')).toHaveCount(0, { timeout: 3000 });
  }).toPass();
  await expect(page.getByText('잠시 문제가 발생했어요.')).toBeVisible();

  await page.getByRole('tab', { name: '내 정보' }).click();
  await button('휴대폰 번호로 계속하기').click();
  await page.getByLabel('휴대폰 번호').fill('01011112222');
  await button('인증번호 받기').click();
  // The digits don't matter, because the login request is held before it gets an answer.
  await page.getByLabel('인증 번호').fill('0000');
  waitForTimeout = await holdUntilTimeout({ path: '/users/login' });
  await button(/인증하기/).click();
  await waitForTimeout();
  await page.getByRole('dialog').getByText('로그인에 실패했어요.').waitFor();
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await button(/뒤로/).click();
  await expect(button('휴대폰 번호로 계속하기')).toBeVisible();
});

const category = { _id: 3, largeCategoryNames: { kr: '식품', en: 'Food' } };
/**
 * Each entry has a step name, the rule that selects the request, and the value that goes into
 * `data`. The second one, for example, makes the backend answer `{ status: 200, data: null }`.
 */
const malformedResponses: [string, Parameters<Backend['rule']>[0], unknown][] = [
  ['a category without subcategories', { path: '/items/categories/trees' }, [category, null]],
  ['tabs: null', { path: '/tab/v1/tabs' }, null],
  ['null in the list of coupons', { path: '/users/coupons' }, [null]],
  ['a search hint that is an object', { path: '/users/search-place-holder' }, { text: '꿀사과' }],
  ['toggles that are an object', { path: '/legacy/api/v1/users/toggles' }, { testName: 'a' }],
];
test("a malformed response doesn't break the app", async ({ page, backend }) => {
  for (const [name, rule, data] of malformedResponses) {
    await test.step(name, async () => {
      await backend.rule({ ...rule, body: { status: 200, data } });
      // Listens before navigating, so that a fast response isn't missed. Awaiting it afterwards
      // makes sure that the app has received the malformed data before the checks begin.
      const response = page.waitForResponse((response) => response.url().includes(rule.path));
      await page.goto('/');
      await response;
      await expect(page.getByTestId('product-card').first()).toContainText('원');
      await page.getByRole('tab', { name: '카테고리' }).click();
      await expect(page.getByText('식품 카테고리 전체보기')).toBeVisible();
      // Without this, the rule would still apply in the next step, and its malformed data would
      // mix with that of the next case.
      await backend.clearRules();
    });
  }
});

test('a user record without an id counts as a failed start, and retrying opens the app', async ({
  page,
  backend,
}) => {
  // The answer reports success and has a name but no id, so the app has to detect the failure from
  // the content.
  const data = { userName: '누구' };
  await backend.rule({ path: '/legacy/api/v1/users/me', body: { status: 200, data } });
  await page.goto('/');
  const notice = page.getByRole('dialog').filter({ hasText: '네트워크 연결 문제 발생' });
  await expect(notice).toBeVisible();
  await backend.clearRules();
  await notice.getByRole('button', { name: '확인' }).click();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
});

test("a list that failed to load isn't requested again before the user taps retry", async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber: '01088889999' });
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  const path = '/users/arrived-orders';
  // Lets the first request succeed before the rule is set, so the failure hits the one sent by
  // opening the reviews.
  await backend.waitForRequests(path);
  await backend.rule({ path, status: 500 });
  await page.getByRole('button', { name: /^구매후기/ }).click();
  const retry = page.getByRole('button', { name: '다시 시도' });
  await expect(retry).toBeVisible();
  await page.clock.fastForward('01:00');
  await backend.clearRules();
  await retry.click();
  await expect(retry).toBeHidden();
  // Expects three requests: one before the rule, one that fails, and one from the retry. Had the
  // app repeated the request by itself during the skipped minute, more than one would have the
  // status 500.
  const failedRequests = (await backend.waitForRequests(path, 3)).filter(
    ({ status }) => status === 500,
  );
  expect(failedRequests).toHaveLength(1);
});
