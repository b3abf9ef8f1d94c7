/*
 * Opens product pages and follows them through loading, coupons, adult products, an experiment,
 * visit logs and delivery times. Products with known properties come from the fixtures and are
 * opened by `openProduct`, or by a tap on their card where the way in matters. What the app sends
 * is read back from the backend, which also provides failures, flags and the time. Whatever shapes
 * the first load, such as held requests, flags or lead products, has to be set up before the page
 * opens.
 */
import type { Page } from '@playwright/test';
import type { Product } from '../backend/seeds/Product';
import { fixtureProducts, products } from '../backend/seeds/productList';
import { holdRequests } from './holdRequests';
import { openProduct } from './openProduct';
import {
  type Backend,
  expect,
  extendBriefTimeouts,
  leaveAndReturn,
  test,
  toGraphqlRule,
} from './test';

const getProductPage = (page: Page) => page.getByTestId('product-page');
const getCard = (page: Page, product: Product) =>
  page.getByTestId('product-card').filter({ hasText: product.title }).first();
const getTitle = (page: Page) => page.getByLabel('상품 이름', { exact: true });
const query = toGraphqlRule('ProductDetailScreenQueryQuery');

test('a product page shows a skeleton until the product has loaded', async ({ page, backend }) => {
  const { longTitle } = fixtureProducts;
  // Held before the page opens, because the skeleton is only there while the query has no answer.
  const release = await holdRequests(page, query.operation);
  await openProduct(page, longTitle);
  await expect(getProductPage(page)).toContainText('연관 추천 상품');
  await expect(getTitle(page)).toBeHidden();
  // Asks again only if there is no box at all, so a top of 0 counts as a position.
  const getDeliveryTop = async (): Promise<number> => {
    // Polls, because an element has no position while it is being replaced.
    const box = await page.getByText('배송', { exact: true }).first().boundingBox();
    return box?.y ?? getDeliveryTop();
  };
  const before = await getDeliveryTop();
  release();
  await expect(getTitle(page)).toHaveText(longTitle.title);
  // Compares the place of the same label before and after loading. A shift of less than 6 pixels
  // means that the skeleton keeps the room the product needs.
  expect(Math.abs((await getDeliveryTop()) - before)).toBeLessThan(6);

  await page.goBack();
  await expect(getProductPage(page)).toHaveCount(0);
  await page.getByTestId('product-card').filter({ hasText: longTitle.title }).click();
  await expect(getTitle(page)).toBeVisible();
  // Opening the product a second time sends the query again, which makes one request per opening.
  expect(await backend.waitForRequests(query.path, 2, query.operation)).toHaveLength(2);
});

test('the coupon sheet reacts to the back key as soon as the notice above it is closed', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await openProduct(page, fixtureProducts.withoutReviews);
  await page.getByText('할인쿠폰 받기').click();
  await page.getByText('내 사용 가능').click();
  const notice = page.getByRole('dialog', { name: '쿠폰 발급이 1 건 완료되었어요' });
  await expect(notice).toBeVisible();
  // Presses Escape from inside the page as soon as the notice has left the document, a moment that
  // a key press sent from the test could miss. The promise isn't awaited here, since the observer
  // has to be watching before the click below closes the notice.
  const keyPressed = page.evaluate(
    () =>
      new Promise<void>((resolve) =>
        new MutationObserver((_changes, observer) => {
          // The sheet and the notice are two modals. As long as both are there, other changes are
          // ignored.
          if (document.querySelectorAll('[aria-modal]').length > 1) return;
          // Stops observing first, so that changes caused by the key press can't send a second
          // one.
          observer.disconnect();
          document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
          resolve();
        }).observe(document, { childList: true, subtree: true }),
      ),
  );
  await notice.getByRole('button').click();
  await keyPressed;
  await expect(page.locator('[aria-modal]')).toHaveCount(0);
  await expect(getTitle(page)).toBeVisible();
});

test('the app prerenders a product page without showing it', async ({ page }) => {
  // Runs before the app's own scripts, so that early insertions are noticed too. Observer
  // callbacks come after the current script has finished: a page that was added and removed within
  // it is no longer connected and counts as 'unseen'. If no page were prerendered, the attribute
  // would be missing and the test would fail as well.
  await page.addInitScript(() => {
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes]))
        if (node instanceof Element && node.querySelector('[data-testid="product-page"]'))
          document.documentElement.dataset.rehearsal = node.isConnected ? 'seen' : 'unseen';
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await expect(page.locator('html')).toHaveAttribute('data-rehearsal', 'unseen');
});

test('a swipe shows the next picture', async ({ page }) => {
  await openProduct(page, fixtureProducts.twentyPictures);
  await expect(getProductPage(page).getByText('1 / 20')).toBeVisible();
  // The wheel acts where the mouse stands, so the mouse has to be over the pictures first.
  await page.getByRole('group', { name: '상품 사진 20장' }).hover();
  await page.mouse.wheel(390, 0);
  await expect(getProductPage(page).getByText('2 / 20')).toBeVisible();
});

test('an adult product opens after safe search has been turned off', async ({ page, backend }) => {
  await backend.signIn(page, { isAdultAuthenticated: true });
  await openProduct(page, fixtureProducts.ageLimited);
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(getProductPage(page)).toHaveCount(0);
  // Confirming the dialog doesn't open the product by itself. The card has to be tapped once more,
  // and this time the page appears.
  await page
    .getByTestId('product-card')
    .filter({ hasText: fixtureProducts.ageLimited.title })
    .click();
  await expect(getTitle(page)).toBeVisible();
});

test('a claimed coupon lowers the price on the open page, and a failed claim can be repeated', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await openProduct(page, fixtureProducts.withoutReviews);
  await page.getByText('할인쿠폰 받기').dblclick();
  await page.getByText('내 사용 가능').click();
  const notice = page.getByRole('dialog', { name: '쿠폰 발급이 1 건 완료되었어요' });
  await notice.getByRole('button').click();
  await expect(getProductPage(page)).toContainText('쿠폰가 14,900원', { useInnerText: true });

  // Only the request for the coupon fails, not the request to follow the seller.
  await backend.rule({ path: '/users/coupons/item-coupon', status: 500, times: 1 });
  await page.getByText('팔로우 할인쿠폰').click();
  await page.getByText('알림 설정하고 쿠폰받기').click();
  await page
    .getByRole('dialog', { name: /발급되었는지/ })
    .getByRole('button')
    .click();
  await page.keyboard.press('Escape');
  // The first attempt has to be off the screen before the coupon is opened again for the second.
  await expect(page.getByText('알림 설정하고 쿠폰받기')).toHaveCount(0);
  await page.getByText('팔로우 할인쿠폰').click();
  await page.getByText('알림 설정하고 쿠폰받기').click();
  await expect(notice).toBeVisible();
  expect((await backend.waitForRequests('/users/sellers/followings'))[0]!.body.followerDiff).toBe(
    1,
  );
});

test('an experiment can replace the product page with its web version', async ({
  page,
  backend,
}) => {
  await backend.simulate('flags', { flags: { 'pdp-webview': true } });
  await extendBriefTimeouts(page);
  await openProduct(page, fixtureProducts.longTitle);
  const shopPage = page.frameLocator('iframe');
  await expect(shopPage.locator('#title')).toHaveText(fixtureProducts.longTitle.title);
  await expect(shopPage.locator('#data')).toContainText('"previous_screen_name"');
  await page.goBack();
  await expect(page.locator('iframe')).toHaveCount(0);
});

const paths = { visits: '/users/visits', ads: '/users/ad-visits', seen: '/users/impressions' };

/**
 * Turns the logged requests into short texts that can be compared as a list. A POST gives the
 * fixture's name, with ' again' after a return from the background. Other methods give the reason
 * for leaving, so a `leftType` of null becomes 'left: null'.
 */
const fetchVisits = async (backend: {
  requests: (path: string) => Promise<{ method: string; body: Visit }[]>;
}) =>
  (await backend.requests(paths.visits)).map(({ method, body }) =>
    method === 'POST'
      ? `${getFixtureName(body.itemId)}${body.enterFromBackground ? ' again' : ''}`
      : `left: ${body.leftType}`,
  );
interface Visit {
  itemId: string;
  enterFromBackground: boolean | null;
  leftType: string | null;
}
const getFixtureName = (itemId: string) =>
  Object.entries(fixtureProducts).find(([, { _id }]) => _id === itemId)?.[0] ?? 'another';

/** Opens a product after its card has been visible long enough to count as an impression. */
async function seeAndOpen(page: Page, backend: Backend, { _id, title: name }: Product) {
  await backend.simulate('lead', { itemIds: [_id] });
  await page.goto('/');
  const card = page.getByTestId('product-card').filter({ hasText: name });
  await card.hover();
  // Scrolls on and waits until the log knows the product. The second hover brings the card back
  // into view for the tap.
  await page.mouse.wheel(0, 300);
  await expect
    .poll(async () => JSON.stringify(await backend.requests('/api/v1/logs')))
    .toContain(_id);
  await card.hover();
  // `page.waitForTimeout()` could end too early when the page is busy.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 300)));
  await card.click();
}

test('a visit is logged with its origin, the impressions before it, and how it ended', async ({
  page,
  backend,
}) => {
  await seeAndOpen(page, backend, fixtureProducts.longTitle);
  const [seen, ...laterImpressions] = await backend.waitForRequests(paths.seen);
  expect(laterImpressions).toEqual([]);
  const [visit] = await backend.waitForRequests(paths.visits);
  const { impressionId, impressionItems } = seen!.body;
  const card = impressionItems.find(
    ({ itemId }: Visit) => itemId === fixtureProducts.longTitle._id,
  );
  expect(card.leftAt).toEqual(expect.any(String));
  // The shared `impressionId` ties the visit to the impressions before it, and `isFrom` has to be
  // that of the tapped card.
  expect(visit!.body).toMatchObject({
    itemId: fixtureProducts.longTitle._id,
    impressionId,
    isFrom: card.isFrom,
    enterFromBackground: null,
    query: null,
    searchId: null,
  });

  await leaveAndReturn(page);
  const expectedVisits = ['longTitle', 'left: goBackground', 'longTitle again'];
  await expect.poll(() => fetchVisits(backend)).toEqual(expectedVisits);

  await page.getByText('전체보기', { exact: true }).click();
  // Waits for the fourth entry, 'left: click_Review', before going back. The return adds no new
  // visit: the fifth and last entry is the final departure, 'left: null'.
  await backend.waitForRequests(paths.visits, 4);
  await page.goBack();
  await page.keyboard.press('Escape');
  await expect(getProductPage(page)).toHaveCount(0);
  await expect
    .poll(() => fetchVisits(backend))
    .toEqual([...expectedVisits, 'left: click_Review', 'left: null']);
  expect(await backend.requests(paths.ads)).toEqual([]);
});

test('a tap on an advertised product is logged as an ad click', async ({ page, backend }) => {
  await page.goto('/');
  const badge = page.getByText('AD', { exact: true });
  await page.getByTestId('product-card').filter({ has: badge }).first().click();
  expect(await backend.waitForRequests(paths.ads)).toHaveLength(1);
});

test.describe(() => {
  // Applies to this group alone. Auckland is ahead of Korea, so late in the Korean evening the
  // phone is already in the next day.
  test.use({ timezoneId: 'Pacific/Auckland' });
  const { shipsToday } = fixtureProducts;
  // Picks a product by its index and flags. An index of 4 or 8 fits, while 20 doesn't, because it
  // is a multiple of 10.
  const nextDay = products.find(
    ({ itemIndex, isBaroArrive, isTodayDeparture }) =>
      itemIndex % 4 === 0 && itemIndex % 10 > 0 && !isBaroArrive && !isTodayDeparture,
  )!;
  // Lies between 14 and 17 o'clock: an index of 6 gives 14 + 2 = 16.
  const deadline = 14 + (shipsToday.itemIndex % 4);

  test('delivery times are shown in Korean time even if the phone is in another time zone', async ({
    page,
    backend,
  }) => {
    await backend.simulate('lead', { itemIds: [shipsToday._id, nextDay._id] });
    // With a deadline of 16, the first row is 15:50, so ten minutes remain and the countdown soon
    // shows 00:09 and some seconds. At 16:00 sharp the closing text is expected instead. 7 March
    // 2026 is a Saturday, and 5 May is a public holiday in Korea.
    for (const [moment, product, text] of [
      [`2026-03-04T${deadline - 1}:50:00`, shipsToday, /00:09:\d\d내 결제 시/],
      [`2026-03-04T${deadline}:00:00`, shipsToday, `오늘출발 ${deadline}:00 마감`],
      ['2026-03-04T21:30:00', nextDay, '내일 3/5(목)'],
      ['2026-03-07T09:00:00', shipsToday, '오늘출발 휴무일'],
      ['2026-05-05T09:00:00', shipsToday, '오늘출발 휴무일'],
    ] as const) {
      await backend.setTime(`${moment}+09:00`, page);
      // Only the first round loads the app. Later rounds change the time of the page that is
      // already open.
      if (page.url() === 'about:blank') await page.goto('/');
      await getCard(page, product).click();
      await expect(getProductPage(page), moment).toContainText(text);
      await page.goBack();
      await expect(getProductPage(page)).toHaveCount(0);
    }
  });
});
