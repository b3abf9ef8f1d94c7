/*
 * Checks how the app serves people who use a keyboard or a screen reader. The first journey walks
 * through the main screens and runs axe on each, usually after waiting for the screen's content.
 * The next three follow the focus when a product page or a dialog closes, and the last one, run in
 * two variants, listens for the announcement of a loading failure. Every axe run goes through
 * `findViolations`, which returns plain records, so an empty array means that the screen passed.
 */
import type { Page } from '@playwright/test';
import { source as checker } from 'axe-core';
import { fixtureProducts, products } from '../backend/seeds/productList';
import { expectAnnounced, recordAnnouncements } from './assistiveInput';
import { holdRequests } from './holdRequests';
import { openProduct } from './openProduct';
import { expect, getLaunchUrl, test, toGraphqlRule } from './test';

const cards = (page: Page) => page.getByTestId('product-card');
const getFocused = (page: Page) => page.locator(':focus');

/** Colors whose low contrast is accepted. */
const ignoredColors = new Set([
  '#eb4f47',
  '#ff3e3e',
  '#f8323e',
  '#a5a6a8',
  '#9e9e9e',
  '#bdbdbd',
  '#777777',
  '#6296e5',
  // Semi-transparent black on white.
  '#787878',
]);

/**
 * Injects axe's source into the current page, runs it there and returns one record per offending
 * node, without the contrast findings that involve an accepted color. The source is injected on
 * each call, because a `page.goto` between two scans discards the window along with its globals.
 */
async function findViolations(page: Page) {
  await page.evaluate(checker);
  const results = await page.evaluate(async () => {
    // axe can't measure the contrast of texts below an overlay, even if the overlay is empty.
    const layers = [...document.querySelectorAll<HTMLElement>('div')].filter(
      (layer) =>
        getComputedStyle(layer).pointerEvents === 'none' &&
        !layer.textContent &&
        !layer.querySelector('img, svg'),
    );
    // Hides the layers by visibility, not display, so that the layout stays the same while axe
    // measures it.
    for (const { style } of layers) style.visibility = 'hidden';
    const { violations } = await window.axe.run(document, {
      iframes: false,
      // A card's accessible name leaves out some of its visible text on purpose.
      rules: { 'label-content-name-mismatch': { enabled: false } },
    });
    for (const { style } of layers) style.visibility = '';
    // One violation can cover several nodes. Flattening gives each node its own record, so a rule
    // broken by three buttons yields three records with the same id.
    return violations.flatMap(({ id, nodes }) =>
      nodes.map(({ any, html }) => ({ id, html, colors: any[0]?.data })),
    );
  });
  // Findings of other rules always stay, and `colors` is read for contrast findings only, because
  // other checks may not supply it. One accepted color is enough: #9e9e9e on #ffffff is dropped,
  // while #999999 on #ffffff is kept.
  return results.filter(
    ({ id, colors }) =>
      id !== 'color-contrast' ||
      !(ignoredColors.has(colors.fgColor) || ignoredColors.has(colors.bgColor)),
  );
}

/**
 * Gives the code inside `page.evaluate` a type for `window.axe`. It creates nothing at run time,
 * the injected source does.
 */
declare global {
  interface Window {
    axe: typeof import('axe-core');
  }
}

test('axe finds no violations on the home, category, search, sign-in, product and review screens', async ({
  page,
}) => {
  // Compares with an empty array instead of checking a count, so that a failure prints the rule,
  // the markup and the colors of each node.
  const expectNothingWrong = async () => expect(await findViolations(page)).toEqual([]);
  // Reduces motion, because half-faded elements would have too little contrast.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  await expect(cards(page).first()).toBeVisible();
  await expectNothingWrong();

  await page.getByRole('tab', { name: '카테고리' }).click();
  await expect(page.getByText('주방 카테고리 전체보기')).toBeVisible();
  await expectNothingWrong();

  await page.getByRole('button', { name: /^검색 / }).click();
  await expect(page.getByText('주미보 추천 검색어')).toBeVisible();
  await expectNothingWrong();
  // The keyboard types into whatever has the focus, so the field must have it before the next
  // step.
  await expect(page.getByRole('textbox', { name: '검색어' })).toBeFocused();
  await page.keyboard.type('사과');
  await page.keyboard.press('Enter');
  await expect(cards(page).filter({ visible: true }).first()).toContainText('사과');
  await expectNothingWrong();

  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await expectNothingWrong();
  await page.getByRole('button', { name: '휴대폰 번호로 계속하기' }).click();
  await expect(page.getByLabel('휴대폰 번호')).toBeFocused();
  await expectNothingWrong();

  await openProduct(page, fixtureProducts.longTitle);
  await expect(page.getByText('상품정보', { exact: true })).toBeVisible();
  await expectNothingWrong();
  await page.getByText('쿠폰 받기 →').click();
  const sheet = page.getByRole('dialog', { name: '쿠폰받고 더 싸게 사자!' });
  // A sheet that is still below the edge of the screen already counts as visible. Waiting for the
  // viewport keeps the scan from starting before the sheet has slid in.
  await expect(sheet.getByRole('button', { name: '휴대폰 번호로 계속하기' })).toBeInViewport();
  await expectNothingWrong();

  // The filter opened below works by options, so the journey takes a product with at least two
  // option groups. The seeds must contain one, otherwise the destructuring throws here.
  const { _id } = products.find(({ optionGroups }) => optionGroups.length > 1)!;
  const reviews = `zumivo://appLink?screen=ReviewScreenV2&itemId=${_id}`;
  await page.goto(getLaunchUrl(reviews));
  await page.getByRole('button', { name: '옵션별 필터' }).click();
  await expect(page.getByRole('dialog').getByRole('tab').first()).toBeInViewport();
  await expectNothingWrong();
});

test('a product can be opened by keyboard, and closing it returns the focus to its card', async ({
  page,
  backend,
}) => {
  const { title } = fixtureProducts.countdownDeal;
  await backend.simulate('lead', { itemIds: [fixtureProducts.countdownDeal._id] });
  // The pattern is anchored at its end only: anything may precede the position, but the name must
  // close with two prices, such as `12,900원, 9,900원`.
  const name = new RegExp(`번째 상품 ${title}, 정가 [\\d,]+원, [\\d,]+원$`);
  await page.goto('/');
  const card = page.getByRole('button', { name });
  await card.focus();
  await page.keyboard.press('Space');
  const buy = page.getByRole('button', { name: /혼자 구매하기/ });
  await expect(buy).toBeVisible();
  await expect(page.getByLabel('상품 이름', { exact: true })).toHaveText(title);
  // The Tab key reaches the purchase buttons before the product's details.
  for (let step = 0; step < 4; step++) await page.keyboard.press('Tab');
  // The buy button has to be the fourth stop, so another focusable element in front of it changes
  // the count.
  await expect(buy).toBeFocused();
  for (let step = 0; step < 8; step++) {
    await page.keyboard.press('Tab');
    // Matches an element only if it is both focused and a card. The check follows each key press,
    // because the focus could enter a card and leave it again within the eight steps.
    await expect(getFocused(page).and(cards(page))).toHaveCount(0);
  }
  await page.keyboard.press('Escape');
  await expect(card).toBeFocused();

  const categories = page.getByRole('tab', { name: '카테고리' });
  await categories.focus();
  await page.keyboard.press('Space');
  await expect(categories).toHaveAttribute('aria-selected', 'true');
});

/**
 * Waits until the dialog itself has moved the focus to the named button, then activates it by
 * Enter. Since nothing is clicked, a dialog that doesn't take the focus fails here.
 */
async function pressDialogButton(page: Page, name: string) {
  await expect(page.getByRole('dialog').getByRole('button', { name })).toBeFocused();
  await page.keyboard.press('Enter');
}

test('a rejected verification code returns the focus to its field', async ({ page, backend }) => {
  backend.allowErrors('/users/login');
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: '휴대폰 번호로 계속하기' }).click();
  await page.getByLabel('휴대폰 번호').fill('01088889999');
  await page.getByRole('button', { name: '인증번호 받기' }).click();
  const field = page.getByLabel('인증 번호');
  await expect(field).toBeFocused();
  // Sends a code that is surely wrong: `1111` if the real one is `0000`, and `0000` in all other
  // cases.
  await field.fill((await backend.getVerificationCode('01088889999')) === '0000' ? '1111' : '0000');
  await page.keyboard.press('Enter');
  await pressDialogButton(page, '확인');
  await expect(field).toBeFocused();
});

test('the cancel button gets the focus again when the user decides to keep the order', async ({
  page,
  backend,
}) => {
  await backend.signIn(page, { phoneNumber: '01088889999' });
  await page.goto(getLaunchUrl('zumivo://appLink?screen=MyOrderListScreen'));
  const cancel = page.getByRole('button', { name: '취소하기' }).first();
  await cancel.focus();
  await page.keyboard.press('Enter');
  await pressDialogButton(page, '돌아가기');
  await expect(cancel).toBeFocused();
});

// Covers both ways of announcing. Without `ariaNotify`, the message can only be recorded from a
// live region.
for (const hasAriaNotify of [true, false]) {
  test(`a screen reader announces that a category's ranking failed to load (${hasAriaNotify ? 'with' : 'without'} ariaNotify)`, async ({
    page,
    backend,
  }) => {
    const isAnimating = () =>
      page.evaluate(() =>
        document.getAnimations().some(({ playState }) => playState === 'running'),
      );
    // Has to come before `page.goto`, because an init script only affects later page loads.
    await recordAnnouncements(page, { hasAriaNotify });
    await page.emulateMedia({ reducedMotion: 'reduce' });
    const failingQuery = toGraphqlRule('CategoryTopProductsLoaderQuery');
    await backend.rule({ ...failingQuery, status: 502, body: 'x' });
    // Keeps the failing answer back until `release` is called, so that the loading state can be
    // examined first.
    const release = await holdRequests(page, failingQuery.operation);
    await page.goto('/');
    await page.getByRole('tab', { name: '가전' }).click();
    await expect(page.getByText('실시간 베스트 상품')).toBeVisible();
    // The request is still held at this point, so this looks at the loading state, in which
    // nothing may move under reduced motion.
    expect(await isAnimating()).toBe(false);
    release();
    // Checks the visible message first, because it disappears soon.
    await expect(page.getByText('잠시 문제가 발생했어요.').first()).toBeVisible();
    await expectAnnounced(page, '잠시 문제가 발생했어요.');
    // The ranking's heading has to disappear after the failure, while the subcategories and the
    // products of the category still show up.
    await expect(page.getByText('실시간 베스트 상품')).toHaveCount(0);
    await expect(page.getByText('주방가전')).toBeVisible();
    await expect(cards(page).last()).toBeVisible();
  });
}
