import type { Page } from '@playwright/test';
import type { Product } from '../backend/seeds/Product';
import { products, special } from '../backend/seeds/productList';
import { holdRequests } from './holdRequests';
import { openProduct } from './openProduct';
import { scrollTo } from './scrollTo';
import { type Backend, expect, graphql, leaveAndReturn, startedBy, test } from './test';

const productPage = (page: Page) => page.getByTestId('product-page');
const cardOf = (page: Page, product: Product) =>
  page.getByTestId('product-card').filter({ hasText: product.title }).first();
const title = (page: Page) => page.getByLabel('상품 이름', { exact: true });
const linkToPage = (params: { itemId: string; initialComponent: string }) => {
  const text = encodeURIComponent(JSON.stringify(params));
  const link = `zumivo://appLink/?shareType=GeneralScreenNavigator&screen=ProductDetailScreen&params=${text}`;
  return startedBy(link);
};
const query = graphql('ProductDetailScreenQueryQuery');

test('a press is answered with the placeholder, and every visit asks for the product anew', async ({
  page,
  backend,
}) => {
  const { longTitle } = special;
  const letGo = await holdRequests(page, query.operation);
  await openProduct(page, longTitle);
  await expect(productPage(page)).toContainText('연관 추천 상품');
  await expect(title(page)).toBeHidden();
  const priceAt = async (): Promise<number> => {
    // The placeholder and the section that takes its place may be there at once, and one that is drawn anew has no place.
    const box = await page.getByText('배송', { exact: true }).first().boundingBox();
    return box?.y ?? priceAt();
  };
  const before = await priceAt();
  letGo();
  await expect(title(page)).toHaveText(longTitle.title);
  expect(Math.abs((await priceAt()) - before)).toBeLessThan(6);

  await page.goBack();
  await expect(productPage(page)).toHaveCount(0);
  await page.getByTestId('product-card').filter({ hasText: longTitle.title }).click();
  await expect(title(page)).toBeVisible();
  expect(await backend.heard(query.path, 2, query.operation)).toHaveLength(2);
});

for (const [name, answer] of Object.entries({
  'a product that is gone': { body: { data: { holidays: [], product: null } } },
  'a server that does not answer': { drop: true },
})) {
  test(`${name} leads back to the list`, async ({ page, backend }) => {
    await backend.rule({ ...query, ...answer });
    await openProduct(page, special.longTitle);
    await expect(page.getByText('잠시 문제가 발생했어요.')).toBeVisible();
    await expect(productPage(page)).toHaveCount(0);
    await expect(page.getByTestId('product-card').first()).toBeVisible();
  });
}

test('a deal whose price could not be had is worth another try, and not sold at the usual price', async ({
  page,
  backend,
}) => {
  const path = ['product', 'variantGroups', 'dealVariantGroup'];
  const data = { holidays: [], product: { variantGroups: { dealVariantGroup: null } } };
  const body = { data, errors: [{ message: 'timeout', path }] };
  await backend.rule({ ...query, body, times: 1 });
  await openProduct(page, special.longTitle);
  await expect(page.getByText('화면을 불러오지 못했어요')).toBeVisible();
  await page.getByRole('button', { name: '다시 시도' }).click();
  await expect(title(page)).toHaveText(special.longTitle.title);
});

test('a shared link opens its product, at the start and over an open page', async ({
  page,
  backend,
}) => {
  const linkTo = (itemId: string) =>
    `zumivo://appLink/?shareType=itemShare&zumivoItemId=${itemId}&zumivoInvitorId=friend`;
  const { longTitle, twentyPictures } = special;
  await page.goto(startedBy(linkTo(longTitle._id)));
  await expect(title(page)).toHaveText(longTitle.title);

  await page.getByText('쿠폰 받기 →').click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeVisible();
  // What comes within three seconds is the same link once more.
  await backend.moveTo(new Date(Date.now() + 3000), page);
  await page.evaluate((detail) => {
    for (let time = 0; time < 2; time++)
      window.dispatchEvent(new CustomEvent('app-link', { detail }));
  }, linkTo(twentyPictures._id));
  await expect(title(page)).toHaveText([longTitle.title, twentyPictures.title]);
  await expect(sheet).toHaveCount(0);
  expect((await backend.heard('/users/link-usages', 2)).map(({ body }) => body)).toMatchObject(
    [longTitle, twentyPictures].map(({ _id }) => ({
      action: 'received',
      paramsInfo: { zumivoItemId: _id, zumivoInvitorId: 'friend' },
    })),
  );

  await page.goBack();
  await expect(title(page)).toHaveText(longTitle.title);
  // The browser's own button is still on its way forward again.
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
});

test('the back key closes the sheet under a notice that has just gone, and not the page below', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await openProduct(page, special.withoutReviews);
  await page.getByText('할인쿠폰 받기').click();
  await page.getByText('내 사용 가능').click();
  const notice = page.getByRole('dialog', { name: '쿠폰 발급이 1 건 완료되었어요' });
  await expect(notice).toBeVisible();
  const pressed = page.evaluate(
    () =>
      new Promise<void>((resolve) =>
        new MutationObserver((_changes, observer) => {
          if (document.querySelectorAll('[aria-modal]').length > 1) return;
          observer.disconnect();
          document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
          resolve();
        }).observe(document, { childList: true, subtree: true }),
      ),
  );
  await notice.getByRole('button').click();
  await pressed;
  await expect(page.locator('[aria-modal]')).toHaveCount(0);
  await expect(title(page)).toBeVisible();
});

test('the page that is drawn before any press is gone before anybody can look', async ({
  page,
}) => {
  await page.addInitScript(() => {
    // The observer hears of a change before the browser shows it.
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes]))
        if (node instanceof Element && node.querySelector('[data-testid="product-page"]'))
          document.documentElement.dataset.rehearsal = node.isConnected ? 'seen' : 'unseen';
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await expect(page.locator('html')).toHaveAttribute('data-rehearsal', 'unseen');
});

test('pictures are turned one by one', async ({ page }) => {
  await openProduct(page, special.twentyPictures);
  await expect(productPage(page).getByText('1 / 20')).toBeVisible();
  await page.getByRole('group', { name: '상품 사진 20장' }).hover();
  await page.mouse.wheel(390, 0);
  await expect(productPage(page).getByText('2 / 20')).toBeVisible();
});

/** What each kind of product says, and what it does not. */
const sayings: [keyof typeof special, string[], string[]][] = [
  ['countdownDeal', ['타임특가', '6,000원 즉시 할인'], []],
  ['brandDeal', ['들찬농장', '할인가'], []],
  ['fastArrival', ['밤 12시 전', '모든 상품 무료배송'], ['지금 주문 시']],
  ['paidShipping', ['* 도서산간 배송비 3,000원'], []],
  ['withoutReviews', ['상품정보'], ['구매후기']],
  ['withoutSeller', ['구매후기', '상품정보'], ['상품 더보기']],
  ['for100Won', ['100원'], ['쿠폰가']],
];
test('the page of each kind of product says what there is to say', async ({ page, backend }) => {
  await backend.act({ do: 'lead', itemIds: sayings.map(([name]) => special[name]._id) });
  await page.goto('/');
  for (const [name, said, unsaid] of sayings) {
    await cardOf(page, special[name]).click();
    await expect(title(page)).toHaveText(special[name].title);
    for (const text of said) await expect(productPage(page)).toContainText(text);
    for (const text of unsaid) await expect(productPage(page)).not.toContainText(text);
    await page.goBack();
    await expect(productPage(page)).toHaveCount(0);
  }
});

test('a crop of the farming game is sold through the game alone', async ({ page }) => {
  const { farmHarvest } = special;
  await openProduct(page, farmHarvest);
  await expect(page.getByText('그로비오 안내')).toBeVisible();
  await expect(productPage(page)).toHaveCount(0);

  await page.goto(linkToPage({ itemId: farmHarvest._id, initialComponent: 'Grovio_Harvest' }));
  await expect(title(page)).toHaveText(farmHarvest.title);
  await expect(productPage(page)).toContainText('상품정보');
  for (const text of ['배송비', '무료배송'])
    await expect(productPage(page)).not.toContainText(text);
});

test('what goes with a product in the cart of the brand week opens over the sheet that shows it', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  const { _id: itemId } = special.longTitle;
  await page.goto(linkToPage({ itemId, initialComponent: 'Brand_Week_Sep2025_Top10' }));
  await page.getByText('장바구니 담기').click();
  const sheet = page.getByRole('dialog', { name: '장바구니에 담았어요' });
  await sheet.getByTestId('product-card').first().click();
  await expect(title(page)).toHaveCount(2);
  // A key that comes while the sheet still leaves belongs to it.
  await expect(page.locator('[aria-modal="true"]')).toHaveCount(0);
  await page.goBack();
  await expect(sheet).toBeVisible();
});

test('who opens what is sold out is told so, and can read on', async ({ page }) => {
  await openProduct(page, special.soldOut);
  const notice = page.getByRole('dialog', { name: '주문 불가 안내' });
  await notice.getByRole('button', { name: '확인' }).click();
  await expect(notice).toBeHidden();
  await expect(title(page)).toBeVisible();
});

test('what only adults may see opens once safe search is off', async ({ page, backend }) => {
  await backend.signIn(page, { isAdultAuthenticated: true });
  await openProduct(page, special.ageLimited);
  await page.getByRole('dialog').getByRole('button', { name: '확인' }).click();
  await expect(productPage(page)).toHaveCount(0);
  await page.getByTestId('product-card').filter({ hasText: special.ageLimited.title }).click();
  await expect(title(page)).toBeVisible();
});

test('a member sees the price with their best coupon', async ({ page, backend }) => {
  await backend.signIn(page);
  await backend.rule({
    path: '/users/coupons',
    body: {
      status: 200,
      data: [
        {
          _id: 'half',
          expiresAt: new Date(Date.now() + 86_400_000),
          couponInfo: { discountType: 'percentage', value: 0.5, maxDiscountAmount: 3000 },
        },
      ],
    },
  });
  await openProduct(page, special.longDescription);
  await expect(productPage(page)).toContainText('쿠폰가 42,900원', { useInnerText: true });
});

test('a claimed coupon lowers the price at once', async ({ page, backend }) => {
  await backend.signIn(page);
  await openProduct(page, special.withoutReviews);
  await page.getByText('할인쿠폰 받기').dblclick();
  await page.getByText('내 사용 가능').click();
  const notice = page.getByRole('dialog', { name: '쿠폰 발급이 1 건 완료되었어요' });
  await notice.getByRole('button').click();
  await expect(productPage(page)).toContainText('쿠폰가 14,900원', { useInnerText: true });

  // Whoever has followed the seller for a coupon that did not come gets it later.
  await backend.rule({ path: '/users/coupons/item-coupon', status: 500, times: 2 });
  await page.getByText('팔로우 할인쿠폰').click();
  await page.getByText('알림 설정하고 쿠폰받기').click();
  await page
    .getByRole('dialog', { name: /발급되었는지/ })
    .getByRole('button')
    .click();
  await page.keyboard.press('Escape');
  await expect(page.getByText('알림 설정하고 쿠폰받기')).toHaveCount(0);
  await page.getByText('팔로우 할인쿠폰').click();
  await page.getByText('알림 설정하고 쿠폰받기').click();
  await expect(notice).toBeVisible();
  expect((await backend.heard('/users/sellers/followings'))[0]!.body.followerDiff).toBe(1);
});

test('the gateway can send a user to the page of the shop site', async ({ page, backend }) => {
  await backend.act({ do: 'flags', flags: { 'pdp-webview': true } });
  await openProduct(page, special.longTitle);
  const shopPage = page.frameLocator('iframe');
  await expect(shopPage.locator('#title')).toHaveText(special.longTitle.title);
  await expect(shopPage.locator('#data')).toContainText('"previous_screen_name"');
  await page.goBack();
  await expect(page.locator('iframe')).toHaveCount(0);
});

const paths = { visits: '/users/visits', ads: '/users/ad-visits', seen: '/users/impressions' };

/** The visits of product pages that the backend heard of, and how they ended. */
const visits = async (backend: {
  requests: (path: string) => Promise<{ method: string; body: Visit }[]>;
}) =>
  (await backend.requests(paths.visits)).map(({ method, body }) =>
    method === 'POST'
      ? `${nameOf(body.itemId)}${body.enterFromBackground ? ' again' : ''}`
      : `left: ${body.leftType}`,
  );
interface Visit {
  itemId: string;
  enterFromBackground: boolean | null;
  leftType: string | null;
}
const nameOf = (itemId: string) =>
  Object.entries(special).find(([, { _id }]) => _id === itemId)?.[0] ?? 'another';

/** Opens a product that the buyer has seen: a card counts after a moment wholly in sight. */
async function seeAndOpen(page: Page, backend: Backend, { _id, title: name }: Product) {
  await backend.act({ do: 'lead', itemIds: [_id] });
  await page.goto('/');
  const card = page.getByTestId('product-card').filter({ hasText: name });
  await card.hover();
  await page.mouse.wheel(0, 300);
  await expect
    .poll(async () => JSON.stringify(await backend.requests('/api/v1/logs')))
    .toContain(_id);
  // The log counts a card that is nearly in sight. The page's own timers keep their order, however late they are.
  await card.hover();
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 300)));
  await card.click();
}

test('a visit is recorded with the way to it, with what was seen before, and with its end', async ({
  page,
  backend,
}) => {
  await seeAndOpen(page, backend, special.longTitle);
  const [seen, ...seenLater] = await backend.heard(paths.seen);
  expect(seenLater).toEqual([]);
  const [visit] = await backend.heard(paths.visits);
  const { impressionId, impressionItems } = seen!.body;
  const card = impressionItems.find(({ itemId }: Visit) => itemId === special.longTitle._id);
  expect(card.leftAt).toEqual(expect.any(String));
  expect(visit!.body).toMatchObject({
    itemId: special.longTitle._id,
    impressionId,
    isFrom: card.isFrom,
    enterFromBackground: null,
    query: null,
    searchId: null,
  });

  await page.getByText('전체보기', { exact: true }).click();
  await backend.heard(paths.visits, 2);
  await page.goBack();
  await page.keyboard.press('Escape');
  await expect(productPage(page)).toHaveCount(0);
  await expect
    .poll(() => visits(backend))
    .toEqual(['longTitle', 'left: click_Review', 'left: null']);
  expect(await backend.requests(paths.ads)).toEqual([]);
});

test('whoever looks at something else for a moment is on a new visit', async ({
  page,
  backend,
}) => {
  await seeAndOpen(page, backend, special.longTitle);
  await expect.poll(() => visits(backend)).toEqual(['longTitle']);
  // This follows the visit's answer, without which its end can't be told.
  await backend.heard(paths.seen);
  await leaveAndReturn(page);
  await expect
    .poll(() => visits(backend))
    .toEqual(['longTitle', 'left: goBackground', 'longTitle again']);
});

test('a press on an advertised product is recorded as one', async ({ page, backend }) => {
  await page.goto('/');
  const badge = page.getByText('AD', { exact: true });
  await page.getByTestId('product-card').filter({ has: badge }).first().click();
  expect(await backend.heard(paths.ads)).toHaveLength(1);
});

test('a product is as it was, with its own coupons, when the buyer returns to it', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await openProduct(page, special.fastArrival);
  const coupons = page.getByText('최대 1,000원 할인쿠폰 받기');
  await expect(coupons).toBeVisible();
  const related = productPage(page).getByTestId('product-card').first();
  await scrollTo(related);

  // The coupons of the second product are known only when the buyer is back at the first.
  const letGo = await holdRequests(page, '/users/seller-item-coupon');
  const late = page.waitForResponse(/seller-item-coupon/);
  await related.click();
  await expect(title(page)).toHaveCount(2);
  await page.goBack();
  await expect(title(page)).toHaveCount(1);
  letGo();
  await (await late).finished();
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve as () => void)));
  await expect(coupons).toBeAttached();
  await expect
    .poll(async () => (await visits(backend)).filter((each) => !each.startsWith('left')))
    .toEqual(['fastArrival', 'another', 'fastArrival']);
});

test.describe('in a time zone ahead of Korea', () => {
  test.use({ timezoneId: 'Pacific/Auckland' });
  const { shipsToday } = special;
  const deadline = 14 + (shipsToday.itemIndex % 4);

  test('who orders reads by Korean days and hours whether the parcel still leaves today', async ({
    page,
    backend,
  }) => {
    await backend.act({ do: 'lead', itemIds: [shipsToday._id] });
    for (const [moment, text] of Object.entries({
      [`2026-03-04T${deadline - 1}:59:30`]: '00:00:30내 결제 시',
      [`2026-03-04T${deadline}:00:00`]: `오늘출발 ${deadline}:00 마감`,
      '2026-03-07T09:00:00': '오늘출발 휴무일',
      '2026-05-05T09:00:00': '오늘출발 휴무일',
    })) {
      const now = new Date(`${moment}+09:00`);
      await backend.act({ do: 'clock', now });
      await page.clock.setFixedTime(now);
      if (page.url() === 'about:blank') await page.goto('/');
      await cardOf(page, shipsToday).click();
      await expect(productPage(page), moment).toContainText(text);
      await page.goBack();
      await expect(productPage(page)).toHaveCount(0);
    }
  });

  test('tomorrow is tomorrow in Seoul', async ({ page, backend }) => {
    const nextDay = products.find(
      ({ itemIndex, isBaroArrive, isTodayDeparture }) =>
        itemIndex % 4 === 0 && itemIndex % 10 > 0 && !isBaroArrive && !isTodayDeparture,
    );
    const now = new Date('2026-03-04T21:30:00+09:00');
    await backend.act({ do: 'clock', now });
    await page.clock.setFixedTime(now);
    await openProduct(page, nextDay!);
    await expect(productPage(page)).toContainText('내일 3/5(목)');
  });
});
