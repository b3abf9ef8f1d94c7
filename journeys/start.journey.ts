/*
 * Checks how the app starts and recovers: registering a guest, launch links, the back button,
 * expired sessions, maintenance, missing connections, slow or broken responses, updates and splash
 * ads. Most tests follow one pattern: they set rules on the backend, open the app, and then clear
 * the rules to see whether it recovers without losing its place. Rules have to be set before the
 * page sends the request concerned. Tests about timeouts and retries also install a fake clock
 * before opening the page, and move it only after the awaited request has been sent.
 */
import type { Page } from '@playwright/test';
import { products } from '../backend/seeds/productList';
import { expect, getLaunchUrl, leaveAndReturn, openLink, test } from './test';

/**
 * Each request to this path registers one guest, so several tests count them to find out whether a
 * new guest was created.
 */
const registrationPath = '/users/pre-login';
const userPath = '/legacy/api/v1/users/me';
/**
 * The home tab's own row of tabs comes first in the page, and the app's main tab bar last.
 */
const getHomeTabs = (page: Page) => page.getByRole('tablist').first().getByRole('tab');
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('a guest is registered at the first start and kept until the account is deleted', async ({
  page,
  backend,
}) => {
  backend.allowErrors('/users/app-versions');
  // Runs before the page's own scripts and records the moment when the first product card appears.
  // It observes `document`, as there is no body yet. Disconnecting after the first hit keeps a
  // single mark.
  await page.addInitScript(() => {
    const mark = () => {
      if (!document.querySelector('[data-testid="product-card"]')) return;
      performance.mark('first-card');
      observer.disconnect();
    };
    const observer = new MutationObserver(mark);
    observer.observe(document, { childList: true, subtree: true });
  });
  const startPage = await (await page.goto('/'))!.text();
  const fetchScripts = () =>
    page.evaluate(() => {
      const [firstCard] = performance.getEntriesByName('first-card');
      return performance
        .getEntriesByType('resource')
        .map(({ name, startTime }) => ({
          path: new URL(name).pathname,
          isEarly: !firstCard || startTime < firstCard.startTime,
        }))
        .filter(({ path }) => path.endsWith('.js'));
    });
  // A script is deferred if the HTML of the start page doesn't mention it.
  const isDeferred = ({ path }: { path: string }) => !startPage.includes(path);
  const card = await page.getByTestId('product-card').first().innerText();
  expect(products.some(({ title }) => card.includes(title))).toBe(true);
  // Waits for at least one deferred script, because the next check would pass on an empty list
  // without proving anything.
  await expect.poll(async () => (await fetchScripts()).filter(isDeferred)).not.toEqual([]);
  expect((await fetchScripts()).filter(isDeferred).filter(({ isEarly }) => isEarly)).toEqual([]);

  // A list of texts also fixes the number and order of the tabs. The two without text are found by
  // their accessible names below.
  await expect(getHomeTabs(page)).toHaveText(
    // Two tabs show pictures instead of text.
    [
      '이벤트',
      '추천',
      '',
      '',
      '식품',
      '생활',
      '가전',
      '주방',
      '뷰티',
      '패션',
      '육아',
      '건강',
      '펫용품',
      '리빙',
    ],
  );
  for (const name of ['브랜드딜', '기획전']) {
    await expect(page.getByRole('tab', { name })).toBeVisible();
  }
  await expect(getHomeTabs(page).filter({ hasText: '추천' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  await expect(page.getByRole('button', { name: /^검색 '.+' 검색해 보세요$/ })).toBeVisible();

  const requests = await backend.waitForRequests('/bff/graphql', 1, 'CatalogProductsLoaderQuery');
  // The first start must not load the recommended products twice.
  expect(requests).toHaveLength(1);
  const isFrom = 'Home_Home_Recommend_RecommendForMe';
  expect(requests[0]!.body.variables).toMatchObject({ c1: -1, c2: -1, isFrom, journeyBlock: null });

  const [guest, ...others] = await backend.requests(registrationPath);
  expect(others).toEqual([]);
  // A guest who is about to be registered can't have a session yet, so the request must not carry
  // a token.
  expect(Object.keys(guest!.headers)).not.toContain('x-access-token');
  expect(Object.keys(guest!.headers)).not.toContain('x-app-codepush-version');
  const [record] = await backend.waitForRequests(userPath);
  // The token of the new guest, needed below to delete the account.
  const session = record!.headers['x-access-token']!;
  expect(session).toBeTruthy();

  await page.reload();
  await expect(tab(page, '홈')).toBeVisible();
  // The session survives a reload, so the count stays at one.
  expect(await backend.requests(registrationPath)).toHaveLength(1);

  // Deletes the account without the app's knowledge. The stored session is then worthless, and the
  // next start has to register a second guest.
  await fetch(`${backend.origin}/backend/users`, {
    method: 'DELETE',
    headers: { 'x-access-token': session },
  });
  await page.reload();
  await expect(tab(page, '홈')).toBeVisible();
  expect(await backend.requests(registrationPath)).toHaveLength(2);
});

test("the browser's back button returns to the home tab first, and then leaves the app", async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  // Puts a page from outside the app into the history, so that leaving the app at the end has
  // somewhere to go.
  await page.goto('/__local/requests');
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(page.getByRole('tablist').last().getByRole('tab')).toHaveText([
    '홈',
    '콘텐츠',
    '카테고리',
    '관심상품',
    '내 정보',
  ]);
  for (const name of ['콘텐츠', '카테고리', '관심상품', '내 정보']) {
    await tab(page, name).click();
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
  }
  // Four tabs were opened, but a single step back must lead to the home tab, not to the tab
  // before.
  await page.goBack();
  await expect(tab(page, '홈')).toHaveAttribute('aria-selected', 'true');
  await expect(page).toHaveURL('/');

  // The same rule holds within the home tab: back leads to `추천` from any of these tabs.
  for (const name of ['가전', '브랜드딜']) {
    await tab(page, name).click();
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
    await page.goBack();
    await expect(tab(page, '추천')).toHaveAttribute('aria-selected', 'true');
  }

  await page.reload();
  await tab(page, '카테고리').click();
  await expect(tab(page, '카테고리')).toHaveAttribute('aria-selected', 'true');
  // Escape has to act like the back button. The step back after it must leave the app at once,
  // even though the page was reloaded in between.
  await page.keyboard.press('Escape');
  await expect(tab(page, '홈')).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(page).toHaveURL(/requests/);
});

test("the guest's registration contains the params of the launch link", async ({
  page,
  backend,
}) => {
  await page.goto(getLaunchUrl('zumivo://adLink/naver/7'));
  await expect(tab(page, '홈')).toBeVisible();
  const [guest] = await backend.requests(registrationPath);
  // The link `adLink/naver/7` is split into channel and number, and the number stays a string.
  expect(guest!.body.dynamicLinkParams).toEqual({ channel: 'naver', adNumber: '7', type: 'ad' });
  // The registration has already reported the launch link, so it must not be reported a second
  // time.
  expect(await backend.requests('/users/link-usages')).toEqual([]);

  // The guest exists by now, so this link needs a request of its own.
  await openLink(page, 'zumivo://adLink/kakao/8');
  await expect.poll(() => backend.requests('/users/link-usages')).toHaveLength(1);
});

test("a failed health check or an expired session doesn't discard typed text", async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await page.goto('/');
  await page.getByRole('button', { name: /검색/ }).first().click();
  const field = page.getByRole('textbox');
  await field.fill('사과즙');
  // The expected counts include earlier requests: one at the start, a second for the return that
  // fails with 500, and a third for the return after it.
  await backend.waitForRequests('/health-check', 1);
  await backend.rule({ path: '/health-check', status: 500, times: 1 });
  await leaveAndReturn(page);
  await backend.waitForRequests('/health-check', 2);
  await leaveAndReturn(page);
  await backend.waitForRequests('/health-check', 3);
  await backend.waitForRequests('/users/codepush-versions', 3);

  // The user is notified once, although several requests fail with 401.
  const paths = ['/health-check', '/users/codepush-versions'];
  // Holds both requests until both have arrived. Clearing the rules then lets them fail together,
  // which is the case where a second notice could appear.
  for (const path of paths) await backend.rule({ path, status: 401, hold: true });
  await leaveAndReturn(page);
  for (const path of paths) await backend.waitUntilHeld(path);
  await backend.clearRules();
  const notice = page
    .getByRole('dialog')
    .filter({ hasText: '인증이 만료되어 로그아웃되었습니다.' });
  await notice.getByRole('button').click();
  // No other dialog may be waiting behind the one just closed.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The member signed in without registering as a guest, so this one request belongs to the guest
  // who replaces the member.
  await expect.poll(() => backend.requests(registrationPath)).toHaveLength(1);
  await expect(field).toHaveValue('사과즙');

  await page.keyboard.press('Escape');
  await tab(page, '내 정보').click();
  // Only somebody who is signed out sees this button, so the session has really ended.
  await expect(page.getByRole('button', { name: '카카오로 3초만에 시작하기' })).toBeVisible();
});

test('while an event is running, its tab replaces the category tab', async ({ page, backend }) => {
  // Takes minutes relative to now: (-5, 5) is running, and (5, 9) begins in five minutes.
  const createDisplayTime = (from: number, to: number) => ({
    startDateTime: new Date(Date.now() + from * 60_000).toISOString(),
    endDateTime: new Date(Date.now() + to * 60_000).toISOString(),
  });
  await backend.rule({
    path: '/tab/v1/tabs',
    body: {
      data: [
        {
          tabDisplayDateTime: createDisplayTime(5, 9),
          imageUrl: '/favicon.ico',
          destinationUrl: '/late',
        },
        {
          tabDisplayDateTime: createDisplayTime(-5, 5),
          imageUrl: '/favicon.ico',
          destinationUrl: '/web/bench',
        },
      ],
    },
  });
  await page.goto('/');
  await page.getByRole('button', { name: '이벤트', exact: true }).click();
  await expect(page.frameLocator('iframe').getByText('페이지 시험대')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(tab(page, '카테고리')).toHaveCount(0);
  await expect(tab(page, '홈')).toBeVisible();
});

test('start-up without a connection shows an error, and retrying opens the app', async ({
  page,
  backend,
}) => {
  for (const path of ['/users/*', '/legacy/*', '/items/*', '/health-check']) {
    await backend.rule({ path, drop: true });
  }
  await page.goto('/');
  const notice = page.getByRole('dialog').filter({ hasText: '네트워크 연결 문제 발생' });
  await notice.getByRole('button', { name: '확인' }).click();
  // The second request shows that the button really tried again. The rules still drop it, so the
  // notice has to return.
  await backend.waitForRequests(registrationPath, 2);
  await expect(notice).toBeVisible();

  await backend.clearRules();
  // Makes the categories late by a second after the connection is back, to see whether the app
  // shows an error about them too soon.
  await backend.rule({ path: '/items/categories/trees', delayMs: 1000, times: 1 });
  await notice.getByRole('button', { name: '확인' }).click();
  await expect(tab(page, '홈')).toBeVisible();
  // The timeout of one millisecond checks this very moment. With the usual timeout, a message that
  // appears briefly and vanishes would go unnoticed.
  await expect(page.getByText('카테고리를 불러오지 못했어요')).toHaveCount(0, { timeout: 1 });
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(notice).toHaveCount(0);
});

test('the app opens even if optional requests are slow', async ({ page, backend }) => {
  // A start that waited for any of these would take at least half a minute.
  for (const path of ['/users/initial-params-new', '/tab/v1/tabs', '/varilo/*', '/ads/*']) {
    await backend.rule({ path, delayMs: 30_000 });
  }
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect
    .poll(async () => {
      const tabs = await backend.requests('/tab/v1/tabs');
      return tabs.filter(({ query }) => query.tabType === 'TOP_NAVIGATION');
    })
    .toHaveLength(1);
  await expect.poll(() => backend.requests('/users/random-deal-info')).toHaveLength(1);
});

test("start-up shows an error when the backend doesn't respond", async ({ page, backend }) => {
  // Has to come before the page is opened, so that the app's timers run on the fake clock.
  await page.clock.install();
  await backend.rule({ path: registrationPath, delayMs: 20_000 });
  await page.goto('/');
  // The request must be on its way before the clock moves, as its timeout wouldn't be running
  // otherwise. The backend's delay runs in real time, so no answer arrives when the page's clock
  // jumps 21 seconds ahead.
  await expect.poll(() => backend.requests(registrationPath)).toHaveLength(1);
  await page.clock.fastForward('00:21');
  await expect(page.getByText('네트워크 연결 문제 발생')).toBeVisible();
});

test('shows the maintenance page at start-up, and checks again when the user returns', async ({
  page,
  backend,
}) => {
  const html = '<p class="title">점검 중입니다</p>';
  await backend.rule({ path: '*', status: 503, body: { mode: 'maintenance', html } });
  await page.goto('/');
  await expect(page.frameLocator('iframe').getByText('점검 중입니다')).toBeVisible();
  // A 503 for maintenance must not be mistaken for a lost connection.
  await expect(page.getByText('네트워크 연결 문제 발생')).toHaveCount(0);

  await backend.clearRules();
  // There is no reload here: returning to the app has to be enough to make it check again.
  await leaveAndReturn(page);
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('when maintenance ends, the app continues and loads what had failed', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  await page.clock.install();
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await tab(page, '관심상품').click();
  const html = '<p class="title">점검 중입니다</p>';
  // The app requests this path when the user opens the content tab.
  const path = '/contents/load-contents';
  // Only this path reports maintenance, so the app has to react to it in the middle of its use,
  // not just at the start.
  await backend.rule({ path, status: 503, body: { mode: 'maintenance', html } });
  await tab(page, '콘텐츠').click();
  await expect(page.frameLocator('iframe').getByText('점검 중입니다')).toBeVisible();

  await backend.clearRules();
  // Nobody leaves the app and returns here, so a timer in the page has to notice the end of the
  // maintenance. The jump lets it fire without a real wait.
  await page.clock.fastForward('00:46');
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(tab(page, '콘텐츠')).toHaveAttribute('aria-selected', 'true');
  // The content had failed to load, so it has to be requested again without another tap on the
  // tab.
  await expect(page.getByText('함께 사는 아침')).toBeVisible();
});

test('the home screen opens even if fields of the toggles are null', async ({ page, backend }) => {
  const path = '/legacy/api/v1/users/toggles';
  // Starts from the toggles that the backend really sends, so new toggles and fields are covered
  // without changing the test.
  const { data } = await (await fetch(`${backend.origin}/account${path}`)).json();
  const toggles: object[] = data;
  const maxKeyCount = Math.max(...toggles.map((each) => Object.keys(each).length));
  await backend.signIn(page, { phoneNumber: '01088889999' });
  for (let index = 0; index < maxKeyCount; index++) {
    // Each round sets the field at position `index` to null in all toggles at once. A toggle with
    // two fields loses the first in round 0 and the second in round 1, and is sent unchanged in
    // later rounds. This covers each field with as few starts as the longest toggle has fields.
    const incompleteToggles = toggles.map((each) => {
      const name = Object.keys(each)[index];
      return name ? { ...each, [name]: null } : each;
    });
    await backend.rule({ path, body: { status: 200, data: incompleteToggles } });
    await page.goto('/');
    await expect(page.getByTestId('product-card').first()).toBeVisible();
    await expect(tab(page, '홈')).toBeVisible();
    // Removes this round's response before the next round sets its own.
    await backend.clearRules();
  }
});

test('the app opens although the categories fail to load, and requests them again with backoff', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  const path = '/items/categories/trees';
  await backend.rule({ path, status: 500 });
  await page.goto('/');
  await backend.waitForRequests(userPath);
  await page.clock.fastForward('00:04');
  await expect(tab(page, '홈')).toBeVisible();
  // Requests without growing pauses would add up quickly during the four seconds, so fewer than
  // five shows that the app waits between them.
  expect((await backend.waitForRequests(path)).length).toBeLessThan(5);
  await backend.clearRules();
  // Skips the pause before the next attempt, which succeeds now that the rule is gone.
  await page.clock.fastForward('01:00');
  await expect(tab(page, '식품')).toBeVisible();
});

test('the app opens while the request for the categories is still pending', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  await backend.rule({ path: '/items/categories/trees', hold: true });
  await page.goto('/');
  await backend.waitForRequests(userPath);
  // Less than the request's timeout, so the request is still pending.
  await page.clock.fastForward('00:04');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  // Lets the held request finish. The tabs for the categories have to appear then, without a
  // reload.
  await backend.clearRules();
  await expect(tab(page, '식품')).toBeVisible();
});

test('a screen that fails to load can be retried, and the tabs stay visible', async ({
  page,
  backend,
}) => {
  await backend.rule({ path: '/bff/graphql', status: 500 });
  await page.goto('/');
  const retry = page.getByRole('button', { name: '다시 시도' });
  await expect(retry).toBeVisible();
  // All GraphQL requests share one address, so the query's name in the body identifies the right
  // one. The wait is set up before the click in order not to miss the response.
  const failedResponse = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('query CatalogProductsLoaderQuery')),
  );
  await retry.click();
  // Without this wait, the button left over from the first failure could satisfy the next check
  // before the second attempt has failed.
  await failedResponse;
  await expect(retry).toBeVisible();
  await expect(tab(page, '내 정보')).toBeVisible();

  await backend.clearRules();
  await retry.click();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
});

test('an outdated version has to be updated before the app can be used', async ({
  page,
  backend,
}) => {
  // `forceUpdateThreshold` makes the difference: with 80600 the update can't be avoided, and with
  // 80000 in the next test it can be declined.
  const thresholds = { forceUpdateThreshold: 80600, mandatoryUpdateThreshold: 80600 };
  await backend.rule({ path: '/users/update-thresholds', body: { status: 200, data: thresholds } });
  await page.goto('/');
  const title = page.getByText('업데이트 후 이용 가능');
  await expect(title).toBeVisible();
  // Neither Escape nor a click near the top of the page may close the dialog.
  await page.keyboard.press('Escape');
  await page.mouse.click(195, 20);
  await expect(title).toBeVisible();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  const { user } = await backend.simulate('user', { phoneNumber: '01088889999' });
  const invitation = `shareType=CheckInInviteFriends&zumivoInvitorId=${user._id}`;
  await openLink(page, `zumivo://appLink?${invitation}`);
  // The link must have been handled before the dialogs are counted, as a second one could still
  // appear otherwise.
  await backend.waitForRequests('/users/link-usages');
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect(page.getByRole('button', { name: '지금 업데이트하기' })).toBeVisible();
});

test("an optional update isn't offered again after the user has declined it", async ({
  page,
  backend,
}) => {
  const thresholds = { forceUpdateThreshold: 80000, mandatoryUpdateThreshold: 80600 };
  await backend.rule({ path: '/users/update-thresholds', body: { status: 200, data: thresholds } });
  await page.goto('/');
  await page.getByRole('button', { name: '다음에' }).click();
  // The refusal has to outlast a reload, so it can't be kept in the page's memory alone.
  await page.reload();
  // Waits for the home screen first, because right after the reload the button would be missing in
  // any case.
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(page.getByRole('button', { name: '다음에' })).toHaveCount(0);
});

test('a splash ad is shown for at least two seconds', async ({ page, backend }) => {
  const ads = [{ adId: 42, backgroundImageUrl: '/favicon.ico' }];
  await backend.rule({
    path: '/api/v3/ads/events/targeting',
    body: { responseType: 'SUCCESS', data: { results: [{ ads }] } },
  });
  // Stops the page's clock, so that time passes only in `runFor`.
  const now = Date.now();
  await page.clock.install({ time: now });
  // The clock can only be paused at a later time than it shows, hence the extra second.
  await page.clock.pauseAt(now + 1000);
  await page.goto('/');
  // The impression is sent once the ad is on display, so the two seconds are counted from here.
  const [impression] = await backend.waitForRequests('/api/v2/ads/events');
  await page.clock.runFor(2000);
  // After two full seconds of the page's time the home screen must still be hidden. It may open
  // only when the clock runs on.
  await expect(tab(page, '홈')).toHaveCount(0);
  await page.clock.resume();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  expect(impression!.body).toMatchObject({
    adId: 42,
    eventType: 'IMPRESSION',
    placement: 'SPLASH',
  });
});
