import { expect, test } from './test';

test('the shop opens with products', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toContainText('꿀사과');
});
