import { products } from '../backend/productList';
import { expect, test } from './test';

test('the shop opens with products', async ({ page }) => {
  await page.goto('/');
  const card = await page.getByTestId('product-card').first().innerText();
  expect(products.some(({ title }) => card.includes(title))).toBe(true);
});
