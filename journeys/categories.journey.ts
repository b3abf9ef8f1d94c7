import type { Page } from '@playwright/test';
import { expect, test } from './test';

const cards = (page: Page) => page.getByTestId('product-card');
const openCategories = async (page: Page) => {
  await page.goto('/');
  await page.getByRole('tab', { name: '카테고리' }).click();
};
/** The tabs on the left of the category tab. */
const jumpTab = (page: Page, name: string) =>
  page.getByRole('tablist').filter({ hasNotText: '추천' }).first().getByRole('tab', { name });

test('the category tab jumps to a category and follows the reader', async ({ page }) => {
  await openCategories(page);
  const beauty = page.getByText('뷰티 카테고리 전체보기');
  await jumpTab(page, '뷰티').click();
  await expect(beauty).toBeInViewport();
  await expect(jumpTab(page, '뷰티')).toHaveAttribute('aria-selected', 'true');

  // The list has come to rest by then, and the tabs follow it again.
  await page.waitForTimeout(1000);
  await beauty.hover();
  await page.mouse.wheel(0, 500);
  await expect(jumpTab(page, '가전')).toHaveAttribute('aria-selected', 'true');

  await beauty.click();
  await expect(page.getByRole('tab', { name: '뷰티', selected: true })).toBeVisible();
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
});

test('a medium category shows its own products', async ({ page, backend }) => {
  await openCategories(page);
  await page.getByText('프라이팬/냄비').click();
  await expect(page.getByRole('button', { name: '뒤로 가기' })).toBeVisible();
  await expect(cards(page).last()).toBeVisible();
  const asked = (await backend.requests('/bff/graphql')).filter(
    ({ body }) => body.variables.c2 === 501,
  );
  expect(asked.map(({ body }) => body.variables.isFrom ?? '')).toContain(
    'Home_Kitchen_프라이팬/냄비',
  );
  await page.getByRole('button', { name: '뒤로 가기' }).click();
  await expect(page.getByText('주방 카테고리 전체보기')).toBeInViewport();
});
