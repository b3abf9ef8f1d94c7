import { expect, test } from './test';

const pagesAsked = async (requests: { body: { query: string; variables: { after?: string } } }[]) =>
  requests
    .filter(({ body }) => body.query.includes('ProductsPaginationQuery'))
    .map(({ body }) => body.variables.after);

test('scrolling asks for each page once and draws only what is near', async ({ page, backend }) => {
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await page.mouse.move(195, 500);
  let most = 0;
  for (let step = 0; step < 30; step++) {
    await page.mouse.wheel(0, 1500);
    await page.waitForTimeout(60);
    most = Math.max(most, await page.getByTestId('product-card').count());
  }
  const pages = await pagesAsked(await backend.requests('/bff/graphql'));
  expect(pages.length).toBeGreaterThan(3);
  expect(new Set(pages).size).toBe(pages.length);
  expect(most).toBeLessThan(60);
});

test('a first page that fails says so, and one press brings the products', async ({
  page,
  backend,
}) => {
  await backend.rule({
    path: '/bff/graphql',
    operation: 'CatalogProductsLoaderQuery',
    status: 502,
    body: 'x',
  });
  await page.goto('/');
  await expect(page.getByText('불러오지 못했어요.')).toBeVisible();
  await backend.clearRules();
  await page.getByText('다시 시도').click();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
});
