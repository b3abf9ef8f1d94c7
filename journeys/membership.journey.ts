/*
 * Drives the app in a browser as a guest who is asked to sign in: on a product page, at checkout,
 * through a card between the products and on the content tab. The page does the tapping, while the
 * backend hands out verification codes, fails chosen requests and reports the requests it
 * received. The first three tests also read the user back from the backend, so a correct screen
 * alone isn't enough to pass.
 */
import { plainProduct } from '../backend/deals/plainProducts';
import { fetchOrders, getPayButton, openCheckout } from './openCheckout';
import {
  button,
  fetchSessionToken,
  fetchUser,
  fillSignUpForm,
  newPhoneNumber,
  openAsGuest,
  signInAsMember,
  tab,
  typePhoneNumber,
  typeVerificationCode,
  wishedProductId,
} from './signIn';
import { closeWelcomeNotice, expect, test, toGraphqlRule } from './test';

test('a guest can sign up by phone on a product page, and no personal data is logged', async ({
  page,
  backend,
}) => {
  await openAsGuest(page, backend);
  // Kept for two later checks: the token must stay the same after sign-up and must not show up in
  // the logs.
  const guestSession = await fetchSessionToken(backend);
  await page.getByTestId('product-card').first().click();
  await button(page, '쿠폰 받기 →').click();
  await button(page, '휴대폰 번호로 계속하기').click();
  await expect(page.getByLabel('휴대폰 번호')).toBeFocused();

  // Simulates a small phone with an open keyboard.
  const size = page.viewportSize()!;
  await page.setViewportSize({ width: 360, height: 320 });
  await typePhoneNumber(page, newPhoneNumber);
  // A ratio of 1 demands that the whole button is inside the 320 pixel high viewport, not just its
  // edge.
  await expect(button(page, /인증하기/)).toBeInViewport({ ratio: 1 });
  await page.setViewportSize(size);

  const code = (await backend.getVerificationCode(newPhoneNumber))!;
  await typeVerificationCode(page, code);
  await fillSignUpForm(page);
  // The wait starts before the tap and is awaited after it, because an event fired in between
  // would otherwise be missed. The upload response below is handled the same way.
  const fileChooser = page.waitForEvent('filechooser');
  await button(page, '사진 업로드').click();
  await (await fileChooser).setFiles('assets/app/favicon.png');
  const uploaded = page.waitForResponse(/profiles\/images/);
  await button(page, '회원가입 완료하기').click();
  const { data } = await (await uploaded).json();
  // A PNG goes in and a JPEG must come out, so this fails if the file is stored unconverted.
  expect((await fetch(data.s3Uri)).headers.get('content-type')).toBe('image/jpeg');

  await expect(page.getByText('찜하기')).toBeVisible();
  await expect(page.getByText('찜하기')).toHaveCSS('color', 'rgb(255, 62, 62)');
  await page.keyboard.press('Escape');
  await closeWelcomeNotice(page);
  await tab(page, '내 정보').click();
  await expect(page.getByText('새 회원', { exact: true })).toBeVisible();
  expect(await fetchSessionToken(backend)).toBe(guestSession);
  expect(await fetchUser(backend)).toEqual({ name: '새 회원', wishes: [wishedProductId] });

  const logPaths = ['/api/v1/logs', '/users/event-log', '/users/usages', '/users/error-logs'];
  const logs = (await Promise.all(logPaths.map((path) => backend.requests(path)))).flat();
  // Without enough log entries, the checks for missing secrets below would pass on empty data.
  expect(logs.length).toBeGreaterThan(5);
  const journal = await page.evaluate(() => window.__journal);
  expect(journal?.map(({ call }) => call)).toContain('signInToPush');
  const logged = JSON.stringify([logs.map(({ body }) => body), journal]);
  // The code is searched with its quotes, so the same digits inside a longer number, such as a
  // timestamp, don't count as a leak.
  for (const secret of [newPhoneNumber, '19990101', '새 회원', guestSession, `"${code}"`])
    expect(logged).not.toContain(secret);

  await page.reload();
  await tab(page, '내 정보').click();
  await expect(page.getByText('새 회원', { exact: true })).toBeVisible();
});

test("a guest's wishes and cart are kept after signing in, even if each transfer fails once", async ({
  page,
  backend,
}) => {
  await openAsGuest(page, backend);
  await openCheckout(page);
  await button(page, '휴대폰 번호로 계속하기').click();
  const failingRequests = [
    toGraphqlRule('useMigrateDataToLoginUserMutation'),
    { path: '/orders/users' },
  ];
  // The rules are set before signing in, and each answers one request with status 500. The checks
  // below can then pass only if the app recovers from both failures.
  for (const request of failingRequests) await backend.rule({ ...request, status: 500, times: 1 });
  await signInAsMember(page, backend);
  await getPayButton(page).click();
  // Polls because the order may reach the backend after the tap. The array must match in length
  // too, so a duplicate order fails.
  await expect
    .poll(() => fetchOrders(backend))
    .toMatchObject([{ status: 'pre-shipping', itemInfo: { itemId: plainProduct._id } }]);
  expect((await fetchUser(backend)).wishes).toContain(wishedProductId);
});

test('a card between the products lets guests sign in, and is hidden from members', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  const offer = page.getByText('[무료 농장]');
  await offer.click();
  await button(page, '카카오로 3초만에 시작하기').click();
  await button(page, /이보람/).click();
  await expect(page.locator('iframe:visible')).toBeVisible();
  expect((await fetchUser(backend)).name).toBe('이보람');
  // Exactly one request per path shows that a single tap doesn't sign in twice. The path is also
  // the message of a failed check.
  for (const path of ['/v2/user/me', '/users/login/app/kakao/v2'])
    expect(await backend.requests(path), path).toHaveLength(1);
  await page.keyboard.press('Escape');
  await button(page, '확인').click();
  // Waits for the products first, since the card would also be absent from a list that hasn't
  // loaded.
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(offer).toHaveCount(0);
});

test('the content tab asks guests to sign in, even after they closed a coupon offer', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await tab(page, '콘텐츠').click();
  await expect(button(page, '휴대폰 번호로 계속하기')).toBeVisible();

  await backend.simulate('toggles', { toggles: [{ newCustomerModal: true }] });
  await page.goto('/');
  const coupons = page.getByText('3만원 즉시 할인 쿠폰팩');
  await expect(coupons).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(coupons).toHaveCount(0);
  await tab(page, '콘텐츠').click();
  await button(page, '확인').click();
  await expect(coupons).toHaveCount(0);
  await expect(button(page, '휴대폰 번호로 계속하기')).toBeVisible();
});
