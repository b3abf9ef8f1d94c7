/*
 * Follows links to products and screens through the app: how they are shared, how they arrive, and
 * what is left on the screen afterwards. Most tests bring the app into some state, open a link,
 * compare the product title and then go back. Requests recorded by the backend serve both as
 * results to check and as signals that the app has got far enough. Where a test expects something
 * not to happen, such a signal has to come first, or the check could pass too early.
 */
import type { Page } from '@playwright/test';
import { fixtureProducts } from '../backend/seeds/productList';
import { openProduct } from './openProduct';
import { expect, getLaunchUrl, openLink, test } from './test';

/**
 * Matches every product screen in the document, not one product. Tests with two such screens have
 * to filter by title or expect a list of titles.
 */
const getTitle = (page: Page) => page.getByLabel('상품 이름', { exact: true });
const linkTo = (itemId: string) =>
  `zumivo://appLink/?shareType=itemShare&zumivoItemId=${itemId}&zumivoInvitorId=friend`;
const { longTitle, twentyPictures } = fixtureProducts;

test('a link shared by a member opens the product for a friend and records the invitation', async ({
  page,
  browser,
  backend,
}) => {
  const { _id } = await backend.signIn(page, { userName: '김주미' });
  await openProduct(page, longTitle);
  await page.getByLabel('공유').click();
  const message = await page.getByText(/김주미님과 함께 구매하면/).innerText();
  // The link is the last word of the shared message, so text added after it would break this step.
  const link = message.split(/\s/).at(-1)!;
  expect(link).toMatch(`${backend.origin}/links/`);

  // A new context has its own cookies and storage, so the friend doesn't inherit the member's
  // session.
  const friend = await (await browser.newContext()).newPage();
  await friend.goto(link);
  await expect(getTitle(friend)).toHaveText(longTitle.title);
  const usages = (await backend.waitForRequests('/users/link-usages', 2)).map(({ body }) => body);
  // The array is compared by length and order: first the member's `generated`, then the friend's
  // `received`, both with the member's id as the invitor.
  expect(usages).toMatchObject([
    { action: 'generated', paramsInfo: { zumivoInvitorId: _id, itemType: null } },
    { action: 'received', paramsInfo: { zumivoInvitorId: _id, zumivoItemId: longTitle._id } },
  ]);
  await friend.context().close();
});

/**
 * Situations in which a link can arrive. Each has a function that creates the situation, and a check of the screen
 * after the user has closed the link's screen.
 */
const moments: Record<string, [(page: Page) => Promise<unknown>, (page: Page) => unknown]> = {
  'during start-up': [
    async (page) => {
      // `commit` returns before the page has loaded. The next step waits only for the first child
      // of `root`, since a count of 0 or an absent element is falsy, so the link comes in the
      // middle of the start.
      await page.goto('/', { waitUntil: 'commit' });
      await page.waitForFunction(() => document.getElementById('root')?.childElementCount);
    },
    (page) => expect(page.getByTestId('product-card').first()).toBeVisible(),
  ],
  'while the user types in the sign-in form': [
    async (page) => {
      await page.goto('/');
      await page.getByText('내 정보', { exact: true }).click();
      await page.getByRole('button', { name: '휴대폰 번호로 계속하기' }).click();
      // The number is unfinished on purpose. The check afterwards accepts `01012` and `010-12`, so
      // formatting may change but typed digits may not be lost.
      await page.getByLabel('휴대폰 번호').fill('01012');
    },
    (page) => expect(page.getByLabel('휴대폰 번호')).toHaveValue(/^010-?12$/),
  ],
  'while a dialog is open': [
    async (page) => {
      // The check for this case looks at the product and not at its dialog, because the test
      // itself confirms an open dialog before it goes back.
      await openProduct(page, fixtureProducts.soldOut);
      await expect(page.getByRole('dialog', { name: '주문 불가 안내' })).toBeVisible();
    },
    (page) => expect(getTitle(page)).toHaveText(fixtureProducts.soldOut.title),
  ],
};
for (const [moment, [prepare, expectUnchanged]] of Object.entries(moments)) {
  test(`${moment}, a link opens its product, and going back restores the previous screen`, async ({
    page,
    backend,
  }) => {
    await prepare(page);
    await openLink(page, linkTo(twentyPictures._id));
    // Waits until the app has received the link.
    await backend.waitForRequests('/users/link-usages');
    // The filter is needed in the dialog case, where the title of the sold-out product can be in
    // the document as well.
    const productTitle = getTitle(page).filter({ hasText: twentyPictures.title });
    // Counts before it checks visibility, because a dialog may still cover the product at this
    // point.
    await expect(productTitle).toHaveCount(1);
    const notice = page.getByRole('dialog').getByRole('button', { name: '확인' });
    // `count()` doesn't wait, so this handles a dialog only if it is already there. The
    // expectation on the title before it gives the app that time.
    if (await notice.count()) await notice.click();
    await expect(productTitle).toBeVisible();
    await page.goBack();
    await expectUnchanged(page);
  });
}

test("a link to a product doesn't reload the home screen, even if its optional tabs have failed to load", async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await backend.rule({ path: '/tab/v1/tabs', drop: true });
  await page.goto('/');
  // An element handle stays bound to this one node. If the home screen were built again,
  // `isConnected` would be false, whereas a locator would quietly find the new card.
  const card = await page.getByTestId('product-card').first().elementHandle();
  await openLink(page, linkTo(longTitle._id));
  await expect(getTitle(page)).toHaveText(longTitle.title);
  await page.goBack();
  await expect(getTitle(page)).toHaveCount(0);
  expect(await card!.evaluate(({ isConnected }) => isConnected)).toBe(true);
});

test('screens that a link opened can be closed', async ({ page, backend }) => {
  await backend.signIn(page, { phoneNumber: '01088889999' });
  // Each row holds the screen name in the link, a text that identifies the screen, and the label
  // of its back button. Closing the screen has to lead to the home screen, although the link was
  // what started the app.
  for (const [screen, text, back] of [
    ['NonSignUpOnboardingScreen', '무료 농장 시작하기', '뒤로 가기'],
    ['ContentsTabScreen', '웸파 인기작품', '뒤로 가기'],
    ['FirstConversionNudgeScreen', '첫구매 할인이 끝났어요', '돌아가기'],
  ] as const) {
    await page.goto(getLaunchUrl(`zumivo://appLink?screen=${screen}`));
    await expect(page.getByText(text, { exact: true })).toBeVisible();
    await page.getByRole('button', { name: back }).click();
    await expect(page.getByText(text, { exact: true })).toHaveCount(0);
    await expect(page.getByTestId('product-card').first()).toBeVisible();
  }
});

test("the offer dialog of the home screen doesn't open above a linked product", async ({
  page,
  backend,
}) => {
  // Two days ago, as 2 × 86,400,000 ms. The offer dialog is expected for a member who registered
  // then.
  const registeredAt = new Date(Date.now() - 2 * 86_400_000).toISOString();
  await backend.signIn(page, { registeredAt });
  await page.goto('/');
  const greeting = page.getByRole('dialog', { name: '첫구매 특별 할인' });
  await expect(greeting).toBeVisible();
  await openLink(page, linkTo(longTitle._id));
  await expect(getTitle(page)).toHaveText(longTitle.title);
  // Role queries skip hidden elements, so the dialog may stay in the document as long as it isn't
  // exposed. It has to be back once the product is closed.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(greeting).toBeVisible();
});

test('a tapped notification is logged and opens its link', async ({ page, backend }) => {
  await page.goto('/');
  // Waits until the app listens for taps on notifications. In the browser, an earlier tap would be lost.
  await page.waitForFunction(() => window.__journal?.some(({ call }) => call === 'startPush'));
  // The detail is passed as an argument because the function runs in the page and can't see the
  // variables of the test.
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent('push-click', { detail })), {
    url: `${linkTo(longTitle._id)}&newPushNotificationId=n1`,
  });
  await expect(getTitle(page)).toHaveText(longTitle.title);
  for (const path of ['/users/new-push-notification-clicks', '/users/user-push-click-logging']) {
    // The comparison with a list of one entry also fails if a tap is reported twice. The token is
    // reduced to a boolean because its value differs between sessions.
    const reports = (await backend.waitForRequests(path)).map(({ body, headers }) => [
      body,
      Boolean(headers['x-access-token']),
    ]);
    // `true` means that the report was sent with a session token.
    expect(reports).toEqual([[{ pushNotificationId: 'n1' }, true]]);
  }
});

test("a link can open a seller's shop", async ({ page }) => {
  const { sellerId } = longTitle;
  await page.goto(getLaunchUrl(`zumivo://appLink?screen=SellerItemsScreen&sellerId=${sellerId}`));
  await expect(page.getByRole('button', { name: '팔로우' })).toBeVisible();
});

test('a copied link opens at the first start after the installation, but not at later starts', async ({
  page,
  context,
  backend,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const readClipboard = () => page.evaluate(() => navigator.clipboard.readText());
  // The clipboard needs a loaded page of this origin, and opening `/` for that would already use
  // up the first start.
  await page.goto('/__local/outbox');
  await page.evaluate((text) => navigator.clipboard.writeText(text), linkTo(longTitle._id));
  // The app has to open without waiting for this response.
  await backend.rule({ path: '/items/get-big-deal-info', hold: true, times: 1 });
  await page.goto('/');
  await expect(getTitle(page)).toHaveText(longTitle.title);
  // The app empties the clipboard once it has taken the link. This happens on its own schedule,
  // hence the polling.
  await expect.poll(readClipboard).toBe('');

  await page.evaluate((text) => navigator.clipboard.writeText(text), linkTo(longTitle._id));
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  // One request belongs to each start. Waiting for the second shows that the later start has got
  // this far, so the missing title isn't just a matter of time.
  await backend.waitForRequests('/users/codepush-versions', 2);
  await expect(getTitle(page)).toHaveCount(0);
  // A later start has to leave the clipboard as it is, because the text may be meant for something
  // else.
  expect(await readClipboard()).toBe(linkTo(longTitle._id));
});

test("a reminder of expiring coupons is shown above the purchase buttons and leads to the coupon's product", async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  // Expires in one hour, well within the 24 hours named on the reminder. It applies to another
  // product than the one opened below, so that following it is visible.
  const coupon = {
    _id: 'soon',
    expiresAt: new Date(Date.now() + 3_600_000),
    couponInfo: { discountType: 'amount', value: 2000, couponTitle: '단골 쿠폰' },
    condition: { type: 'CertainTimeDealItems', itemIds: [twentyPictures._id] },
  };
  await backend.rule({ path: '/users/coupons', body: { status: 200, data: [coupon] } });
  await openProduct(page, longTitle);
  await expect(getTitle(page)).toBeVisible();
  const reminder = page.getByRole('button', { name: '24시간 이내 만료 쿠폰' });
  const wish = page.getByText('찜하기', { exact: true }).last();
  // `boundingBox()` gives null for an element that isn't visible, which counts as not yet true and
  // is polled again. A reminder at y 700 with height 40 ends at 740, so the wish button has to
  // start below 740.
  await expect
    .poll(async () => {
      const [above, below] = await Promise.all([reminder.boundingBox(), wish.boundingBox()]);
      return above && below && above.y + above.height < below.y;
    })
    .toBe(true);
  await reminder.click();
  await page.getByRole('dialog').getByText('단골 쿠폰').click();
  // Both titles in this order show that the coupon's product opened on top of the first one and
  // didn't replace it.
  await expect(getTitle(page)).toHaveText([longTitle.title, twentyPictures.title]);
});
