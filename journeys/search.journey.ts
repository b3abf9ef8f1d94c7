import type { Page } from '@playwright/test';
import { holdRequests } from './holdRequests';
import { type Backend, expect, graphql, openLink, test } from './test';

const box = (page: Page) => page.getByRole('textbox', { name: '검색어' });
const cards = (page: Page) => page.getByTestId('product-card').filter({ visible: true });
const suggestions = (page: Page) => page.getByTestId('suggestions');
const banner = (page: Page) => page.getByRole('button', { name: /시작하기$/ });
const back = (page: Page) => page.getByRole('button', { name: '뒤로 가기' });

/** The page has read what came when it has read an answer that it asked for afterwards. */
const readAnswers = (page: Page) => page.evaluate(() => fetch('/').then((answer) => answer.text()));

/** A few in a hundred visitors see other products in place of the brands. */
const showBrandsToEverybody = (backend: Backend) =>
  backend.act({
    do: 'toggles',
    toggles: [{ testName: 'repurchaseItems0422', abRatio: [100] }],
  });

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

test('a typed word suggests, finds and is remembered', async ({ page, backend }) => {
  await openSearch(page);
  await page.keyboard.type('사과');
  await expect(suggestions(page).getByText('꿀사과')).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toContainText('사과');
  await expect(suggestions(page)).toHaveCount(0);
  await expect(box(page)).not.toBeFocused();
  await expect(page.getByText('연관 검색어')).toBeVisible();

  await back(page).click();
  await expect(box(page)).toBeFocused();
  await expect(box(page)).toHaveValue('');
  await expect(page.getByRole('button', { name: '사과 삭제' })).toBeVisible();
  await back(page).click();
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();

  await openSearch(page);
  await page.getByRole('button', { name: '사과', exact: true }).click();
  await expect(cards(page).first()).toContainText('사과');
  expect(await searches(backend, 2)).toMatchObject([
    { query: '사과', queryType: 'typing', isFrom: 'Home_Search_SearchResult', searchId: null },
    { query: '사과', queryType: 'history' },
  ]);
});

test('Korean grows in the box as it is typed, and Enter searches once it is whole', async ({
  page,
  backend,
}) => {
  await openSearch(page);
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
  expect(await searches(backend, 1)).toMatchObject([{ query: '사과' }]);
});

test('whatever is typed reaches the backend as it is', async ({ page, backend }) => {
  await openSearch(page);
  const lastAsked = (path: string) =>
    expect.poll(async () => (await backend.requests(path)).at(-1)?.query);
  for (const [place, text] of ['A&B', '#', '100% 면', ' 사과 '].entries()) {
    await box(page).fill(text);
    await lastAsked('/keyword/autocomplete').toEqual({ q: text });
    await page.keyboard.press('Enter');
    expect((await searches(backend, place + 1)).at(-1)).toMatchObject({ query: text });
    await lastAsked('/items/associated-search-query').toEqual({ q: text });
  }
});

test('a word that finds nothing says so and leads on', async ({ page }) => {
  await openSearch(page);
  await page.keyboard.type('뷁뷁');
  await page.keyboard.press('Enter');
  await expect(page.getByText('검색어와 일치하는 상품이 없어요')).toBeVisible();
  await page.getByText('원피스', { exact: true }).filter({ visible: true }).click();
  await expect(cards(page).first()).toContainText('원피스');
  await expect(box(page)).toHaveValue('원피스');
});

test('a search that fails says so, and one press tries again', async ({ page, backend }) => {
  await openSearch(page);
  // The landing page would offer to try again as well.
  await backend.heard('/bff/graphql', 1, 'RecentViewedProductsLoaderQuery');
  for (const [word, failure] of Object.entries({
    사과: { drop: true },
    원피스: { status: 500, body: { status: 500 } },
  })) {
    await backend.rule({ path: '/bff/graphql', ...failure });
    await box(page).fill(word);
    await page.keyboard.press('Enter');
    const retry = page.getByRole('button', { name: '다시 시도' });
    await expect(retry).toBeVisible();
    await backend.clearRules();
    await retry.click();
    await expect(cards(page).first()).toContainText(word);
  }
});

test('after a failed search another one shows its result', async ({ page, backend }) => {
  await openSearch(page);
  await backend.rule({ ...graphql('SearchScreenQuery'), status: 502 });
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(page.getByText('불러오지 못했어요.')).toBeVisible();
  await backend.clearRules();
  await box(page).fill('원피스');
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toContainText('원피스');
  await expect(page.getByText('불러오지 못했어요.')).toHaveCount(0);
});

test('a search that is still open begins anew on another journey', async ({ page, backend }) => {
  await openSearch(page);
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toContainText('사과');
  const params = encodeURIComponent(JSON.stringify({ enteringComponent: 'DramaPurchaseScreen' }));
  await openLink(
    page,
    `zumivo://appLink/?shareType=GeneralScreenNavigator&screen=SearchScreen&params=${params}`,
  );
  await expect(box(page)).toHaveValue('');
  await expect(box(page)).toBeFocused();
  await page.keyboard.type('물티슈');
  await page.keyboard.press('Enter');
  expect(await searches(backend, 2)).toMatchObject([
    {},
    { query: '물티슈', isFrom: 'Drama_Search_SearchResult' },
  ]);
});

test('a late suggestion does not replace a newer one', async ({ page }) => {
  await openSearch(page);
  const part = `autocomplete?q=${encodeURIComponent('사과')}`;
  const isIts = (message: { url: () => string }) => message.url().includes(part);
  const letGo = await holdRequests(page, part);
  const asked = page.waitForRequest(isIts);
  await box(page).fill('사과');
  await asked;
  await box(page).fill('원피스');
  await expect(suggestions(page)).toContainText('원피스');
  const late = page.waitForResponse(isIts);
  letGo();
  await (await late).finished();
  await readAnswers(page);
  await expect(suggestions(page)).not.toContainText('사과');
});

test('a search keeps its own text while the box is emptied or filled anew', async ({ page }) => {
  await openSearch(page);
  const letGo = await holdRequests(page, '/bff/graphql');
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('검색 중')).toBeVisible();
  await page.getByRole('button', { name: '검색어 지우기' }).click();
  await box(page).fill('신');
  letGo();
  await expect(cards(page).first()).toContainText('사과');
  await back(page).click();
  await expect(page.getByRole('button', { name: / 삭제$/ })).toHaveCount(1);
  await expect(page.getByRole('button', { name: '사과 삭제' })).toBeVisible();
});

test('further products come without leading back to the top, and once each', async ({
  page,
  backend,
}) => {
  await openSearch(page);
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

test('a guest is invited to sign up above the products', async ({ page }) => {
  await openSearch(page);
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await banner(page).click();
  await expect(page.getByRole('button', { name: /카카오/ })).toBeVisible();
});

test('a member is not invited', async ({ page, backend }) => {
  await backend.signIn(page);
  await openSearch(page);
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toBeVisible();
  await expect(banner(page)).toHaveCount(0);
});

test('a misspelt word is corrected, and the typed one can still be searched', async ({
  page,
  backend,
}) => {
  await openSearch(page);
  await page.keyboard.type('에어프라이아');
  await page.keyboard.press('Enter');
  await expect(page.getByText('에어프라이어(으)로 검색한 결과입니다.')).toBeVisible();
  await page.getByRole('button', { name: /입력하신 에어프라이아/ }).click();
  await expect(page.getByText('검색어와 일치하는 상품이 없어요')).toBeVisible();
  expect((await searches(backend, 2)).at(-1)).toMatchObject({ queryType: 'originalQuery' });
});

test('the history loses one query or all, and says when the server keeps it', async ({
  page,
  backend,
}) => {
  await openSearch(page);
  for (const word of ['사과', '원피스', '텀블러']) {
    await box(page).fill(word);
    await page.keyboard.press('Enter');
    await expect(cards(page).first()).toContainText(word);
  }
  await back(page).click();
  await page.getByRole('button', { name: '사과 삭제' }).click();
  await expect(page.getByRole('button', { name: / 삭제$/ })).toHaveCount(2);
  await backend.heard('/items/delete/search-history');
  await backend.rule({ path: '/items/delete/search-history', status: 500, times: 1, body: {} });
  await page.getByText('모두삭제').click();
  await expect(page.getByText('최근 검색어')).toHaveCount(0);
  const notice = page.getByRole('dialog').filter({ hasText: '삭제하는 과정에 문제가 생겼습니다.' });
  await notice.getByRole('button', { name: '확인' }).click();

  await openSearch(page);
  await expect(page.getByRole('button', { name: / 삭제$/ })).toHaveCount(2);
});

test('the newer screen has the cart beside the box, and opens without its brand deals too', async ({
  page,
  backend,
}) => {
  const flags = { 'brand-deal-v2': true, 'cart-phase-one': true };
  await backend.act({ do: 'flags', flags });
  await showBrandsToEverybody(backend);
  await openSearch(page);
  await expect(page.getByText('브랜드 특가')).toBeVisible();
  await page.keyboard.type('사과');
  await page.getByRole('button', { name: '검색', exact: true }).click();
  await expect(cards(page).first()).toContainText('사과');
  await expect(page.getByRole('button', { name: '장바구니' }).last()).toBeVisible();

  await backend.rule({ ...graphql('SearchScreenV2_BrandDealsV2Query'), status: 502 });
  await openSearch(page);
  await expect(page.getByText('주미보 추천 검색어')).toBeVisible();
  await backend.heard('/bff/graphql', 2, 'SearchScreenV2_BrandDealsV2Query');
  await expect(page.getByText('브랜드 특가')).toHaveCount(0);
});

test('before a query stand the products that the buyer looked at, the last one first', async ({
  page,
  backend,
}) => {
  await openSearch(page);
  await expect(page.getByText('최근 본 상품')).toHaveCount(0);
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(cards(page).first()).toContainText('사과');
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
  await openSearch(page);
  await expect(page.getByText('최근 본 상품')).toBeVisible();
  for (const [place, name] of names.entries()) {
    await expect(cards(page).nth(place)).toContainText(name);
  }
});

test('nothing moves under the finger when slow answers come in', async ({ page, backend }) => {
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
});
