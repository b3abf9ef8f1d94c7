/*
 * Checks how deal screens react to time and to failing requests. Tests about time set the clock
 * that the app and the backend share, or move the backend's alone to make the two disagree. Tests
 * about failures add a rule that answers one query or path with status 500, look for the error
 * message, clear the rule, and expect the list to recover. The rule must be cleared before the
 * step that should succeed.
 */
import { deals } from '../backend/deals/dealDefinitions';
import { koreanDateOf } from '../backend/seeds/koreanDays';
import { products } from '../backend/seeds/productList';
import { createScreenLink } from '../src/app/screenLinkInTest';
import { scrollTo } from './scrollTo';
import { expect, extendBriefTimeouts, getLaunchUrl, openLink, test, toGraphqlRule } from './test';

const tenMinuteDeal = deals.find(({ type }) => type === 'tenMinDeal')!;
/**
 * Picks a product that is part of the ten-minute deal but has no deal of its own, and that can be
 * bought without an age check, so nothing else affects its price or the purchase.
 */
const product = products.find(
  (each) =>
    !each.soldOut && !each.ageLimited && each.deal === undefined && tenMinuteDeal.includes(each),
)!;

test("a ten-minute deal starts while its page is open, and can't be bought after it has ended", async ({
  page,
  backend,
}) => {
  // The purchase at the end is meant to be refused, so an error on this path must not fail the
  // test.
  backend.allowErrors('/orders/nicepay-requests');
  const today = koreanDateOf(new Date());
  const toKoreanTime = (time: string) => `${today}T${time}+09:00`;
  // Screens below the current one can stay in the page, so the same text may exist twice. Hidden
  // copies are ignored.
  const getVisibleText = (text: string | RegExp) => page.getByText(text).filter({ visible: true });
  // Five minutes before the deal starts.
  await backend.setTime(toKoreanTime('19:55:00'), page);
  await backend.signIn(page, { phoneNumber: '01088889999' });
  const link = createScreenLink('ProductDetailScreen', {
    itemId: product._id,
    isFrom: 'HeartScreen',
  });
  await page.goto(getLaunchUrl(link));
  await expect(getVisibleText('아직 오픈 전이에요!')).toBeVisible();

  // The page shows the deal when it starts, without a reload.
  await backend.setTime(toKoreanTime('19:59:58'), page);
  // The clock is two seconds short of 20:00, so the deal isn't there yet. The assertion retries
  // until it appears.
  await expect(getVisibleText('10분 핫딜')).toBeVisible();
  await getVisibleText('2인 팀구매 열기').click();
  await expect(getVisibleText(/결제하기/).last()).toBeVisible();
  // Only the backend's clock moves on, so the app still shows the ended deal.
  await backend.simulate('clock', { now: toKoreanTime('20:10:01') });
  // The deal lasts from 20:00 to 20:10. At 20:10:01 the backend refuses the price that the app
  // still offers.
  await getVisibleText(/결제하기/)
    .last()
    .click();
  await expect(getVisibleText(/상품 가격이 바뀌었어요/)).toBeVisible();
});

test('after the first day, a member without a purchase is offered first-purchase prices', async ({
  page,
  backend,
}) => {
  // Two days ago, so that the member's first day is over.
  const registeredAt = new Date(Date.now() - 2 * 86_400_000).toISOString();
  await backend.signIn(page, { registeredAt });
  await page.goto('/');
  await page.getByRole('button', { name: '할인 받기' }).click();
  await expect(page.getByText('첫구매 고객님께만 혜택을 드려요!')).toBeVisible();
  const offer = page.getByRole('button', { name: '첫구매 할인 적용하기' });
  await expect(offer).toBeVisible();
  // Closing the offer must lead to the products, not out of the app.
  await page.keyboard.press('Escape');
  await expect(offer).toBeHidden();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
});

test('a deal list that fails to load affects neither other lists nor the next visit', async ({
  page,
  backend,
}) => {
  const today = koreanDateOf(new Date());
  // At 14:05 the deals of 2 p.m. are running and those of 3 p.m. are still to come. The test needs
  // both kinds.
  await backend.setTime(`${today}T14:05:00+09:00`, page);
  await backend.signIn(page);
  await page.goto('/');
  const home = page.getByTestId('product-card').first();
  await expect(home).toBeVisible();
  const open = () => openLink(page, 'zumivo://appLink/?shareType=TimeDealScreen');
  // Fails a single query, so the home list can show that it isn't affected.
  await backend.rule({ ...toGraphqlRule('TimeDealListLoaderQuery'), status: 500 });
  await open();
  await expect(page.getByText('불러오지 못했어요.').filter({ visible: true })).toBeVisible();
  await page.goBack();
  await expect(home).toBeVisible();
  // Expects no such tab in the page at all, not just a hidden one. This confirms that the failed
  // screen is closed before it is opened again.
  await expect(page.getByText('오후 2시')).toHaveCount(0);
  await backend.clearRules();
  // Moves the clock, because the app ignores a second link within three seconds.
  await backend.setTime(`${today}T14:10:00+09:00`, page);
  await open();
  const rows = page.getByText(/개 구매중$/).first();
  await expect(rows).toBeVisible();

  // Defined once but looked up at each use: it finds nothing under the 2 p.m. tab and finds a
  // product after the switch to 3 p.m.
  const upcomingLabel = page.getByText('오픈 예정').filter({ visible: true }).first();
  await expect(upcomingLabel).toHaveCount(0);
  await page.getByRole('tab', { name: '오후 3시' }).click();
  await upcomingLabel.click();
  // Tapping a deal that hasn't started must leave the user in the list.
  await expect(page.getByRole('tab', { name: '오후 3시' })).toBeVisible();
  await page.getByRole('tab', { name: '오후 2시' }).click();

  // Repeats the failure inside the open screen: the error in one category must not remain when the
  // user returns to the other.
  await backend.rule({ ...toGraphqlRule('TimeDealListLoaderQuery'), status: 500 });
  await page.getByRole('tab', { name: '식품', exact: true }).last().click();
  await expect(page.getByText('불러오지 못했어요.').filter({ visible: true })).toBeVisible();
  await backend.clearRules();
  await page.getByRole('tab', { name: '전체', exact: true }).last().click();
  await expect(rows).toBeVisible();

  await backend.rule({ path: '/items/brand/new-brand-deal-items', status: 500 });
  await page.getByRole('tab').nth(1).click();
  await expect(page.getByText('불러오지 못했어요.').filter({ visible: true })).toBeVisible();
  await backend.clearRules();
  await page.getByRole('tab').first().click();
  await expect(page.getByRole('button', { name: /^브랜드딜/ }).first()).toBeVisible();
});

test("the row of brands isn't re-created while another brand's products load", async ({
  page,
  backend,
}) => {
  // Set before the app is opened, so that its first load already uses this version of the screen.
  await backend.simulate('flags', { flags: { 'brand-deal-v2': true } });
  await backend.signIn(page);
  await extendBriefTimeouts(page);
  const link = createScreenLink('BrandDealScreen');
  await page.goto(getLaunchUrl(link));
  const brand = page.getByRole('tab', { name: '멍냥마루' });
  // A handle holds on to this one DOM element. A locator would search again and would also accept
  // a new element in its place.
  const element = await brand.elementHandle();
  await brand.click();
  await expect(page.getByText(/사료/).first()).toBeVisible();
  // An element that was replaced is no longer connected to the document. If there was no handle,
  // the result is undefined, which fails as well.
  expect(await element?.evaluate((each) => each.isConnected)).toBe(true);
});

test('bestsellers that failed to load while scrolling can be retried', async ({
  page,
  backend,
}) => {
  const rankingPath = '/items/categories/top-skus';
  const link = createScreenLink('BestDealScreen');
  await backend.signIn(page);
  await page.goto(getLaunchUrl(link));
  const titles = page.getByText(/실시간 순위$/);
  await expect(titles.first()).toBeVisible();
  const last = page.getByTestId('product-card').getByText('9', { exact: true });
  await expect(last.first()).toBeVisible();
  // Takes the number of requests so far as the starting point, since it can be more than 3. If it
  // is 3, the failed loads bring it to 5 and the retry to 7.
  const { length } = await backend.waitForRequests(rankingPath, 3);
  await backend.rule({ path: rankingPath, status: 500 });
  const retry = page.getByRole('button', { name: '다시 시도' });
  await scrollTo(retry);
  const requests = await backend.waitForRequests(rankingPath, length + 2);
  // The rule is removed before the tap, or the retry would fail too.
  await backend.clearRules();
  await retry.click();
  await backend.waitForRequests(rankingPath, requests.length + 2);
  await expect(retry).toHaveCount(0);
});
