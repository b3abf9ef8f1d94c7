/*
 * Checks the search from the empty search screen to the results: suggestions while Korean text is
 * composed, remembered queries and products, a steady layout when responses are late, and paging
 * without repeated requests. The helpers at the top find the elements on whichever search screen
 * is open. What the user sees is compared with the requests that the backend recorded, whose
 * variables tell how a search was started and which page of results was asked for.
 */
import type { Page } from '@playwright/test';
import { holdRequests } from './holdRequests';
import { type Backend, expect, test } from './test';

const getSearchBox = (page: Page) => page.getByRole('textbox', { name: '검색어' });
const getCards = (page: Page) => page.getByTestId('product-card').filter({ visible: true });
const getSuggestions = (page: Page) => page.getByTestId('suggestions');
const getBanner = (page: Page) => page.getByRole('button', { name: /시작하기$/ });
const getBackButton = (page: Page) => page.getByRole('button', { name: '뒤로 가기' });

/** Sends one more request, to wait until the page has processed all earlier responses. */
const waitForResponses = (page: Page) =>
  page.evaluate(() => fetch('/').then((response) => response.text()));

const showBrandsToEverybody = (backend: Backend) =>
  backend.simulate('toggles', { toggles: [{ testName: 'repurchaseItems0422', abRatio: [100] }] });

async function openSearch(page: Page) {
  await page.goto('/');
  await page.getByRole('button', { name: /^검색 / }).click();
  await expect(getSearchBox(page)).toBeFocused();
}

/**
 * The pattern accepts the query name with and without `V2`. Returns the variables of the recorded
 * searches in the order of the requests.
 */
const fetchSearches = async (backend: Backend, times: number) =>
  (await backend.waitForRequests('/bff/graphql', times, 'SearchScreen(V2)?Query')).map(
    ({ body }) => body.variables,
  );

test('the search suggests queries during Korean input, and remembers queries and viewed products', async ({
  page,
  backend,
}) => {
  await openSearch(page);
  await expect(page.getByText('최근 본 상품')).toHaveCount(0);
  // Playwright's keyboard can't compose text as an input method does, so this talks to Chromium
  // directly. Each step replaces the whole composed text instead of adding to it.
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['ㅅ', '사', '상', '사고', '사과']) {
    await keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
    // Checked after each step, because a page that writes an older value back into the field would
    // break the composition.
    await expect(getSearchBox(page)).toHaveValue(text);
  }
  await expect(getSuggestions(page).getByText('꿀사과')).toBeVisible();
  await expect(getSearchBox(page)).toHaveValue('사과');
  // Ends the composition with its final text, so that Enter submits the query.
  await keyboard.send('Input.insertText', { text: '사과' });
  await page.keyboard.press('Enter');
  await expect(getCards(page).first()).toContainText('사과');
  await expect(getSuggestions(page)).toHaveCount(0);
  await expect(getSearchBox(page)).not.toBeFocused();
  await expect(page.getByText('연관 검색어')).toBeVisible();

  const visits = async () =>
    (await backend.requests('/users/visits')).filter(({ method }) => method === 'POST').length;
  const names = [];
  for (const position of [0, 1]) {
    const card = getCards(page).nth(position);
    // Puts the newest name first, as the list of viewed products does: after viewing A and then B,
    // `names` is [B, A].
    names.unshift((await card.innerText()).split('\n')[0]!);
    await card.click();
    await expect(page.getByTestId('product-page').getByText(names[0]!).first()).toBeVisible();
    // Waits until the visit has reached the backend, so that the two visits are recorded in the
    // order of the clicks.
    await expect.poll(visits).toBe(names.length);
    await page.goBack();
    await expect(page.getByTestId('product-page')).toHaveCount(0);
  }

  // The first step back leads to the empty search screen, and only the second one to the home tab.
  await getBackButton(page).click();
  await expect(getSearchBox(page)).toBeFocused();
  await expect(getSearchBox(page)).toHaveValue('');
  await expect(page.getByRole('button', { name: '사과 삭제' })).toBeVisible();
  await getBackButton(page).click();
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();

  await page.getByRole('button', { name: /^검색 / }).click();
  await expect(page.getByText('최근 본 상품')).toBeVisible();
  for (const [position, name] of names.entries()) {
    await expect(getCards(page).nth(position)).toContainText(name);
  }
  await page.getByRole('button', { name: '사과', exact: true }).click();
  await expect(getCards(page).first()).toContainText('사과');
  // Both searches have the same text, so `queryType` has to tell the typed one from the one picked
  // from the history.
  expect(await fetchSearches(backend, 2)).toMatchObject([
    { query: '사과', queryType: 'typing', isFrom: 'Home_Search_SearchResult', searchId: null },
    { query: '사과', queryType: 'history' },
  ]);
});

test("the search screens don't jump when responses are late, and don't request a page of results twice", async ({
  page,
  backend,
}) => {
  await showBrandsToEverybody(backend);
  const position = async (text: string) =>
    (await page.getByText(text, { exact: true }).filter({ visible: true }).boundingBox())?.y;
  const releaseBrands = await holdRequests(page, '/sellers/brand/brand-deal');
  await openSearch(page);
  await expect(page.getByText('닭가슴살', { exact: true })).toBeVisible();
  const positionBefore = await position('닭가슴살');
  // Starts listening before the response is released. The position is compared only after the page
  // has had the chance to use the late response, as the check would otherwise pass too early.
  const brands = page.waitForResponse(/brand-deal/);
  releaseBrands();
  await (await brands).finished();
  await waitForResponses(page);
  expect(await position('닭가슴살')).toBe(positionBefore);

  const releaseRelated = await holdRequests(page, '/items/associated-search-query');
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(getCards(page).first()).toContainText('사과');
  const card = await getCards(page).first().boundingBox();
  releaseRelated();
  await expect(page.getByText('연관 검색어')).toBeVisible();
  // The related queries are visible by now, and the first card must not have moved to make room
  // for them.
  expect(await getCards(page).first().boundingBox()).toEqual(card);

  await getBackButton(page).click();
  await expect(page.getByText('브랜드 특가')).toBeVisible();

  await page.keyboard.type('세트');
  await page.keyboard.press('Enter');
  await expect(getCards(page).first()).toBeVisible();
  await page.mouse.move(195, 500);
  // Collects the cursor of each request for a further page of results.
  const pages = async () =>
    (await backend.requests('/bff/graphql'))
      .filter(({ body }) => body.query.includes('SearchProductsPaginationQuery'))
      .map(({ body }) => body.variables.after);
  // Keeps scrolling until at least two further pages were requested, since a single request can't
  // show a repetition.
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 2500);
      return (await pages()).length;
    })
    .toBeGreaterThan(1);
  await expect(getBanner(page)).not.toBeInViewport();
  const cursors = await pages();
  // A set drops duplicates: the cursors a, b, b would give a size of 2 against a length of 3.
  expect(new Set(cursors).size).toBe(cursors.length);
});
