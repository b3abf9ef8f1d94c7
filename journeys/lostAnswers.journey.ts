import type { Page } from '@playwright/test';
import { buyAlone, ordersOf, payButton, read } from './buyAlone';
import { type Backend, expect, leaveAndReturn, test } from './test';

/** A change that the buyer can ask for, and what they read of it. */
interface Change {
  member: Record<string, unknown>;
  path: string;
  /** Goes as far as the last press. */
  prepare: (page: Page) => Promise<unknown>;
  press: (page: Page) => Promise<unknown>;
  /** Where the buyer arrives when it is done. */
  done: string;
  /** The backend accepts it once, so the application sends it again instead of asking how it stands. */
  isSentAgain?: boolean;
  unknown: string;
  /** What they are told later, wherever they are. */
  toldDone: string;
  toldNotDone: string;
  /** How often it has been done. */
  count: (backend: Backend) => Promise<number>;
}

const buyer = { phoneNumber: '01011112222' };
const payment = {
  prepare: buyAlone,
  press: (page: Page) => payButton(page).click(),
  done: '구매 완료',
  unknown: '결제 결과를 확인하지 못했어요',
  toldDone: '결제가 완료되었어요',
  toldNotDone: '결제되지 않았어요',
  count: async (backend: Backend) =>
    (await ordersOf(backend)).filter(({ status }) => status !== 'pre-pay').length,
};
const byKakaoPay = { ...buyer, defaultPaymentMethod: { paymentMethodType: 'kakao-pay' } };

const changes: Record<string, Change> = {
  'a payment by card': { ...payment, member: buyer, path: '/orders/nicepay-requests' },
  'a payment by a registered KakaoPay': {
    ...payment,
    member: { ...byKakaoPay, kakaoPayInfo: { sid: 'stored', paymentMethodId: 'stored' } },
    path: '/orders/kakaopay-requests',
  },
  "a payment at KakaoPay's page": {
    ...payment,
    member: byKakaoPay,
    path: '/orders/nicepay/kakao',
    prepare: async (page) => {
      await buyAlone(page);
      await payButton(page).click();
    },
    press: (page) =>
      page.frameLocator('iframe').last().getByRole('button', { name: '결제하기' }).click(),
    isSentAgain: true,
  },
  'a coupon for points': {
    member: { phoneNumber: '01088889999' },
    path: '/users/daily-check-in/coupons',
    prepare: async (page) => {
      const link = 'zumivo://appLink?screen=CheckInCouponScreen';
      await page.goto(`/?link=${encodeURIComponent(link)}`);
      await page.getByRole('button', { name: '1,000원 쿠폰 교환하기' }).last().click();
    },
    press: (page) =>
      page.getByRole('dialog').getByRole('button', { name: '쿠폰 교환하기' }).click(),
    done: '쿠폰 구매에 성공하셨어요.',
    isSentAgain: true,
    unknown: '교환 결과를 확인하지 못했어요',
    toldDone: '포인트로 1,000P 쿠폰을 받았어요.',
    toldNotDone: '포인트로 1,000P 쿠폰을 받지 못했어요.',
    count: async (backend) =>
      (await read(backend, '/users/check-in-coupon-history?loadedLogsNum=0')).length,
  },
};

/** When the connection breaks, and whether the work is done. */
const losses = {
  'after the work': { rule: { lose: true }, isDone: true, isKnownAtOnce: true },
  'while the work goes on': { rule: { lose: true, delayMs: 1500 }, isDone: true },
  'before the work, which is never done': { rule: { drop: true }, isDone: false },
};

const inTwoMinutes = () => new Date(Date.now() + 120_000);
const confirm = (page: Page, text: string, button = '확인') =>
  page
    .getByRole('dialog')
    .filter({ hasText: text })
    .getByRole('button', { name: button, exact: true })
    .click();
const sees = (page: Page, text: string) => expect(page.getByText(text).first()).toBeVisible();

/** The backend has had its time. What the buyer is told then is true, and they can try again if nothing was done. */
async function learnLater(page: Page, backend: Backend, change: Change, isDone: boolean) {
  await backend.heard(change.path);
  await leaveAndReturn(page);
  await confirm(page, isDone ? change.toldDone : change.toldNotDone);
  if (isDone) return;
  await page.goto('/');
  await change.prepare(page);
  await change.press(page);
  await sees(page, change.done);
}

for (const [name, change] of Object.entries(changes)) {
  const { member, path, isSentAgain = false, prepare, press } = change;
  for (const [moment, { rule, isDone, ...loss }] of Object.entries(losses))
    test(`${name} loses its answer ${moment}`, async ({ page, backend }) => {
      await backend.signIn(page, member);
      await prepare(page);
      await backend.rule({ path, ...rule, times: 1 });
      await press(page);
      if (isSentAgain || 'isKnownAtOnce' in loss) await sees(page, change.done);
      else {
        await confirm(page, change.unknown, '닫기');
        await backend.moveTo(inTwoMinutes(), page);
        await learnLater(page, backend, change, isDone);
      }
      expect(await change.count(backend)).toBe(1);
    });

  for (const isDone of [true, false])
    test(`the application is closed during ${name}, which is ${isDone ? 'done all the same' : 'never done'}`, async ({
      page,
      backend,
    }) => {
      await backend.signIn(page, member);
      await prepare(page);
      await backend.rule({ path, drop: !isDone, delayMs: 1500, times: 1 });
      await press(page);
      await expect.poll(async () => (await backend.requests(path)).length).toBe(1);
      await backend.moveTo(inTwoMinutes(), page);
      await page.goto('/');
      await learnLater(page, backend, change, isDone || isSentAgain);
      expect(await change.count(backend)).toBe(1);
    });
}

const card = changes['a payment by card']!;
const phones: [string, object, string, string][] = [
  ['has paid for it', { lose: true }, '이미 해당 주문은 결제가 완료되었습니다.', card.toldDone],
  ['is still paying for it', { lose: true, delayMs: 6000 }, card.done, card.toldNotDone],
];
for (const [state, rule, readHere, readThere] of phones)
  test(`who buys the same on a second phone while the first ${state} is charged once`, async ({
    page,
    browser,
    backend,
  }) => {
    const second = await (await browser.newContext({ baseURL: backend.origin })).newPage();
    for (const phone of [page, second]) {
      await backend.signIn(phone, buyer);
      await card.prepare(phone);
    }
    await backend.rule({ path: card.path, ...rule, times: 1 });
    // The first phone hears nothing at all.
    await page.route('**/confirmations/new', (route) => route.abort());
    await card.press(page);
    await confirm(page, card.unknown, '닫기');
    await card.press(second);
    await sees(second, readHere);
    await backend.heard(card.path, (await backend.requests(card.path)).length);
    await page.unroute('**/confirmations/new');
    await backend.moveTo(inTwoMinutes(), page);
    await leaveAndReturn(page);
    await sees(page, readThere);
    expect(await card.count(backend)).toBe(1);
    await second.context().close();
  });
