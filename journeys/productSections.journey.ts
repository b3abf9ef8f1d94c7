import type { Page } from '@playwright/test';
import { products, special } from '../backend/seeds/productList';
import { sellerWith } from '../backend/seeds/sellerList';
import { holdRequests } from './holdRequests';
import { openProduct } from './openProduct';
import { scrollTo } from './scrollTo';
import { expect, test } from './test';

const heart = (page: Page) => page.getByRole('checkbox', { name: '찜하기' });
const full = /rgb\(255, 62, 62\)/;
const label = (page: Page) => heart(page).getByText('찜하기');
const wish = 'useCreateWishProductMutation';

test('the heart of a guest fills at once and survives a reload', async ({ page, backend }) => {
  const letGo = await holdRequests(page, wish);
  await openProduct(page, special.longTitle);
  await heart(page).click();
  await expect(label(page)).toHaveCSS('color', full);
  letGo();
  await backend.heard('/bff/graphql', 1, wish);

  await openProduct(page, special.longTitle);
  await expect(label(page)).toHaveCSS('color', full);
});

test('a heart that the server refuses goes back', async ({ page }) => {
  const letGo = await holdRequests(page, wish);
  await openProduct(page, special.linkOnly);
  await heart(page).click();
  await expect(label(page)).toHaveCSS('color', full);
  letGo();
  await expect(label(page)).not.toHaveCSS('color', full);
});

test("a seller's page reaches nothing around it, and the back key closes its enlargement first", async ({
  page,
}) => {
  await openProduct(page, special.brokenDescription);
  // Most buyers never get to it: it is loaded for those who do.
  await expect(page.locator('iframe')).toHaveCount(0);
  await page.getByText('상품정보', { exact: true }).scrollIntoViewIfNeeded();
  const description = page.frameLocator('iframe').first();
  await expect(description.getByText('옻칠을 세 번 올렸습니다.')).toBeAttached();
  await expect(description.locator('#reached')).toHaveText('');
  const reviews = page.getByText('구매후기 61건');
  await expect(reviews).toBeVisible();

  await page.getByText('상품 상세 확대보기').click();
  const end = page.getByText('확대보기 닫기');
  await expect(end).toBeVisible();
  const enlarged = page.frameLocator('iframe').last();
  await enlarged.getByText('배송 안내 보기').click();
  await expect(enlarged.getByText('옻칠을 세 번 올렸습니다.')).toBeVisible();
  await page.goBack();
  await expect(end).toBeHidden();
  await expect(reviews).toBeAttached();
});

test('a blocked review is gone, with its photo, and stays away', async ({ page, backend }) => {
  await backend.signIn(page);
  await openProduct(page, special.fastArrival);
  const reviews = page.getByText('신고/차단');
  const firstText = page.getByText('재구매입니다.');
  await expect(reviews).toHaveCount(3);
  await expect(firstText).toBeVisible();

  await backend.rule({ path: '/users/block-review', drop: true });
  await reviews.first().click();
  await page.getByRole('button', { name: '차단하기' }).click();
  await expect(page.getByRole('dialog')).toContainText('차단되었는지 확인하지 못했어요');
  await page.getByRole('button', { name: '확인' }).click();
  await expect(firstText).toBeVisible();

  await backend.heard('/users/block-review', 2);
  await backend.clearRules();
  await reviews.first().click();
  await page.getByRole('button', { name: '차단하기' }).click();
  await page.getByRole('button', { name: '확인' }).click();
  await expect(firstText).toBeHidden();
  await expect(reviews).toHaveCount(3);

  await openProduct(page, special.fastArrival);
  await expect(reviews).toHaveCount(3);
  await expect(firstText).toBeHidden();
});

test('photos turn by a swipe and close by a pull', async ({ page }) => {
  await openProduct(page, special.fastArrival);
  await page.getByLabel('후기 사진 2').click();
  const place = page.getByText(/^\d \/ 7$/);
  await expect(place).toHaveText('2 / 7');
  const drag = async (x: number, y: number) => {
    await page.mouse.move(195, 300);
    await page.mouse.down();
    await page.mouse.move(195 + x, 300 + y, { steps: 8 });
    await page.mouse.up();
  };
  await drag(-180, 0);
  await expect(place).toHaveText('3 / 7');
  await drag(180, 0);
  await expect(place).toHaveText('2 / 7');
  await drag(0, 200);
  await expect(place).toBeHidden();
});

test('a related product opens on top, and the first page is as it was left', async ({ page }) => {
  await openProduct(page, special.fastArrival);
  await expect(page.getByText('상품정보', { exact: true })).toBeVisible();
  const productPage = page.getByTestId('product-page');
  const card = productPage.getByTestId('product-card').first();
  await scrollTo(card);
  // A pointer finds it once it has come to rest.
  await card.hover();
  const before = await card.boundingBox();
  await card.click();
  await expect(productPage).toHaveCount(2);
  // The second press meets the button of the first page, which stays.
  await page.getByRole('button', { name: '뒤로', exact: true }).last().dblclick();
  await expect(productPage).toHaveCount(1);
  await expect.poll(() => card.boundingBox()).toEqual(before);
});

test('a guest has no link to share', async ({ page }) => {
  await openProduct(page, special.longTitle);
  await page.getByLabel('공유').click();
  await expect(page.getByRole('dialog')).toContainText('로그인 후 이용 가능합니다');
});

test('what other shops take for the same is told beside the option, and one by one when asked', async ({
  page,
}) => {
  const compared = products.find(
    ({ skuCatalogId, optionGroups: [first, second], soldOut }) =>
      skuCatalogId && first!.options.length > 1 && !second && !soldOut,
  )!;
  await openProduct(page, compared);
  await expect(page.getByText(/^타사 대비 .+원 절약$/)).toBeVisible();
  await page.getByRole('button', { name: '비교하기 >' }).click();
  const comparison = page.getByRole('dialog', { name: '가격비교' });
  await expect(comparison.getByText(/더 저렴해요/)).toBeVisible();
  for (const shop of ['네이버', '쿠팡', '다나와', 'zumivo'])
    await expect(comparison.getByText(shop)).toBeVisible();
});

test('who sells a product is told below it, and a report names the product', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  const { _id, sellerId, title } = special.longTitle;
  await openProduct(page, special.longTitle);
  const row = (name: RegExp) => page.getByTestId('product-page').getByRole('button', { name });
  await scrollTo(row(/^상품 문의/));
  await row(/^상품정보제공고시/).click();
  await expect(page.getByRole('heading', { name: '상품정보제공고시' })).toBeVisible();
  await page.keyboard.press('Escape');
  await row(/판매자 안내/).click();
  await expect(page.getByText(sellerWith(sellerId)!.displayName).last()).toBeVisible();
  await page.keyboard.press('Escape');

  await row(/^상품 문의/).click();
  await page.getByRole('button', { name: '신고하기' }).click();
  await expect(page.getByText(title).last()).toBeVisible();
  await page.getByRole('button', { name: '신고 분류를 선택해주세요' }).click();
  await page.getByRole('radio', { name: '중복되어 등록된 상품' }).click();
  await page.getByLabel('신고 내용').fill('같은 상품이 또 있어요.');
  await page.getByRole('button', { name: '신고하기' }).last().click();
  await expect(page.getByText('신고가 접수되었습니다')).toBeVisible();
  const [report] = await backend.heard('/users/feedback/item-report');
  expect(report!.body).toMatchObject({
    itemId: _id,
    reason: 'duplicate-item',
    message: '중복되어 등록된 상품;\n같은 상품이 또 있어요.',
  });
});
