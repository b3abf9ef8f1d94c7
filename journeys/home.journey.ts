import type { Page } from '@playwright/test';
import { confirm } from './signIn';
import { closeWelcomeNotice, expect, extendBriefTimeouts, leaveAndReturn, test } from './test';

const cards = (page: Page) => page.getByTestId('product-card');
const homeTabs = (page: Page) => page.getByRole('tablist').first().getByRole('tab');

test("members see a brand week's tab first, followed by the recommendations", async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await backend.simulate('flags', { flags: { 'is-brand-week-a-opened': true } });
  const picture = `${backend.origin}/favicon.ico`;
  await backend.rule({
    path: '/tab/v1/tabs',
    body: {
      data: [
        { name: '봄맞이', destinationUrl: '/spring', imageUrl: picture, selectionColor: 'green' },
      ],
    },
  });
  await extendBriefTimeouts(page);
  await page.goto('/');
  await expect(cards(page).first()).toBeVisible();
  await expect(homeTabs(page).nth(0)).toHaveAccessibleName('봄맞이');
  await expect(homeTabs(page).nth(1)).toHaveText('추천');
  await expect(homeTabs(page).nth(2)).toHaveText('기획전');
});

test("the ad sheet's button opens the advertised screen", async ({ page, backend }) => {
  const offer = {
    adType: 'PMF_BOTTOM_SHEET',
    mainText: '오늘의 순위',
    landingUrl: 'BestDealScreen',
  };
  await backend.rule({ path: '/assistant/bottomsheet', body: { status: 200, data: offer } });
  await backend.signIn(page);
  await page.goto('/');
  const sheet = page.getByRole('dialog', { name: '오늘의 순위' });
  await sheet.getByRole('button', { name: '바로가기' }).click();
  await expect(page.getByText(/실시간 순위$/).first()).toBeVisible();
});

test("the home screen's ad waits until the user returns from another screen", async ({
  page,
  backend,
}) => {
  const path = '/assistant/bottomsheet';
  const data = { adType: 'PMF_BOTTOM_SHEET', mainText: '오늘의 순위' };
  await backend.rule({ path, body: { status: 200, data }, hold: true });
  await backend.signIn(page);
  await page.goto('/');
  await backend.waitUntilHeld(path);
  await cards(page).first().click();
  await expect(page.getByTestId('product-page')).toBeVisible();
  await backend.clearRules();
  await backend.waitForRequests(path);
  const sheet = page.getByRole('dialog', { name: '오늘의 순위' });
  await expect(sheet).toHaveCount(0);
  await backend.rule({ path, body: { status: 200, data } });
  await page.keyboard.press('Escape');
  await expect(sheet).toBeVisible();
});

test('when a guest becomes a member, the home screen returns to the recommendations', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await homeTabs(page).filter({ hasText: '가전' }).click();
  await expect(homeTabs(page).filter({ hasText: '가전' })).toHaveAttribute('aria-selected', 'true');

  const [request] = await backend.waitForRequests('/legacy/api/v1/users/me');
  const headers = { 'x-access-token': request!.headers['x-access-token']! };
  const guest = await fetch(`${backend.origin}/account/legacy/api/v1/users/me`, { headers });
  const { data } = await guest.json();
  const member = { status: 200, data: { ...data, needsLogin: false } };
  await backend.rule({ path: '/legacy/api/v1/users/me', body: member });
  await leaveAndReturn(page);
  await expect(homeTabs(page).first()).toHaveText('추천');
  await expect(homeTabs(page).first()).toHaveAttribute('aria-selected', 'true');
  await expect(cards(page).first()).toBeInViewport();
});

test('the home screen shows its products even if other requests are slow or fail', async ({
  page,
  backend,
}) => {
  await backend.rule({ path: '/tab/v1/tabs', status: 500, body: 'no JSON' });
  await backend.rule({ path: '/users/search-place-holder', drop: true });
  await backend.rule({ path: '/varilo/*', delayMs: 60_000 });
  await page.goto('/');
  await expect(cards(page).first()).toBeVisible();
  await expect(page.getByRole('button', { name: '검색 주미보에서 검색하기' })).toBeVisible();
});

test('the home screen adds the missing quick links when the toggles load late', async ({
  page,
  backend,
}) => {
  await backend.rule({ path: '/legacy/api/v1/users/toggles', hold: true });
  await page.goto('/');
  const quickLink = (name: string) => page.getByRole('button', { name, exact: true });
  await expect(quickLink('베스트')).toBeInViewport();
  await expect(quickLink('로크리')).toHaveCount(0);
  await backend.clearRules();
  await expect(quickLink('로크리')).toBeInViewport();
});

test('when the categories fail to load, the home screen works and the category tab offers a retry', async ({
  page,
  backend,
}) => {
  await backend.rule({ path: '/items/categories/trees', status: 500 });
  await page.goto('/');
  await expect(cards(page).first()).toBeVisible();
  await page.getByRole('tab', { name: '카테고리' }).click();
  const retry = page.getByRole('button', { name: '다시 시도' });
  await expect(retry).toBeVisible();
  await backend.clearRules();
  // The button may have disappeared already, because the app also retries automatically.
  await retry.click({ timeout: 1000 }).catch(() => {});
  await expect(retry).toHaveCount(0);
  await page.getByRole('tab', { name: '홈' }).click();
  await expect(page.getByRole('tab', { name: '식품' })).toBeVisible();
});

test('the home screen shows the news sheet after the user has signed in', async ({
  page,
  backend,
}) => {
  await backend.simulate('toggles', { toggles: [{ MainRawBottomSheet: true }] });
  const banner = {
    imageType: 'mainRBSheet',
    isRBSheetAvailable: true,
    screen: 'BestDealScreen',
    title: '오늘의 순위',
  };
  await backend.rule({ path: '/users/imagebanners/all', body: { status: 200, data: [banner] } });
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  const kakao = page.getByRole('button', { name: '카카오로 3초만에 시작하기' });
  await kakao.click();
  await page.getByRole('button', { name: '취소' }).click();
  await confirm(page, '카카오톡이 설치되어 있는지');
  await kakao.click();
  await page.getByRole('button', { name: /최하늘/ }).click();
  await closeWelcomeNotice(page);
  await page.getByRole('tab', { name: '홈' }).click();
  const sheet = page.getByRole('dialog', { name: '오늘의 소식' });
  await sheet.getByRole('button', { name: '이벤트 모두 보기' }).click();
  await expect(page.getByRole('heading', { name: '이벤트 전체보기' })).toBeVisible();
  await page.getByRole('button', { name: '오늘의 순위' }).click();
  await expect(page.getByText(/실시간 순위$/).first()).toBeVisible();
});
