/*
 * Scrolls through the product list and checks its paging, retry buttons, impressions and kept
 * position. `openShop` leaves the mouse over the list, because `scroll` turns the wheel wherever
 * the mouse stands. `scrollPages` goes on until the backend has seen enough requests for further
 * pages, so no test has to know how tall the cards are. The list keeps only nearby cards in the
 * document, which is why a card is followed by its text and not by its place.
 */
import type { Page } from '@playwright/test';
import { fixtureProducts } from '../backend/seeds/productList';
import { type Backend, expect, test, toGraphqlRule } from './test';

const getCards = (page: Page) => page.getByTestId('product-card');
const firstPage = toGraphqlRule('CatalogProductsLoaderQuery');
const nextPage = toGraphqlRule('ProductsPaginationQuery');

/**
 * GraphQL requests share one path, so they are told apart by how their query begins. The
 * parenthesis ends the name, so a longer name with the same beginning doesn't count.
 */
const findRequests = async (backend: Backend, { operation }: { operation: string }) =>
  (await backend.requests('/bff/graphql')).filter(({ body }) =>
    body.query.startsWith(`query ${operation}(`),
  );

async function openShop(page: Page) {
  await page.goto('/');
  await expect(getCards(page).first()).toBeVisible();
  await page.mouse.move(195, 500);
}

async function scroll(page: Page) {
  await page.mouse.wheel(0, 1500);
  // Two animation frames give the app a chance to draw and react before the caller measures or
  // scrolls again.
  await page.evaluate(
    () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))),
  );
}

/** Scrolls until `count` further pages have been requested. */
async function scrollPages(
  page: Page,
  backend: Backend,
  count: number,
  onScroll = () => Promise.resolve(),
) {
  for (let pages = 1; pages <= count; pages++) {
    await expect
      .poll(
        async () => {
          // Scrolling is part of the poll and repeats without a pause. The count covers the whole
          // test so far, and one scroll may lead to several requests, so more than `pages` is
          // fine.
          await scroll(page);
          await onScroll();
          return (await findRequests(backend, nextPage)).length;
        },
        { intervals: [0] },
      )
      .toBeGreaterThanOrEqual(pages);
  }
}

test('scrolling requests each page once and renders only nearby cards', async ({
  page,
  backend,
}) => {
  await openShop(page);
  let maxCards = 0;
  await scrollPages(page, backend, 4, async () => {
    maxCards = Math.max(maxCards, await getCards(page).count());
  });
  const pages = (await findRequests(backend, nextPage)).map(({ body }) => body.variables.after);
  // `after` tells where a page begins. If one had been requested twice, the set would be smaller
  // than the list.
  expect(new Set(pages).size).toBe(pages.length);
  expect(maxCards).toBeLessThan(60);
});

test('shows a retry button when the first page fails', async ({ page, backend }) => {
  await backend.rule({ ...firstPage, status: 502, body: 'x' });
  await page.goto('/');
  await expect(page.getByText('불러오지 못했어요.')).toBeVisible();
  await backend.clearRules();
  await page.getByText('다시 시도').click();
  await expect(getCards(page).first()).toBeVisible();
});

test('shows a retry button when a later page fails', async ({ page, backend }) => {
  const fetchStatuses = async () =>
    (await findRequests(backend, nextPage)).map(({ status }) => status);
  await backend.rule({ ...nextPage, status: 502, body: 'x' });
  await openShop(page);
  const failure = page.getByText('불러오지 못했어요.');
  await expect(async () => {
    await scroll(page);
    await expect(failure).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [0] });
  // Scrolling must not send the failed request again and again.
  for (let step = 0; step < 8; step++) await scroll(page);
  await expect(failure).toBeInViewport();
  // Allows a few requests, but not one for each of the eight scrolls.
  expect((await fetchStatuses()).length).toBeLessThan(5);
  await backend.clearRules();
  await page.getByText('다시 시도').click();
  await expect.poll(fetchStatuses).toContain(200);
  await expect(failure).toHaveCount(0);
});

test('returning from a product keeps the scroll position', async ({ page, backend }) => {
  await openShop(page);
  await scrollPages(page, backend, 2);
  // The age-limited product is left out, because a tap on it can lead to a dialog in place of its
  // page.
  const card = getCards(page).filter({ hasNotText: fixtureProducts.ageLimited.title }).nth(4);
  await card.scrollIntoViewIfNeeded();
  // Waits until the list has stopped scrolling.
  await card.click({ trial: true });
  // From here on the card is found by the first line of its text. `nth(4)` could mean another card
  // as soon as the list draws different ones.
  const title = (await card.innerText()).split('\n')[0];
  const sameCard = getCards(page).filter({ hasText: title });
  const place = await sameCard.boundingBox();
  await sameCard.click();
  await expect(page.getByTestId('product-page')).toBeVisible();
  await page.goBack();
  await expect(sameCard).toBeInViewport();
  expect(await sameCard.boundingBox()).toEqual(place);
  // A list that was loaded anew would have sent its first query a second time.
  expect(await findRequests(backend, firstPage)).toHaveLength(1);
});

test('folding the phone keeps the same product at the top', async ({ page, backend }) => {
  await openShop(page);
  const foldedSize = page.viewportSize()!;
  await page.setViewportSize({ width: 690, height: 830 });
  await scrollPages(page, backend, 2);
  // Waits until the list has stopped scrolling.
  await page.waitForTimeout(500);
  // The card right below the tabs.
  const top = await page.evaluate(() => {
    // The card is found by a point it covers: one that reaches from 40 to 340 in height and spans
    // 150 in width fits.
    const [x, y] = [150, 100];
    const isThere = (card: Element) => {
      const box = card.getBoundingClientRect();
      return box.left < x && x < box.right && box.top < y && y < box.bottom;
    };
    return [...document.querySelectorAll('[data-testid="product-card"]')].find(isThere)
      ?.textContent;
  });
  await page.setViewportSize(foldedSize);
  const sameCard = getCards(page).filter({ hasText: top! });
  await expect(async () => {
    const { y, width, height } = (await sameCard.boundingBox())!;
    // A width below 200 shows that the narrow layout is there. The card then has to cover the
    // strip from 90 to 100: with a top of -150 and a height of 300 it ends at 150 and passes.
    expect(width).toBeLessThan(200);
    expect(y).toBeLessThan(100);
    expect(y + height).toBeGreaterThan(90);
  }).toPass({ timeout: 5000 });
});

test('each visible product is logged once, including those on the first screen', async ({
  page,
  backend,
}) => {
  // A body may carry JSON inside a string, where quotes are escaped. The pattern skips
  // backslashes, quotes and colons after `itemId`, so the plain and the escaped form both give the
  // bare id.
  const fetchImpressions = async () =>
    (await backend.requests('/api/v1/logs'))
      .map(({ body }) => JSON.stringify(body))
      .filter((log) => log.includes('productImpression'))
      .flatMap((log) => [...log.matchAll(/itemId[\\":]+(\w+)/g)].map(([, id]) => id));
  await openShop(page);
  await expect.poll(async () => (await fetchImpressions()).length).toBeGreaterThanOrEqual(2);
  await page.mouse.wheel(0, 640);
  await expect.poll(async () => (await fetchImpressions()).length).toBeGreaterThanOrEqual(6);
  const ids = await fetchImpressions();
  expect(new Set(ids).size).toBe(ids.length);
});

test('pull to refresh loads other products', async ({ page }) => {
  await openShop(page);
  const before = await getCards(page).first().innerText();
  // The wheel and the mouse can't pull like a finger, so touch events go through the Chrome
  // DevTools Protocol, which ties this test to Chromium.
  const touch = await page.context().newCDPSession(page);
  const move = (type: 'touchStart' | 'touchMove', y: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 195, y }] });
  // Begins the pull on a product, not on the sections above, which may still be loading.
  await move('touchStart', 560);
  // Six moves, from 580 to 780 in steps of 40, make a drag and not a single jump.
  for (let y = 580; y <= 780; y += 40) await move('touchMove', y);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(getCards(page).first()).not.toHaveText(before, { useInnerText: true });
  await expect(page.getByLabel('새로고침')).toHaveCount(0);
});
