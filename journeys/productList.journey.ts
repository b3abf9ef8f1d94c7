import type { Page } from '@playwright/test';
import { special } from '../backend/seeds/productList';
import { expect, test } from './test';

type Backend = Parameters<Parameters<typeof test>[2]>[0]['backend'];

const cards = (page: Page) => page.getByTestId('product-card');
const firstPage = { path: '/bff/graphql', operation: 'CatalogProductsLoaderQuery' };
const nextPage = { path: '/bff/graphql', operation: 'ProductsPaginationQuery' };

const asked = async (backend: Backend, { operation }: { operation: string }) =>
  (await backend.requests('/bff/graphql')).filter(({ body }) =>
    body.query.startsWith(`query ${operation}(`),
  );

async function openShop(page: Page) {
  await page.goto('/');
  await expect(cards(page).first()).toBeVisible();
  await page.mouse.move(195, 500);
}

async function scroll(page: Page, steps: number, each = () => Promise.resolve()) {
  for (let step = 0; step < steps; step++) {
    await page.mouse.wheel(0, 1500);
    await page.waitForTimeout(60);
    await each();
  }
}

test('scrolling asks for each page once and draws only what is near', async ({ page, backend }) => {
  await openShop(page);
  let most = 0;
  await scroll(page, 12, async () => {
    most = Math.max(most, await cards(page).count());
  });
  const pages = (await asked(backend, nextPage)).map(({ body }) => body.variables.after);
  expect(pages.length).toBeGreaterThan(3);
  expect(new Set(pages).size).toBe(pages.length);
  expect(most).toBeLessThan(60);
});

test('a first page that fails says so, and one press brings the products', async ({
  page,
  backend,
}) => {
  await backend.rule({ ...firstPage, status: 502, body: 'x' });
  await page.goto('/');
  await expect(page.getByText('불러오지 못했어요.')).toBeVisible();
  await backend.clearRules();
  await page.getByText('다시 시도').click();
  await expect(cards(page).first()).toBeVisible();
});

test('a later page that fails says so, and one press brings it', async ({ page, backend }) => {
  const answers = async () => (await asked(backend, nextPage)).map(({ status }) => status);
  await openShop(page);
  await backend.rule({ ...nextPage, status: 502, body: 'x' });
  await scroll(page, 8);
  await expect(page.getByText('불러오지 못했어요.')).toBeInViewport();
  expect((await answers()).length).toBeLessThan(5);
  await backend.clearRules();
  await page.getByText('다시 시도').click();
  await expect.poll(answers).toContain(200);
  await expect(page.getByText('불러오지 못했어요.')).toHaveCount(0);
});

test('a buyer who returns from a product finds the list where it was', async ({
  page,
  backend,
}) => {
  await openShop(page);
  await scroll(page, 6);
  const card = cards(page).filter({ hasNotText: special.ageLimited.title }).nth(4);
  await card.scrollIntoViewIfNeeded();
  // Waits until the list has come to rest.
  await card.click({ trial: true });
  const [title, place] = [await card.innerText(), await card.boundingBox()];
  await card.click();
  await expect(page.getByTestId('product-page')).toBeVisible();
  await page.goBack();
  const same = cards(page).filter({ hasText: title.split('\n')[0] });
  await expect(same).toBeInViewport();
  expect(await same.boundingBox()).toEqual(place);
  expect(await asked(backend, firstPage)).toHaveLength(1);
});

test('what the buyer sees is recorded once, from the first screen on', async ({
  page,
  backend,
}) => {
  const seen = async () =>
    (await backend.requests('/api/v1/logs'))
      .map(({ body }) => JSON.stringify(body))
      .filter((log) => log.includes('productImpression'))
      .flatMap((log) => [...log.matchAll(/itemId[\\":]+(\w+)/g)].map(([, id]) => id));
  await openShop(page);
  await expect.poll(async () => (await seen()).length).toBeGreaterThanOrEqual(2);
  await page.mouse.wheel(0, 640);
  await expect.poll(async () => (await seen()).length).toBeGreaterThanOrEqual(6);
  const ids = await seen();
  expect(new Set(ids).size).toBe(ids.length);
});

test('pulling the list down brings other products', async ({ page }) => {
  await openShop(page);
  const before = await cards(page).first().innerText();
  const touch = await page.context().newCDPSession(page);
  const move = (type: 'touchStart' | 'touchMove', y: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 195, y }] });
  // On a product: what stands above them is still on its way.
  await move('touchStart', 560);
  for (let y = 580; y <= 780; y += 40) await move('touchMove', y);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(cards(page).first()).not.toHaveText(before, { useInnerText: true });
  await expect(page.getByLabel('새로고침')).toHaveCount(0);
});
