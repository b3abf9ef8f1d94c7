import type { Page } from '@playwright/test';
import type { Product } from '../backend/Product';

/** Presses the first card of the shop, behind which this product lies instead of its own. */
export async function openProduct(page: Page, { _id }: Product) {
  let isOpened = false;
  await page.route('**/bff/graphql', (route) => {
    const body = route.request().postDataJSON();
    if (isOpened || !body.query.startsWith('query ProductDetailScreenQueryQuery('))
      return route.fallback();
    isOpened = true;
    body.variables.itemId = _id;
    return route.continue({ postData: JSON.stringify(body) });
  });
  await page.getByTestId('product-card').first().click();
}
