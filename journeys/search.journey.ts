import type { Page } from '@playwright/test';
import { holdRequests } from './holdRequests';
import { type Backend, expect, test } from './test';

const box = (page: Page) => page.getByRole('textbox', { name: '검색어' });
const cards = (page: Page) => page.getByTestId('product-card').filter({ visible: true });
const suggestions = (page: Page) => page.getByTestId('suggestions');
const banner = (page: Page) => page.getByRole('button', { name: /시작하기$/ });
const back = (page: Page) => page.getByRole('button', { name: '뒤로 가기' });

/** The page has read what came when it has read an answer that it asked for afterwards. */
const readAnswers = (page: Page) => page.evaluate(() => fetch('/').then((answer) => answer.text()));

/** A few in a hundred visitors see other products in place of the brands. */
const showBrandsToEverybody = (backend: Backend) =>
  backend.act('toggles', { toggles: [{ testName: 'repurchaseItems0422', abRatio: [100] }] });

async function openSearch(page: Page) {
  await page.goto('/');
  await page.getByRole('button', { name: /^검색 / }).click();
  await expect(box(page)).toBeFocused();
}

/** What was searched for, once so many searches are answered. */
const searches = async (backend: Backend, times: number) =>
  (await backend.heard('/bff/graphql', times, 'SearchScreen(V2)?Query')).map(
    ({ body }) => body.variables,
  );

test('Korean grows in the box as it is typed, finds products, and is remembered with what was looked at', async ({
  page,
  backend,
}) => {
  await openSearch(page);
  await expect(page.getByText('최근 본 상품')).toHaveCount(0);
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['ㅅ', '사', '상', '사고', '사과']) {
    await keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
    await expect(box(page)).toHaveValue(text);
  }
  await expect(suggestions(page).getByText('꿀사과')).toBeVisible();
  await expect(box(page)).toHaveValue('사과');
  await keyboard.send('Input.insertText', { text: '사과' });
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toContainText('사과');
  await expect(suggestions(page)).toHaveCount(0);
  await expect(box(page)).not.toBeFocused();
  await expect(page.getByText('연관 검색어')).toBeVisible();

  const visits = async () =>
    (await backend.requests('/users/visits')).filter(({ method }) => method === 'POST').length;
  const names = [];
  for (const place of [0, 1]) {
    const card = cards(page).nth(place);
    names.unshift((await card.innerText()).split('\n')[0]!);
    await card.click();
    await expect(page.getByTestId('product-page').getByText(names[0]!).first()).toBeVisible();
    await expect.poll(visits).toBe(names.length);
    await page.goBack();
    await expect(page.getByTestId('product-page')).toHaveCount(0);
  }

  await back(page).click();
  await expect(box(page)).toBeFocused();
  await expect(box(page)).toHaveValue('');
  await expect(page.getByRole('button', { name: '사과 삭제' })).toBeVisible();
  await back(page).click();
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();

  await page.getByRole('button', { name: /^검색 / }).click();
  await expect(page.getByText('최근 본 상품')).toBeVisible();
  for (const [place, name] of names.entries()) {
    await expect(cards(page).nth(place)).toContainText(name);
  }
  await page.getByRole('button', { name: '사과', exact: true }).click();
  await expect(cards(page).first()).toContainText('사과');
  expect(await searches(backend, 2)).toMatchObject([
    { query: '사과', queryType: 'typing', isFrom: 'Home_Search_SearchResult', searchId: null },
    { query: '사과', queryType: 'history' },
  ]);
});

test('nothing moves under the finger when slow answers or further products come in', async ({
  page,
  backend,
}) => {
  await showBrandsToEverybody(backend);
  const place = async (text: string) =>
    (await page.getByText(text, { exact: true }).filter({ visible: true }).boundingBox())?.y;
  const letBrandsGo = await holdRequests(page, '/sellers/brand/brand-deal');
  await openSearch(page);
  await expect(page.getByText('닭가슴살', { exact: true })).toBeVisible();
  const recommended = await place('닭가슴살');
  const brands = page.waitForResponse(/brand-deal/);
  letBrandsGo();
  await (await brands).finished();
  await readAnswers(page);
  expect(await place('닭가슴살')).toBe(recommended);

  const letRelatedGo = await holdRequests(page, '/items/associated-search-query');
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toContainText('사과');
  const card = await cards(page).first().boundingBox();
  letRelatedGo();
  await expect(page.getByText('연관 검색어')).toBeVisible();
  expect(await cards(page).first().boundingBox()).toEqual(card);

  await back(page).click();
  await expect(page.getByText('브랜드 특가')).toBeVisible();

  await page.keyboard.type('세트');
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toBeVisible();
  await page.mouse.move(195, 500);
  const pages = async () =>
    (await backend.requests('/bff/graphql'))
      .filter(({ body }) => body.query.includes('SearchProductsPaginationQuery'))
      .map(({ body }) => body.variables.after);
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 2500);
      return (await pages()).length;
    })
    .toBeGreaterThan(1);
  await expect(banner(page)).not.toBeInViewport();
  const loaded = await pages();
  expect(new Set(loaded).size).toBe(loaded.length);
});
