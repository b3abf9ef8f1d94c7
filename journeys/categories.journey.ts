/*
 * Explores the category screens: the overview with its tabs, the product list of a medium
 * category, and the category tabs of the home screen with their rankings. Scroll positions are
 * checked by what is in the viewport, because an element that was scrolled away remains in the
 * DOM. Where the page can't show what the app sent, the journeys read the requests and logs that
 * the backend recorded.
 */
import type { Page } from '@playwright/test';
import { createScreenLink } from '../src/app/screenLinkInTest';
import { expect, openLink, test } from './test';

const cards = (page: Page) => page.getByTestId('product-card');
const openCategories = async (page: Page) => {
  await page.goto('/');
  // Waits for the home screen, which sorts the categories by the user's interests.
  await expect(cards(page).first()).toBeVisible();
  await page.getByRole('tab', { name: '카테고리' }).click();
};
/** Finds a tab on the left of the category screen. */
const getCategoryTab = (page: Page, name: string) =>
  page.getByRole('tablist').filter({ hasNotText: '추천' }).first().getByRole('tab', { name });

test('tapping a tab scrolls to its category, and scrolling selects the tab of the visible category', async ({
  page,
}) => {
  await openCategories(page);
  const beauty = page.getByText('뷰티 카테고리 전체보기');
  await getCategoryTab(page, '뷰티').click();
  await expect(beauty).toBeInViewport();
  await expect(getCategoryTab(page, '뷰티')).toHaveAttribute('aria-selected', 'true');

  // The wheel scrolls whatever is under the pointer, so the pointer has to be over the list first.
  await beauty.hover();
  // Scrolls by 60 pixels at a time and gives the tab 100 ms to follow, without a pause between
  // attempts. A large jump could skip the category whose tab is expected.
  await expect(async () => {
    await page.mouse.wheel(0, 60);
    await expect(getCategoryTab(page, '가전')).toHaveAttribute('aria-selected', 'true', {
      timeout: 100,
    });
  }).toPass({ intervals: [0] });

  await beauty.click();
  await expect(page.getByRole('tab', { name: '뷰티', selected: true })).toBeVisible();
  // The link must lead out of the category screen, to the tab of the same category on the home
  // screen.
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
});

test('a medium category shows its own products, also when opened by a link', async ({
  page,
  backend,
}) => {
  await openCategories(page);
  await page.getByText('프라이팬/냄비').click();
  await expect(page.getByRole('button', { name: '뒤로 가기' })).toBeVisible();
  await expect(page.getByText('실시간 베스트 상품').last()).toBeInViewport();
  await expect(cards(page).last()).toBeVisible();
  // Polls the variables of all GraphQL requests until one has both the category's id and the
  // origin. `objectContaining` tolerates further variables.
  await expect
    .poll(async () => (await backend.requests('/bff/graphql')).map(({ body }) => body.variables))
    .toContainEqual(expect.objectContaining({ c2: 501, isFrom: 'Home_Kitchen_프라이팬/냄비' }));
  await page.getByRole('button', { name: '뒤로 가기' }).click();
  // Going back must return to the same part of the overview, not just to the screen.
  await expect(page.getByText('주방 카테고리 전체보기')).toBeInViewport();

  await page.getByText('프라이팬/냄비').click();
  await expect(cards(page).filter({ hasText: '프라이팬' }).last()).toBeVisible();
  // Follows the link while another medium category is open. The screen has to switch from pans to
  // plates instead of keeping the list it already shows.
  await openLink(page, createScreenLink('MediumCategoryTabNavigator', { mediumCategoryId: 502 }));
  await expect(cards(page).filter({ hasText: '접시' }).last()).toBeVisible();
});

test("a category's list of subcategories stays expanded when the user scrolls down and back up", async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await page.getByRole('tab', { name: '생활' }).click();
  await page.getByText('더 보기').click();
  await expect(page.getByText('자동차용품')).toBeVisible();
  await expect(page.getByText('실시간 베스트 상품')).toBeVisible();
  await expect(cards(page).last()).toBeVisible();
  await page.mouse.move(200, 600);
  // Scrolls repeatedly, because the list is short until its products have loaded.
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(page.getByText('자동차용품')).not.toBeInViewport({ timeout: 500 });
  }).toPass();
  await page.getByRole('button', { name: '맨 위로' }).last().click();
  await expect(page.getByText('자동차용품')).toBeInViewport();
  const requests = await backend.waitForRequests(
    '/bff/graphql',
    1,
    'CategoryTopProductsLoaderQuery',
  );
  // A single entry means that the ranking was requested once, although the user scrolled it out of
  // view and back.
  expect(requests.map(({ body }) => body.variables)).toEqual([{ c1: 5, c2: null }]);

  const bestProducts = page.getByText('실시간 베스트 상품').first();
  await expect(bestProducts).toBeInViewport();
  await page.getByRole('tab', { name: '식품' }).click();
  await expect(bestProducts).not.toBeInViewport();
  // After the switch to another tab, even scrolling to the old tab's heading must not bring it
  // back on screen.
  await bestProducts.evaluate((element) => element.scrollIntoView());
  await expect(bestProducts).not.toBeInViewport();
});

test("a product opened from a category's ranking is logged with that origin", async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await page.getByRole('tab', { name: '뷰티' }).click();
  await expect(page.getByText('실시간 베스트 상품')).toBeVisible();
  // Taps the rank number. Without `exact`, the digit would also match prices and other texts that
  // contain a 1.
  await page.getByText('1', { exact: true }).click();
  await expect(page.getByTestId('product-page')).toBeVisible();
  // Keeps just the screen and the origin, so that whole objects can be compared. The optional
  // chaining covers logs without event properties.
  const fetchPageViews = async () =>
    (await backend.requests('/api/v1/logs')).map(({ body }) => ({
      screen: body.screenName,
      from: body.eventProperties?.isFrom,
    }));
  // Polls, because the product page can be visible before its log has arrived.
  await expect
    .poll(fetchPageViews)
    .toContainEqual({ screen: 'ProductDetailScreen', from: 'Home_Best_Horizontal_Home_Beauty' });
});

test('the grocery section links to its full list', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('tab', { name: '식품' }).click();
  await expect(page.getByText('주미보가 100% 보장')).toBeVisible();
  // The ranking has to start below the visible area, which leaves the first view to the grocery
  // section.
  await expect(page.getByText('실시간 베스트 상품')).not.toBeInViewport();
  await page.getByText('전체 보기').click();
  await expect(page.getByRole('button', { name: '뒤로 가기' })).toBeVisible();
  await expect(page.getByRole('heading', { name: '주미보가 100% 보장' }).first()).toBeVisible();
});
