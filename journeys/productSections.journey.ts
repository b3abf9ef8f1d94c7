/*
 * Checks the product page while a user moves through it: the seller's description in its iframe,
 * the photo viewer, the related products and the price comparison. Each test begins with
 * `openProduct` and a product from the seed lists, so it shares nothing with the others but those
 * lists. Opened product pages stack up as elements with the test id `product-page`, and the tests
 * tell the oldest one from the top one with `first` and `last`. Where a position must survive, it
 * is measured before leaving the page and compared after coming back.
 */
import type { Locator } from '@playwright/test';
import { plainProducts } from '../backend/deals/plainProducts';
import { fixtureProducts, products } from '../backend/seeds/productList';
import { openProduct } from './openProduct';
import { scrollTo } from './scrollTo';
import { expect, test } from './test';

test("a seller's description can't access the app", async ({ page }) => {
  await openProduct(page, fixtureProducts.brokenDescription);
  // The description loads only when the user scrolls near it.
  await expect(page.locator('iframe')).toHaveCount(0);
  await page.getByText('상품정보', { exact: true }).scrollIntoViewIfNeeded();
  const description = page.frameLocator('iframe').first();
  await expect(description.getByText('옻칠을 세 번 올렸습니다.')).toBeAttached();
  await expect(description.locator('#reached')).toHaveText('');
  const reviews = page.getByText('구매후기 61건');
  await expect(reviews).toBeVisible();

  await page.getByText('상품 상세 확대보기').click();
  const closeButton = page.getByText('확대보기 닫기');
  await expect(closeButton).toBeVisible();
  // The enlarged view adds a second iframe, so `last` finds it, while `first` above found the one
  // within the page.
  const enlargedDescription = page.frameLocator('iframe').last();
  // A click inside the description must not replace it, so its text is checked again afterwards.
  await enlargedDescription.getByText('배송 안내 보기').click();
  await expect(enlargedDescription.getByText('옻칠을 세 번 올렸습니다.')).toBeVisible();
  // Has to be read while the enlarged view is open, because going back removes that iframe. The
  // same markup is served as a whole page below.
  const html = await page.locator('iframe').last().getAttribute('srcdoc');
  await page.goBack();
  await expect(closeButton).toBeHidden();
  await expect(reviews).toBeAttached();

  // Shows the description without an iframe, as the web view on phones does.
  await page.route('**/description', (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: html! }),
  );
  await page.goto('/description');
  await page.getByText('교환 안내 보기').click();
  await expect(page.getByText('옻칠을 세 번 올렸습니다.')).toBeVisible();
  // The pattern ends at `description`, so even a fragment added to the address by the click would
  // fail here.
  expect(page.url()).toMatch(/description$/);
});

test('a horizontal swipe shows the next photo, and pulling a photo down closes it', async ({
  page,
}) => {
  await openProduct(page, fixtureProducts.fastArrival);
  await page.getByLabel('후기 사진 2').click();
  const place = page.getByText(/^\d \/ 7$/);
  await expect(place).toHaveText('2 / 7');
  // Starts at the same point each time: `drag(-180, 0)` ends at x = 15 and `drag(180, 0)` at x =
  // 375. The eight steps give the page a series of move events instead of a single jump.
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

test('opening a related product keeps the scroll position of the first page', async ({ page }) => {
  await openProduct(page, fixtureProducts.fastArrival);
  await expect(page.getByText('상품정보', { exact: true })).toBeVisible();
  const productPage = page.getByTestId('product-page');
  const card = productPage.getByTestId('product-card').first();
  await scrollTo(card);
  // `hover` waits until the card has stopped moving.
  await card.hover();
  // A bounding box is relative to the viewport, so an equal box at the end means that the page is
  // scrolled exactly as before.
  const before = await card.boundingBox();
  await card.click();
  await expect(productPage).toHaveCount(2);
  // A double click must close only one of the two product pages.
  await page.getByRole('button', { name: '뒤로', exact: true }).last().dblclick();
  await expect(productPage).toHaveCount(1);
  await expect.poll(() => card.boundingBox()).toEqual(before);
});

test('going back to an unmounted product page restores its scroll position and selected option', async ({
  page,
}) => {
  await openProduct(page, plainProducts.find(({ variants }) => variants.length > 1)!);
  const pages = page.getByTestId('product-page');
  const option = pages.first().getByRole('radio').nth(1);
  await option.click();
  await pages.getByRole('group', { name: /^상품 사진/ }).hover();
  // The wheel acts on whatever is under the mouse, hence the `hover` over the photos first.
  await page.mouse.wheel(390, 0);
  const picture = pages.first().getByText(/^2 \/ \d+$/);
  await expect(picture).toBeVisible();

  const photo = pages
    .first()
    .getByLabel(/^후기 사진/)
    .last();
  await photo.scrollIntoViewIfNeeded();
  // The row of review photos has a horizontal scroll position of its own, which this records.
  const photoX = (await photo.boundingBox())!.x;

  const getRelatedCard = (place: Locator) => place.getByTestId('product-card').first();
  const card = getRelatedCard(pages.first());
  await scrollTo(card);
  await card.hover();
  const before = await card.boundingBox();
  const maxDepth = 6;
  for (let pageCount = 2; pageCount <= maxDepth; pageCount++) {
    // The first card is already in view, and `scrollTo` turns the wheel at least once, so calling
    // it for page 2 would spoil the position stored in `before`.
    if (pageCount > 2) await scrollTo(getRelatedCard(pages.last()));
    await getRelatedCard(pages.last()).click();
    await expect(pages).toHaveCount(pageCount);
    await expect(pages.last().getByRole('radio').first()).toBeAttached();
  }
  // The first page still counts among the six containers, but its content is gone. Without this
  // proof of unmounting, the checks after going back would only show that a mounted page stays as
  // it is.
  await expect(card).toHaveCount(0);
  await expect(option).toHaveCount(0);

  for (let pageCount = maxDepth - 1; pageCount >= 1; pageCount--) {
    await page.goBack();
    await expect(pages).toHaveCount(pageCount);
  }
  await expect.poll(() => card.boundingBox()).toEqual(before);
  await expect(option).toBeChecked();
  await option.scrollIntoViewIfNeeded();
  await expect(picture).toBeAttached();
  // Compares only x, because scrolling to the option has just changed y.
  await expect.poll(async () => (await photo.boundingBox())!.x).toBe(photoX);
});

test('a product page shows how much cheaper the product is than in other shops', async ({
  page,
}) => {
  // `skuCatalogId` is tested first, so `first!` is read only for products that have one. The
  // product needs exactly one option group with at least two options.
  const comparedProduct = products.find(
    ({ skuCatalogId, optionGroups: [first, second], soldOut }) =>
      skuCatalogId && first!.options.length > 1 && !second && !soldOut,
  )!;
  await openProduct(page, comparedProduct);
  await expect(page.getByText(/^타사 대비 .+원 절약$/)).toBeVisible();
  await page.getByRole('button', { name: '비교하기 >' }).click();
  const comparison = page.getByRole('dialog', { name: '가격비교' });
  await expect(comparison.getByText(/더 저렴해요/)).toBeVisible();
  for (const shop of ['네이버', '쿠팡', '다나와', 'zumivo'])
    await expect(comparison.getByText(shop)).toBeVisible();
});
