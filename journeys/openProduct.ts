import type { Page } from '@playwright/test';
import type { Product } from '../backend/seeds/Product';

/** Puts the product first on the home screen, opens the app and taps the product's card. */
export async function openProduct(page: Page, { _id, title }: Product) {
  await page.request.post('/__local/act', { data: { do: 'lead', itemIds: [_id] } });
  await page.goto('/');
  await page.getByTestId('product-card').filter({ hasText: title }).first().click();
}
