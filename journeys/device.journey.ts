/*
 * Checks how the app behaves under conditions set by the phone: back presses, system bars, and
 * storage that refuses to work. Some tests replace the answer of the health check to bring up a
 * notice or a maintenance page, and others change the browser itself through scripts or its
 * debugging protocol. What is changed, and when, decides what is tested, so the order of setup and
 * page load matters.
 */
import type { Locator } from '@playwright/test';
import { replicaLagMs } from '../src/net/timeouts';
import { getCheckout, getPayButton, openCheckout } from './openCheckout';
import { expect, test } from './test';

test('a notice can only be closed by its button', async ({ page, backend }) => {
  await backend.rule({
    path: '/health-check',
    status: 200,
    body: { title: '추석 배송 안내', msg: '연휴에는 배송이 쉬어요.' },
  });
  await page.goto('/');
  const notice = page.getByRole('dialog', { name: '추석 배송 안내' });
  await expect(notice).toContainText('연휴에는 배송이 쉬어요.');
  // The button has the focus from the start, so keyboard users can close the notice even though
  // Escape doesn't.
  await expect(notice.getByRole('button', { name: '확인' })).toBeFocused();
  await page.keyboard.press('Escape');
  await page.goBack();
  await expect(notice).toBeVisible();
  await notice.getByRole('button', { name: '확인' }).click();
  await expect(notice).toBeHidden();
});

test('two quick back presses close two screens', async ({ page }) => {
  await openCheckout(page);
  // Keeps the page busy for 300 ms when the first back press arrives, so that the second one comes
  // before the app has finished with the first. `once` leaves the second press undisturbed.
  await page.evaluate(() => {
    const blockThread = () => {
      for (const start = performance.now(); performance.now() - start < 300; );
    };
    window.addEventListener('popstate', blockThread, { once: true });
  });
  await page.goBack();
  await page.goBack();
  await expect(page.getByTestId('product-page')).toHaveCount(0);
  await expect(page.getByTestId('product-card').first()).toBeVisible();
});

test('the maintenance page runs no scripts', async ({ page, backend }) => {
  // Uses single quotes inside, because the same code is also placed in a double-quoted `onerror`
  // attribute.
  const change = "document.getElementById('text').textContent = '바뀜'";
  // Tries two ways to run code: a script element, and the error handler of an image whose address
  // returns a page instead of a picture.
  const html = `<p>점검 중이에요</p><p id="text">그대로</p><script>${change}</script><img src="/" onerror="${change}">`;
  await backend.rule({
    path: '/health-check',
    status: 503,
    headers: { 'X-Maintenance-Mode': 'true' },
    body: { mode: 'maintenance', html },
  });
  await page.goto('/');
  const notice = page.frameLocator('iframe');
  // Waits for the page's content first. Otherwise the unchanged text could be checked before the
  // scripts had a chance to run.
  await expect(notice.getByText('점검 중이에요')).toBeVisible();
  await expect(notice.locator('#text')).toHaveText('그대로');
});

test('buttons stay below the status bar and above the gesture bar', async ({ page }) => {
  const { height } = page.viewportSize()!;
  const [top, bottom] = [36, 40];
  // The insets are set through the Chrome DevTools Protocol, so this test needs a Chromium
  // browser.
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { top, bottom } });
  // Retries, because the page replaces some elements while it loads.
  const expectBelowStatusBar = (element: Locator) =>
    expect(async () => {
      // The box is null while the element isn't shown. The next line then throws, and `toPass`
      // tries again.
      const box = await element.boundingBox();
      expect(box!.y).toBeGreaterThanOrEqual(top);
    }).toPass();
  const expectAboveGestureBar = (element: Locator) =>
    expect(async () => {
      const box = await element.boundingBox();
      // Compares the lower edge. In a viewport 800 pixels high, it may be at 760 at most.
      expect(box!.y + box!.height).toBeLessThanOrEqual(height - bottom);
    }).toPass();

  await page.goto('/');
  await page.getByTestId('product-card').first().click();
  await expectBelowStatusBar(page.getByRole('button', { name: '뒤로' }));
  await expectAboveGestureBar(page.getByRole('checkbox', { name: '찜하기' }));
  await page.keyboard.press('Escape');

  await expectAboveGestureBar(page.getByRole('tab', { name: '홈' }));
  await page.getByRole('button', { name: /^검색 / }).click();
  await expectBelowStatusBar(page.getByRole('textbox', { name: '검색어' }));
});

/**
 * Runs inside the page, so it can use nothing from this module except its argument. It changes the
 * prototype, which affects both `localStorage` and `sessionStorage`.
 */
function breakStorage(methods: readonly ('getItem' | 'setItem' | 'removeItem')[]) {
  for (const method of methods)
    Storage.prototype[method] = () => {
      throw new DOMException('refused', 'QuotaExceededError');
    };
}
// A full storage still returns what it holds and refuses new values. A broken one also refuses to
// read and delete.
for (const [state, methods] of [
  ['full', ['setItem']],
  ['broken', ['getItem', 'setItem', 'removeItem']],
] as const)
  test(`an expired session hides the member's data at checkout, even if the phone's storage is ${state}`, async ({
    page,
    backend,
  }) => {
    // Takes effect before the app's own scripts at each page load, so the app doesn't get to save
    // anything, not even at the sign-in below.
    await page.addInitScript(breakStorage, [...methods]);
    await page.goto('/');
    await expect(page.getByTestId('product-card').first()).toBeVisible();
    await openCheckout(page);
    await getCheckout(page).getByRole('button', { name: '카카오로 3초만에 시작하기' }).click();
    await page.getByRole('button', { name: /이보람/ }).click();
    await expect(getPayButton(page)).toBeVisible();
    const name = getCheckout(page).getByText('이보람').first();
    await expect(name).toBeVisible();
    // Moves the clock, because a 401 doesn't end a session that has just begun.
    await backend.setTime(new Date(Date.now() + 2 * replicaLagMs), page);
    // Answers a single payment request with 401. Later requests get the backend's normal answers.
    await backend.rule({ path: '/orders/tosspay-requests', status: 401, times: 1 });
    await getPayButton(page).click();
    await page
      .getByRole('dialog')
      .filter({ hasText: '인증이 만료되어' })
      .getByRole('button')
      .click();
    await page
      .getByRole('dialog')
      .filter({ hasText: '로그인이 만료되어 결제하지 않았어요.' })
      .getByRole('button')
      .click();
    // Signing out must remove the name from the checkout that is still open. Hiding it wouldn't be
    // enough.
    await expect(name).toHaveCount(0);
  });

test("when the session can't be deleted from the phone, the app says that the user is still signed in", async ({
  page,
  backend,
}) => {
  const button = (name: string) => page.getByRole('button', { name }).last();
  await backend.signIn(page, { phoneNumber: '01011112222' });
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await button('설정').click();
  // Storage breaks only now, because the sign-in has to be saved first. Reading still works, so
  // the saved session remains available.
  await page.evaluate(breakStorage, ['setItem', 'removeItem'] as const);
  await button('로그아웃').click();
  await page.getByRole('dialog').getByRole('button', { name: '로그아웃' }).click();
  await page
    .getByRole('dialog', { name: '로그아웃하지 못했어요' })
    .getByRole('button', { name: '확인' })
    .click();
  // The session is still on the phone, so the app must go on showing the member and not pretend
  // that the sign-out worked.
  await page.getByRole('tab', { name: '내 정보' }).click();
  await expect(page.getByText('김주미').first()).toBeVisible();
});
