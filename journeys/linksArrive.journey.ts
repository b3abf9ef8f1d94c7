/*
 * Opens a link to a product in three situations and under six troubles, and expects the product to
 * appear every time. An entry of `moments` supplies the arrival, an entry of `troubles` supplies
 * what goes wrong, what the buyer sees and what they do next. The test itself creates the link and
 * `isStart` and hands both on. The rules are lifted before the buyer goes on, because trying again
 * under the same trouble would fail again.
 */
import type { Locator, Page } from '@playwright/test';
import { plainProducts } from '../backend/deals/plainProducts';
import type { Product } from '../backend/seeds/Product';
import { type Backend, expect, leaveAndReturn, openLink, startedBy, test } from './test';

/**
 * The cast is for the type checker only. Both products have to exist and have different titles, or
 * `titleOf` couldn't tell them apart.
 */
const [, earlier, shared] = plainProducts as [Product, Product, Product];
const linkTo = ({ _id }: Product) =>
  `zumivo://appLink/?shareType=itemShare&zumivoItemId=${_id}&zumivoInvitorId=friend`;
const titleOf = (page: Page, { title }: Product) =>
  page.getByLabel('상품 이름', { exact: true }).filter({ hasText: title });

/** Where the buyer is when they press the link. */
const moments: Record<string, (page: Page, link: string) => Promise<unknown>> = {
  'starts the application': (page, link) => page.goto(startedBy(link)),
  'comes while it runs': openLink,
  'brings it back from the background': (page, link) =>
    leaveAndReturn(page, () => openLink(page, link)),
};
/**
 * Takes the first key as the one that starts the application, so a new entry has to go after it.
 */
const [start] = Object.keys(moments);

interface Trouble {
  /** Such a link says nothing before its service has answered. */
  isShort?: boolean;
  /**
   * Runs before the link is opened. `path` is the path of the link without `/links`, in the form
   * that the rules for short links use.
   */
  begin: (
    backend: Backend,
    page: Page,
    way: { path: string; isStart: boolean },
  ) => Promise<unknown>;
  /** What the buyer sees, where the product can't open at once. */
  shows?: (page: Page, isStart: boolean) => Locator;
  /** What they do once the trouble is over. */
  goOn?: (page: Page, isStart: boolean) => Promise<unknown>;
}

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
const dialog = (page: Page, hasText: string) => page.getByRole('dialog').filter({ hasText });

const troubles: Record<string, Trouble> = {
  'without a network': {
    begin: (backend) => backend.rule({ path: '*', drop: true }),
    // At a start the whole application is stopped by a dialog, while a running one shows the
    // message in the screen. `visible` leaves out copies of the text on hidden screens.
    shows: (page, isStart) =>
      isStart
        ? dialog(page, '네트워크 연결 문제 발생')
        : page.getByText('화면을 불러오지 못했어요').filter({ visible: true }),
    // The dialog at a start is left by going to the background and back, the message in the screen
    // by its own button.
    goOn: (page, isStart) => (isStart ? leaveAndReturn(page) : press(page, '다시 시도')),
  },
  'during maintenance': {
    begin: (backend) =>
      backend.rule({ path: '*', status: 503, body: { mode: 'maintenance', html: '점검 중' } }),
    // The text comes from the `html` of the answer set up in `begin`, and is looked for inside the
    // frame that shows it.
    shows: (page) => page.frameLocator('iframe').getByText('점검 중'),
    goOn: (page) => leaveAndReturn(page),
  },
  'while the short-link service is slow': {
    isShort: true,
    // Only the request for this short link is held. Nothing has to be pressed afterwards, so there
    // is no `goOn`.
    begin: (backend, _page, { path }) => backend.rule({ path, hold: true }),
    shows: (page) => page.getByText('링크를 열고 있어요.'),
  },
  'while the short-link service fails': {
    isShort: true,
    // Without `times` the error stays until the rules are cleared, so the notice can't vanish
    // through a silent retry.
    begin: (backend, _page, { path }) => backend.rule({ path, status: 500 }),
    shows: (page) => dialog(page, '링크를 열지 못했어요'),
    goOn: (page) => press(page, '다시 시도'),
  },
  'after the session has expired': {
    // Who starts gets another session at once. The product itself is there for everybody.
    begin: (backend, _page, { isStart }) => {
      // Both are told between the two sessions.
      backend.mayRefuse('/users/link-usages', '/users/visits');
      return backend.rule(
        isStart
          ? { path: '/legacy/api/v1/users/me', status: 401, times: 1 }
          : { path: '/users/*', status: 401 },
      );
    },
    shows: (page) => dialog(page, '인증이 만료되어 로그아웃되었습니다.'),
    goOn: (page) => press(page, '확인'),
  },
  'after the clock was put back': {
    begin: async (backend, page, { isStart }) => {
      if (!isStart) {
        await openLink(page, linkTo(earlier));
        await expect(titleOf(page, earlier)).toBeVisible();
      }
      await backend.moveTo(new Date(Date.now() - 3_600_000), page);
    },
  },
};

for (const [moment, arrive] of Object.entries(moments))
  for (const [trouble, { isShort, begin, shows, goOn }] of Object.entries(troubles))
    test(`a link that ${moment} ${trouble} opens its product, if need be after a word`, async ({
      page,
      backend,
    }) => {
      const isStart = moment === start;
      await backend.signIn(page);
      if (!isStart) {
        await page.goto('/');
        await expect(page.getByTestId('product-card').first()).toBeVisible();
      }
      let link = linkTo(shared);
      if (isShort) {
        // The short link is requested before the trouble begins, since the same service may be the
        // one that fails.
        const answer = await page.request.post('/links', { data: { link } });
        link = (await answer.json()).shortLink;
      }
      await begin(backend, page, { path: new URL(link).pathname.replace('/links', ''), isStart });
      await arrive(page, link);
      // Checked while the trouble still lasts, because the message may go away as soon as the
      // backend answers again.
      if (shows) await expect(shows(page, isStart)).toBeVisible();
      await backend.clearRules();
      await goOn?.(page, isStart);
      // After a new start a slow phone needs its time twice, for the page and for what it says.
      await expect(page.getByRole('group', { name: /^상품 사진/ }).last()).toBeVisible();
      await expect(titleOf(page, shared)).toBeVisible();
      await page.keyboard.press('Escape');
      // After one Escape no copy of the product may be left, which shows that retrying didn't open
      // it twice.
      await expect(titleOf(page, shared)).toHaveCount(0);
    });
