/*
 * Checks that a product link still ends on its product when something goes wrong as it arrives.
 * The ways of arriving in `moments` are crossed with the entries of `failures`, 3 × 6 = 18 tests.
 * Each test signs in, prepares the link, starts the failure, opens the link, looks for the notice,
 * clears the backend's rules, recovers and then expects the product. The failure has to start
 * after the preparation, which would otherwise suffer from it too.
 */
import type { Locator, Page } from '@playwright/test';
import { plainProducts } from '../backend/deals/plainProducts';
import type { Product } from '../backend/seeds/Product';
import { type Backend, expect, getLaunchUrl, leaveAndReturn, openLink, test } from './test';

const [, earlier, shared] = plainProducts as [Product, Product, Product];
const linkTo = ({ _id }: Product) =>
  `zumivo://appLink/?shareType=itemShare&zumivoItemId=${_id}&zumivoInvitorId=friend`;
/**
 * The filter by title is needed because the clock case opens `earlier` before `shared`, so the
 * label alone can't tell which product is meant.
 */
const getTitle = (page: Page, { title }: Product) =>
  page.getByLabel('상품 이름', { exact: true }).filter({ hasText: title });

const moments: Record<string, (page: Page, link: string) => Promise<unknown>> = {
  'at a cold start': (page, link) => page.goto(getLaunchUrl(link)),
  'while the app is open': openLink,
  'on return from the background': (page, link) => leaveAndReturn(page, () => openLink(page, link)),
};
/**
 * Relies on the insertion order of string keys: the first entry of `moments` has to stay the cold
 * start.
 */
const [coldStart] = Object.keys(moments);

interface Failure {
  isShortLink?: boolean;
  startFailure: (
    backend: Backend,
    page: Page,
    context: { path: string; isColdStart: boolean },
  ) => Promise<unknown>;
  getNotice?: (page: Page, isColdStart: boolean) => Locator;
  /**
   * Left out where clearing the rules is enough for the product to appear.
   */
  recover?: (page: Page, isColdStart: boolean) => Promise<unknown>;
}

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
const dialog = (page: Page, hasText: string) => page.getByRole('dialog').filter({ hasText });

const failures: Record<string, Failure> = {
  'without a connection': {
    startFailure: (backend) => backend.rule({ path: '*', drop: true }),
    getNotice: (page, isColdStart) =>
      isColdStart
        ? dialog(page, '네트워크 연결 문제 발생')
        : page.getByText('화면을 불러오지 못했어요').filter({ visible: true }),
    recover: (page, isColdStart) => (isColdStart ? leaveAndReturn(page) : press(page, '다시 시도')),
  },
  'during maintenance': {
    startFailure: (backend) =>
      backend.rule({ path: '*', status: 503, body: { mode: 'maintenance', html: '점검 중' } }),
    getNotice: (page) => page.frameLocator('iframe').getByText('점검 중'),
    recover: (page) => leaveAndReturn(page),
  },
  'with a slow short-link service': {
    isShortLink: true,
    startFailure: (backend, _page, { path }) => backend.rule({ path, hold: true }),
    getNotice: (page) => page.getByText('링크를 열고 있어요.'),
  },
  'with a failing short-link service': {
    isShortLink: true,
    startFailure: (backend, _page, { path }) => backend.rule({ path, status: 500 }),
    getNotice: (page) => dialog(page, '링크를 열지 못했어요'),
    recover: (page) => press(page, '다시 시도'),
  },
  'with an expired session': {
    startFailure: (backend, _page, { isColdStart }) => {
      // These two requests may be rejected before the new session exists.
      backend.allowErrors('/users/link-usages', '/users/visits');
      // A cold start gets a single 401, so a second request to that path is answered normally. In
      // a running app the 401 lasts until the rules are cleared.
      return backend.rule(
        isColdStart
          ? { path: '/legacy/api/v1/users/me', status: 401, times: 1 }
          : { path: '/users/*', status: 401 },
      );
    },
    getNotice: (page) => dialog(page, '인증이 만료되어 로그아웃되었습니다.'),
    recover: (page) => press(page, '확인'),
  },
  'after the clock was set back': {
    // The running app first shows another product, then the clock goes back by 3,600,000 ms, one
    // hour. The link therefore arrives at an earlier time than the product before it.
    startFailure: async (backend, page, { isColdStart }) => {
      if (!isColdStart) {
        await openLink(page, linkTo(earlier));
        await expect(getTitle(page, earlier)).toBeVisible();
      }
      await backend.setTime(new Date(Date.now() - 3_600_000), page);
    },
  },
};

for (const [moment, openLinkNow] of Object.entries(moments))
  for (const [failure, { isShortLink, startFailure, getNotice, recover }] of Object.entries(
    failures,
  ))
    test(`a link isn't lost ${moment} ${failure}`, async ({ page, backend }) => {
      const isColdStart = moment === coldStart;
      await backend.signIn(page);
      if (!isColdStart) {
        await page.goto('/');
        await expect(page.getByTestId('product-card').first()).toBeVisible();
      }
      let link = linkTo(shared);
      if (isShortLink) {
        const answer = await page.request.post('/links', { data: { link } });
        link = (await answer.json()).shortLink;
      }
      // A short link such as `<origin>/links/abc` gives the path `/abc`. The long link has the
      // path `/`, which the replacement leaves alone.
      await startFailure(backend, page, {
        path: new URL(link).pathname.replace('/links', ''),
        isColdStart,
      });
      await openLinkNow(page, link);
      if (getNotice) await expect(getNotice(page, isColdStart)).toBeVisible();
      // Has to come before `recover`, or the retry would meet the same failure.
      await backend.clearRules();
      await recover?.(page, isColdStart);
      // Two assertions, because the page and its data may each need the full timeout.
      await expect(page.getByRole('group', { name: /^상품 사진/ }).last()).toBeVisible();
      await expect(getTitle(page, shared)).toBeVisible();
      await page.keyboard.press('Escape');
      // Zero matches also show that the link opened the product only once, because a second copy
      // underneath would still be found.
      await expect(getTitle(page, shared)).toHaveCount(0);
    });
