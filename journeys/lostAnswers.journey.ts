/*
 * Checks that payments, cancellations, coupons and forms take effect once, and that the buyer
 * learns the truth, when an answer is lost, the application is closed or a second phone does the
 * same thing. The tables `changes` and `forms` describe the actions, loops turn them into tests,
 * and the longer scenarios reuse single entries. A test usually signs in, prepares up to the last
 * press, sets a rule, presses, reads the message and counts in the backend. The rule belongs
 * between preparing and pressing, so that it meets the intended request. The count comes from the
 * backend because a double charge needn't show on the screen.
 */
import type { Browser, Page } from '@playwright/test';
import { buyAlone, goToCheckout, ordersOf, payButton, plainProduct, read } from './buyAlone';
import { openProduct } from './openProduct';
import { type Backend, expect, leaveAndReturn, startedBy, test } from './test';

/** A change that the buyer can ask for, and what they read of it. */
interface Change {
  member: Record<string, unknown>;
  /**
   * The request whose answer gets lost. The rules, the recorded requests and `heard` all refer to
   * it.
   */
  path: string;
  /** Where others ask something else of the same path. */
  method?: string;
  /** Goes as far as the last press. */
  prepare: (page: Page) => Promise<unknown>;
  /**
   * Separate from `prepare`, so that a rule can be set in between and the press can be repeated on
   * the same screen.
   */
  press: (page: Page) => Promise<unknown>;
  /** Where the buyer arrives when it is done. */
  done: string;
  /** The backend accepts it once, so the application sends it again instead of asking how it stands. */
  isSentAgain?: boolean;
  /**
   * Shown when the application can't tell whether the change was made. Tests match it as a part of
   * the dialog's text.
   */
  unknown: string;
  /** What they are told later, wherever they are. */
  toldDone: string;
  toldNotDone: string;
  /** How often it has been done. */
  count: (backend: Backend) => Promise<number>;
}

/**
 * Signing in with this number on another page is how the tests get a second phone of the same
 * member.
 */
const buyer = { phoneNumber: '01011112222' };
/**
 * Shared by the ways to pay. They differ in the member, the path and, at KakaoPay's page, in how
 * far `prepare` goes and where the last press is.
 */
const payment = {
  prepare: buyAlone,
  press: (page: Page) => payButton(page).click(),
  done: '구매 완료',
  unknown: '결제 결과를 확인하지 못했어요',
  toldDone: '결제가 완료되었어요',
  toldNotDone: '결제되지 않았어요',
  // An order exists before it is paid, so those still in `pre-pay` are left out. With one
  // `pre-pay` and one `pre-shipping` order the count is 1.
  count: async (backend: Backend) =>
    (await ordersOf(backend)).filter(({ status }) => status !== 'pre-pay').length,
};
const byKakaoPay = { ...buyer, defaultPaymentMethod: { paymentMethodType: 'kakao-pay' } };

/**
 * Gives the buyer one order in the given status, because the status decides what can be done with
 * it: `pre-shipping` for a cancellation, `arrived` for a return or a review.
 */
const orderWith = (status: string) => ({
  ...buyer,
  orders: [
    {
      status,
      itemInfo: { itemId: plainProduct._id, itemTitle: plainProduct.title },
      totalPrice: 20_000,
      shippingFee: 0,
    },
  ],
});
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
/**
 * Starts from the home screen, so it also works for a second attempt, whatever was open before.
 */
async function openOrders(page: Page) {
  await page.goto('/');
  await page.getByRole('tab', { name: /내 정보/ }).click();
  await press(page, /^주문\/배송/);
}
/**
 * The method belongs to the rule because `/orders` also serves other requests, which must not lose
 * their answers.
 */
const claim = {
  path: '/orders',
  method: 'DELETE',
  isSentAgain: true,
  count: async (backend: Backend) =>
    (await ordersOf(backend)).filter(({ status }) => /^(cancel|refund)/.test(status)).length,
};

/**
 * The keys become test titles, and some are also looked up further down with `!`. Renaming one of
 * those gives undefined at run time without a type error.
 */
const changes: Record<string, Change> = {
  'a payment by card': { ...payment, member: buyer, path: '/orders/nicepay-requests' },
  "a payment at KakaoPay's page": {
    ...payment,
    member: byKakaoPay,
    path: '/orders/nicepay/kakao',
    // The shop's pay button is pressed here already, because it only leads to KakaoPay's page. The
    // press that moves the money is the one inside the frame.
    prepare: async (page) => {
      await buyAlone(page);
      await payButton(page).click();
    },
    press: (page) =>
      page.frameLocator('iframe').last().getByRole('button', { name: '결제하기' }).click(),
    isSentAgain: true,
  },
  'a cancellation': {
    ...claim,
    member: orderWith('pre-shipping'),
    // This button only opens the cancellation. The order is cancelled by the press that follows,
    // so the rule can still be set in between.
    prepare: async (page) => {
      await openOrders(page);
      await press(page, '취소하기');
    },
    press: (page) => press(page, '결제 취소하기'),
    done: '취소완료',
    unknown: '주문 취소가 접수되었는지 확인하지 못했어요',
    toldDone: '주문 취소가 접수되었어요',
    toldNotDone: '주문 취소가 접수되지 않았어요',
  },
  'a return': {
    ...claim,
    member: orderWith('arrived'),
    prepare: async (page) => {
      await openOrders(page);
      await press(page, '교환/반품');
      await page.getByRole('radio', { name: '배송 문제' }).click();
      await page.getByRole('radio', { name: '상품이 늦게 배송됨' }).click();
    },
    press: (page) => press(page, '신청 완료'),
    done: '반품 요청',
    unknown: '반품 신청이 접수되었는지 확인하지 못했어요',
    toldDone: '반품 신청이 접수되었어요',
    toldNotDone: '반품 신청이 접수되지 않았어요',
  },
  'a coupon for points': {
    member: { phoneNumber: '01088889999' },
    path: '/users/daily-check-in/coupons',
    prepare: async (page) => {
      const link = 'zumivo://appLink?screen=CheckInCouponScreen';
      await page.goto(startedBy(link));
      await page.getByRole('button', { name: '1,000원 쿠폰 교환하기' }).last().click();
    },
    // Limited to the dialog because names match in part: the button "1,000원 쿠폰 교환하기" on the screen
    // behind would match as well.
    press: (page) =>
      page.getByRole('dialog').getByRole('button', { name: '쿠폰 교환하기' }).click(),
    done: '쿠폰 구매에 성공하셨어요.',
    isSentAgain: true,
    unknown: '교환 결과를 확인하지 못했어요',
    toldDone: '포인트로 1,000P 쿠폰을 받았어요.',
    toldNotDone: '포인트로 1,000P 쿠폰을 받지 못했어요.',
    // Counts the entries of the exchange history from the beginning, so a coupon bought twice
    // gives 2.
    count: async (backend) =>
      (await read(backend, '/users/check-in-coupon-history?loadedLogsNum=0')).length,
  },
};

/** When the connection breaks, and whether the work is done. */
const losses = {
  'after the work': { rule: { lose: true }, isDone: true, isKnownAtOnce: true },
  'before the work, which is never done': { rule: { drop: true }, isDone: false },
};
/** Who asks how it stands hears "not yet". Sent again, it would be as if the first request had never arrived. */
const lossDuringWork = {
  'while the work goes on': { rule: { lose: true, delayMs: 1500 }, isDone: true },
};

/**
 * The click waits for the dialog, so this also asserts that the message appears. The button name
 * is exact, or a longer label that contains it would match too.
 */
const confirm = (page: Page, text: string, button = '확인') =>
  page
    .getByRole('dialog')
    .filter({ hasText: text })
    .getByRole('button', { name: button, exact: true })
    .click();
/**
 * A text may occur several times, for instance on a screen underneath. The first occurrence is the
 * one that has to be visible.
 */
const sees = (page: Page, text: string) => expect(page.getByText(text).first()).toBeVisible();

/** The backend has had its time. What the buyer is told then is true, and they can try again if nothing was done. */
async function learnLater(page: Page, backend: Backend, change: Change, isDone: boolean) {
  await backend.heard(change.path);
  await leaveAndReturn(page);
  await confirm(page, isDone ? change.toldDone : change.toldNotDone);
  // Something that was done must not be tried again here, or the final count of 1 would no longer
  // hold.
  if (isDone) return;
  // The second attempt goes through the whole change from the home screen. The rule has been used
  // up or cleared by then, and since the first attempt left nothing, the count ends at 1.
  await page.goto('/');
  await change.prepare(page);
  await change.press(page);
  await sees(page, change.done);
}

for (const [name, change] of Object.entries(changes)) {
  const { member, path, method, isSentAgain = false } = change;
  // Without a method the key is left out altogether, so that the rule isn't tied to one.
  const asked = { path, ...(method && { method }) };
  // Only the payment by card isn't sent again, so it gets three kinds of loss and the other four
  // changes get two each: 3 + 4 × 2 = 11 tests.
  const moments = isSentAgain ? losses : { ...losses, ...lossDuringWork };
  // `isKnownAtOnce` exists in one entry only, so it is kept in the rest object and later tested
  // with `in`.
  for (const [moment, { rule, isDone, ...loss }] of Object.entries(moments))
    test(`${name} loses its answer ${moment}`, async ({ page, backend }) => {
      await backend.signIn(page, member);
      await change.prepare(page);
      // `times: 1` limits the loss to the first request, so whatever is sent or asked afterwards
      // gets an answer.
      await backend.rule({ ...asked, ...rule, times: 1 });
      await change.press(page);
      // The result appears directly if the application sends the request again, or if the work was
      // finished before the answer got lost. A card payment that was dropped or is still going on
      // takes the other branch: the buyer first reads that the result is unknown and learns it
      // later.
      if (isSentAgain || 'isKnownAtOnce' in loss) await sees(page, change.done);
      else {
        await confirm(page, change.unknown, '닫기');
        await backend.endDoubt(page);
        await learnLater(page, backend, change, isDone);
      }
      // 0 would mean that the change got lost, 2 that it was made twice.
      expect(await change.count(backend)).toBe(1);
    });

  for (const isDone of [true, false])
    test(`the application is closed during ${name}, which is ${isDone ? 'done all the same' : 'never done'}`, async ({
      page,
      backend,
    }) => {
      await backend.signIn(page, member);
      await change.prepare(page);
      // The request first waits at the backend. Once the rules are cleared it is carried out, or
      // dropped if `isDone` is false, and by then the application is already closed.
      await backend.rule({ ...asked, drop: !isDone, hold: true });
      await change.press(page);
      // A request without a status hasn't been answered yet and is shown as `waits`. The filter by
      // method keeps other requests to `/orders` out of the list.
      const statusOfEach = async () =>
        (await backend.requests(path))
          .filter((request) => !method || request.method === method)
          .map(({ status }) => status ?? 'waits');
      // Exactly one request has to be under way before the page is left. Otherwise the application
      // might be closed before it has sent anything.
      await expect.poll(statusOfEach).toEqual(['waits']);
      await page.goto('about:blank');
      await backend.clearRules();
      // The restart has to wait until the held request is settled, or the application could ask
      // about it too early.
      await expect.poll(statusOfEach).not.toContain('waits');
      await backend.endDoubt(page);
      await page.goto('/');
      // A change that is sent again gets done after the restart even if its first request was
      // dropped. A dropped cancellation is therefore reported as done, while a dropped card
      // payment is reported as not done and paid anew.
      await learnLater(page, backend, change, isDone || isSentAgain);
      expect(await change.count(backend)).toBe(1);
    });
}

const card = changes['a payment by card']!;
/**
 * With a registered KakaoPay there is no page of the provider in between, so the shop's own pay
 * button is the last press.
 */
const byRegisteredKakaoPay: Change = {
  ...payment,
  member: { ...byKakaoPay, kakaoPayInfo: { sid: 'stored', paymentMethodId: 'stored' } },
  path: '/orders/kakaopay-requests',
};
for (const [way, change] of [
  ['card', card],
  ['a registered KakaoPay', byRegisteredKakaoPay],
] as const)
  test(`a payment by ${way} that takes 64 seconds is not called unpaid, and charged once`, async ({
    page,
    backend,
  }) => {
    // The clock is installed before the page starts its timers, so that `fastForward` can move
    // them.
    await page.clock.install();
    await backend.signIn(page, change.member);
    await change.prepare(page);
    await backend.rule({ path: change.path, hold: true });
    await change.press(page);
    // The request has to have arrived before the clock jumps, or the minute would not be counted
    // from its sending.
    await expect.poll(async () => (await backend.requests(change.path)).length).toBe(1);
    // The phone gives up after a minute.
    await page.clock.fastForward('01:01');
    await confirm(page, change.unknown, '닫기');
    // Pressing again while the first payment is still open must bring the same message and no
    // second request, which the check of the recorded requests confirms.
    await change.press(page);
    await confirm(page, change.unknown, '닫기');

    // Together with the 61 seconds before, this makes the 64 seconds of the title.
    await page.clock.fastForward('00:03');
    await backend.clearRules();
    await backend.heard(change.path);
    await leaveAndReturn(page);
    await confirm(page, change.toldDone);
    // One request although the button was pressed twice: the second press only asked how the first
    // payment stands.
    expect(await backend.requests(change.path)).toHaveLength(1);
    expect(await change.count(backend)).toBe(1);
  });

const atKakaoPay = changes["a payment at KakaoPay's page"]!;
/** The buyer presses there, and KakaoPay has the money once the rules are cleared. */
async function beginToPayAtKakaoPay(page: Page, backend: Backend) {
  await backend.signIn(page, byKakaoPay);
  // The shop has to know what is paid there, also when the connection breaks for a moment.
  await backend.rule({ path: '/orders/options-info/multiple', drop: true, times: 1 });
  await atKakaoPay.prepare(page);
  // Set once KakaoPay's page is open and before the press, so that the approval is what waits.
  await backend.rule({ path: '/approve', hold: true });
  await atKakaoPay.press(page);
  // Returns only when the approval has reached the backend. Callers can rely on the payment being
  // under way, and not yet finished, when they leave.
  await expect.poll(async () => (await backend.requests('/approve')).length).toBe(1);
}

/** Whatever the page would have answered, nobody hears it. */
const departures: Record<
  string,
  [leave: (page: Page) => unknown, comeBack: (page: Page) => unknown]
> = {
  'the system closes the application': [
    (page) => page.goto('about:blank'),
    (page) => page.goto('/'),
  ],
  'they go back': [(page) => press(page, '뒤로 가기'), leaveAndReturn],
};
for (const [what, [leave, comeBack]] of Object.entries(departures))
  test(`who pays at KakaoPay's page just as ${what} is told of it`, async ({ page, backend }) => {
    // The buyer leaves first and the approval is released afterwards, so its result can't reach
    // the page. What they read on their return must come from the backend.
    await beginToPayAtKakaoPay(page, backend);
    await leave(page);
    await backend.clearRules();
    await backend.heard('/approve');
    await comeBack(page);
    await confirm(page, atKakaoPay.toldDone);
    expect(await atKakaoPay.count(backend)).toBe(1);
  });

test('who goes back just as KakaoPay takes the money, and buys the same again, is charged once', async ({
  page,
  backend,
}) => {
  await beginToPayAtKakaoPay(page, backend);
  await press(page, '뒤로 가기');
  await backend.clearRules();
  await backend.heard('/approve');
  // Leaves the old checkout, so that the same product goes through a new one and isn't simply paid
  // from the order already on the screen.
  await page.goBack();
  await goToCheckout(page);
  // Chooses the registered card, so the second purchase would go to `/orders/nicepay-requests`,
  // where the last checks can see that nothing arrived.
  await page.getByRole('radio', { name: '1234' }).click();

  const path = '/orders/pre-payed-orders/confirmations/new';
  // While the question about earlier payments fails, the application can't know of the first one.
  // It has to say so and not charge the card. Once the rule is gone, the same button brings the
  // answer that the order is already paid.
  await backend.rule({ path, status: 500 });
  await payButton(page).click();
  await confirm(page, atKakaoPay.unknown, '닫기');
  await backend.clearRules();
  await payButton(page).click();
  await confirm(page, '이미 해당 주문은 결제가 완료되었습니다.');
  // No card payment was even attempted, and the single order was paid at KakaoPay.
  expect(await backend.requests('/orders/nicepay-requests')).toEqual([]);
  expect(await ordersOf(backend)).toMatchObject([{ status: 'pre-shipping' }]);
});

test("who leaves KakaoPay's page and pays by card is not told of it again after a restart", async ({
  page,
  backend,
}) => {
  await backend.signIn(page, byKakaoPay);
  await atKakaoPay.prepare(page);
  await expect(page.getByRole('heading', { name: '카카오페이' })).toBeVisible();
  await press(page, '뒤로 가기');
  await page.getByRole('radio', { name: '1234' }).click();
  await payButton(page).click();
  await sees(page, atKakaoPay.done);
  // The stored note about the visit to KakaoPay's page has to be gone once the card payment is
  // done, or a restart could still refer to it. All of the storage is searched because the text
  // may be in a key or a value.
  await expect
    .poll(() => page.evaluate(() => JSON.stringify(localStorage)))
    .not.toContain('pageVisit');
});

test("who is signed out while they pay at KakaoPay's page learns of the payment by signing in", async ({
  page,
  backend,
}) => {
  await backend.signIn(page, byKakaoPay);
  await atKakaoPay.prepare(page);
  // The session is rejected only for the request that follows the approval, so the buyer is signed
  // out after they have pressed on KakaoPay's page. The result then has to survive until the next
  // sign-in.
  await backend.rule({ path: atKakaoPay.path, status: 401 });
  await atKakaoPay.press(page);
  await confirm(page, '인증이 만료되어 로그아웃되었습니다.');
  // The dialogs come one after the other, and each has to be confirmed before the sign-in form can
  // be used.
  await confirm(page, '로그인하시면 결제 결과를 알려드릴게요.');
  await backend.clearRules();
  await press(page, '휴대폰 번호로 계속하기');
  await page.getByLabel('휴대폰 번호').fill(buyer.phoneNumber);
  await press(page, '인증번호 받기');
  // Waits for the focus, which shows that the field for the code is ready and the code has been
  // requested, before `codeFor` reads it.
  await expect(page.getByLabel('인증 번호')).toBeFocused();
  await page.getByLabel('인증 번호').fill((await backend.codeFor(buyer.phoneNumber))!);
  await press(page, /인증하기/);
  await confirm(page, '생년월일을 입력해주세요.');
  await page.getByLabel('생년월일 확인').fill('19870123');
  await confirm(page, atKakaoPay.toldDone);
  expect(await atKakaoPay.count(backend)).toBe(1);
});

for (const [moment, path] of [
  ['as they press', '/orders/pre-payed-orders/confirmations/new'],
  ['as the page is asked for', '/orders/nicepay-kakaopay'],
] as const)
  test(`nobody pays at KakaoPay's page who was signed out ${moment}`, async ({ page, backend }) => {
    await backend.signIn(page, byKakaoPay);
    await buyAlone(page);
    // Here the session ends before KakaoPay's page exists. The message can therefore say for
    // certain that nothing was paid, unlike in the test before, where the result was open.
    await backend.rule({ path, status: 401 });
    await payButton(page).click();
    await confirm(page, '인증이 만료되어 로그아웃되었습니다.');
    await confirm(page, '로그인이 만료되어 결제하지 않았어요.');
    await expect(page.getByRole('button', { name: '휴대폰 번호로 계속하기' })).toBeVisible();
    // KakaoPay's page was never requested, so there was nothing the buyer could have approved.
    expect(await backend.requests('/page')).toEqual([]);
  });

/** Of the same member. */
const secondPhone = async (browser: Browser, { origin }: Backend) =>
  (await browser.newContext({ baseURL: origin })).newPage();
/**
 * Brings all phones to the checkout before any of them pays, so none has seen the other's payment.
 * The member is copied so that each sign-in gets its own object.
 */
const bringToCheckout = async (backend: Backend, phones: Page[], member: object = buyer) => {
  for (const phone of phones) {
    await backend.signIn(phone, { ...member });
    await card.prepare(phone);
  }
};
/**
 * Each row holds the state for the title, the rule for the first phone's payment, what the second
 * phone reads and what the first reads later. If the first payment went through, the second phone
 * is refused. If it is still going on after 6 seconds' delay, the second one pays and the first is
 * told that it didn't.
 */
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
    const second = await secondPhone(browser, backend);
    await bringToCheckout(backend, [page, second]);
    // Meets only the payment of the first phone, which presses first. One from the second phone
    // gets a normal answer.
    await backend.rule({ path: card.path, ...rule, times: 1 });
    // Once it has sent the payment, the first phone hears nothing at all.
    let asked = 0;
    // `asked++` is 0 for the first question, which is let through so that the payment gets sent.
    // From the second on it is truthy and the connection breaks. The route belongs to this page,
    // so the second phone isn't affected.
    await page.route('**/confirmations/new', (route) =>
      asked++ ? route.abort() : route.continue(),
    );
    await card.press(page);
    await confirm(page, card.unknown, '닫기');
    await card.press(second);
    await sees(second, readHere);
    // The number is taken at this moment, because whether the second phone has sent a payment of
    // its own depends on the state being tested.
    await backend.heard(card.path, (await backend.requests(card.path)).length);
    // From here on the first phone can ask again, which it needs for the message after its return.
    await page.unroute('**/confirmations/new');
    await backend.endDoubt(page);
    await leaveAndReturn(page);
    await sees(page, readThere);
    expect(await card.count(backend)).toBe(1);
    await second.context().close();
  });

test('what a second phone has paid is neither given up nor sold again by the first, where it waits for payment', async ({
  page,
  browser,
  backend,
}) => {
  const second = await secondPhone(browser, backend);
  await backend.signIn(page, buyer);
  await card.prepare(page);
  // The second phone looks for the order among those waiting for payment, so the backend must have
  // received it first.
  await backend.heard('/orders/multiple');
  await backend.signIn(second, buyer);
  await second.goto('/');
  await second.getByRole('tab', { name: /내 정보/ }).click();
  await press(second, /^결제대기/);
  await press(second, '결제하기');
  await card.press(second);
  await sees(second, card.done);

  // The first phone goes through the checkout again with the same product, which must neither
  // replace the paid order nor create another paid one.
  await page.goBack();
  await goToCheckout(page);
  await card.press(page);
  await sees(page, '이미 해당 주문은 결제가 완료되었습니다.');
  const paid = (await ordersOf(backend)).filter(({ status }) => status !== 'pre-pay');
  expect(paid).toMatchObject([{ status: 'pre-shipping' }]);
  await second.context().close();
});

/** As far as a phone's clock may be off. */
const tenMinutes = 600_000;
// An `ahead` of 0 leaves the real clock in place, so the KakaoPay case runs with the correct time.
for (const [way, member, ahead] of [
  ['by card, with a clock that is ahead,', buyer, tenMinutes],
  ["at KakaoPay's page", byKakaoPay, 0],
] as const)
  test(`who presses on one phone to pay ${way} after paying on the other is not charged for another order`, async ({
    page,
    browser,
    backend,
  }) => {
    const second = await secondPhone(browser, backend);
    // Comes before the checkout is prepared, so the phone works with the wrong time from its first
    // request.
    if (ahead) await page.clock.install({ time: Date.now() + ahead });
    await bringToCheckout(backend, [page, second], member);
    // Needed for the member whose default is KakaoPay: the second phone pays by card while the
    // first stays with KakaoPay.
    await second.getByRole('radio', { name: '1234' }).click();
    await card.press(second);
    await sees(second, card.done);
    // The first press refers to the order on the screen, which has been settled elsewhere. The
    // second must not turn into a new order without notice, so it is answered with the earlier
    // payment.
    await card.press(page);
    await confirm(page, '이미 결제되었거나 취소된 주문이에요.');
    await card.press(page);
    await confirm(page, '이미 해당 주문은 결제가 완료되었습니다.');
    expect(await ordersOf(backend)).toMatchObject([{ status: 'pre-shipping' }]);
    await second.context().close();
  });

test('who buys the same again is not taken for somebody who has just paid, though the clock is behind', async ({
  page,
  backend,
}) => {
  await page.clock.install({ time: Date.now() - tenMinutes });
  await backend.signIn(page, buyer);
  // Two purchases that are both meant must both go through, so the count is 1 after the first
  // round and 2 after the second. This is the counterpart to the tests that stop a double payment.
  for (const times of [1, 2]) {
    await card.prepare(page);
    await card.press(page);
    await sees(page, card.done);
    expect(await card.count(backend)).toBe(times);
  }
});

test('who cancels on a second phone what the first has cancelled reads that it is cancelled, on both', async ({
  page,
  browser,
  backend,
}) => {
  const cancellation = changes['a cancellation']!;
  const second = await secondPhone(browser, backend);
  await backend.signIn(page, cancellation.member);
  // Signs in with the phone number alone. The order was already created with the first sign-in and
  // must not be added again.
  await backend.signIn(second, buyer);
  // Both phones open the cancellation before either sends it, so the second one still shows an
  // order that can be cancelled.
  for (const phone of [page, second]) await cancellation.prepare(phone);
  // A cancellation is sent again after the first loss, so two answers have to get lost before the
  // first phone gives up and calls the result unknown. The request of the second phone comes after
  // that and is answered.
  await backend.rule({ path: '/orders', method: 'DELETE', lose: true, times: 2 });
  await cancellation.press(page);
  await confirm(page, cancellation.unknown, '닫기');
  await cancellation.press(second);
  await sees(second, cancellation.done);
  await leaveAndReturn(page);
  await confirm(page, cancellation.toldDone);
  await sees(page, cancellation.done);
  expect(await cancellation.count(backend)).toBe(1);
  await second.context().close();
});

/** A form stays open until the buyer knows that it was taken, and can be sent as often as they like. */
interface Form {
  /**
   * If left out, the test signs in the buyer with an arrived order.
   */
  member?: Record<string, unknown>;
  path: string;
  /** Goes as far as the last press. */
  fill: (page: Page) => Promise<unknown>;
  send: string;
  unknown: string;
  done: string;
  /** What the backend has of it, in the answer to this path. */
  kept: string;
  /**
   * Narrows the answer to the part where the entry belongs. Without it the whole answer is
   * searched.
   */
  textOf?: RegExp;
}

/**
 * Serves as question, address detail and review text, so that the stored copies can be counted by
 * searching for it.
 */
const text = '언제 도착하나요?';
const isNew = { phoneNumber: '01055556666' };
/**
 * `done` isn't shared here because the two forms confirm with texts that differ by a space.
 */
const question = {
  send: '질문 남기기',
  unknown: '문의가 접수되었는지',
  kept: '/backend/users/questions',
};
async function writeQuestion(page: Page) {
  await press(page, '문의하기');
  await page.getByLabel('문의 내용').fill(text);
}
const forms: Record<string, Form> = {
  'a question about an order': {
    ...question,
    path: '/items/orderQuestions',
    fill: async (page) => {
      await openOrders(page);
      await writeQuestion(page);
    },
    done: '문의내용이 접수되었습니다.',
  },
  'a question about a product': {
    ...question,
    path: '/bff/graphql',
    fill: async (page) => {
      await openProduct(page, plainProduct);
      await press(page, /^상품 문의/);
      await writeQuestion(page);
    },
    done: '문의내용이 접수 되었습니다.',
  },
  'an address': {
    member: isNew,
    path: '/users/addresses',
    fill: async (page) => {
      await buyAlone(page);
      await press(page, /^배송지 /);
      await press(page, '우편 번호 검색하기');
      const found = page
        .frameLocator('iframe')
        .last()
        .getByRole('button', { name: /문연로/ });
      // Choosing a result moves the focus to the detail field. The test waits for that, so that
      // its text isn't entered before the address has been taken over.
      await found.click();
      await expect(page.getByLabel('상세 주소')).toBeFocused();
      await page.getByLabel('상세 주소').fill(text);
    },
    send: '배송지 추가하기',
    unknown: '배송지가 저장되었는지',
    done: '제주특별자치도 제주시 문연로 6',
    kept: '/account/legacy/api/v1/users/me',
    textOf: /"addressesInfo":\[.*?\]/,
  },
  'a card': {
    member: isNew,
    path: '/users/pay-methods/nicepay',
    fill: async (page) => {
      await buyAlone(page);
      await press(page, /결제카드 등록/);
      // The keyboard writes wherever the focus is, so the first field has to have it before
      // anything is entered.
      await expect(page.getByLabel('카드 번호 첫째 자리')).toBeFocused();
      // Inserts the whole number at once without key presses, as pasting would. The digits after
      // it are typed key by key and go to whichever field has the focus.
      await page.keyboard.insertText('5409-1234-5678-4321');
      await page.keyboard.type('123012790502');
    },
    send: '등록하기',
    unknown: '카드가 등록되었는지',
    done: '4321',
    kept: '/account/legacy/api/v1/users/me',
    textOf: /"cardsInfo":\[.*?\]/,
  },
  'a review': {
    path: '/items/reviews',
    fill: async (page) => {
      await openOrders(page);
      await press(page, '후기 남기기');
      for (const name of ['판매자 만족도', '상품 만족도'])
        await page.getByRole('radiogroup', { name }).getByRole('radio', { name: '5점' }).click();
      await page.getByLabel('구매 후기', { exact: true }).fill(text);
    },
    send: '구매 후기 작성 완료',
    unknown: '구매후기가 등록되었는지',
    done: '후기 작성 완료',
    kept: '/backend/users/arrived-orders?loadedOrdersNum=0',
  },
};

for (const [name, form] of Object.entries(forms))
  test(`${name} is sent until somebody answers, and kept once`, async ({ page, backend }) => {
    const { phoneNumber } = await backend.signIn(page, form.member ?? orderWith('arrived'));
    await form.fill(page);
    // Many operations share the GraphQL path, so the rules are limited to the one that sends the
    // question.
    const asked = {
      path: form.path,
      ...(form.path === '/bff/graphql' && { operation: 'useCreateProductQuestionMutation' }),
    };
    // The connection breaks before the work, and then after it.
    await backend.rule({ ...asked, drop: true, times: 1 });
    // This request does its work without an answer, so the form is sent once more for something
    // already stored. Keeping it once depends on the backend recognising the repetition.
    await backend.rule({ ...asked, lose: true, times: 1 });
    await press(page, form.send);
    await confirm(page, form.unknown);
    // The form isn't filled in again: after the message it must still hold everything the buyer
    // entered.
    await press(page, form.send);
    await sees(page, form.done);

    const kept = JSON.stringify(await backend.readAs(phoneNumber, form.kept));
    // Takes the whole match as the text to search, or the complete answer if there is no pattern
    // or it doesn't match. The patterns end at the first closing bracket, so they only suit lists
    // without nested ones.
    const [found] = form.textOf?.exec(kept) ?? [kept];
    // Splitting gives one piece more than there are occurrences: 1 if nothing was kept, 2 if it
    // was kept once, 3 if twice. The card's digits are searched with their quotes, so a longer
    // number that contains them doesn't count.
    expect(found.split(name === 'a card' ? '"4321"' : text)).toHaveLength(2);
  });

test('who reviews on a second phone what the first has reviewed reads that it is done', async ({
  page,
  browser,
  backend,
}) => {
  const { fill, send, done } = forms['a review']!;
  const second = await secondPhone(browser, backend);
  await backend.signIn(page, orderWith('arrived'));
  await backend.signIn(second, buyer);
  // Both forms are filled in before the first is sent, so the second phone can't know yet that the
  // order has its review.
  for (const phone of [page, second]) await fill(phone);
  await press(page, send);
  await sees(page, done);
  await press(second, send);
  await confirm(second, '이미 구매후기를 작성하신 주문이에요.');
  // The form has to close after the refusal, since sending it again could never succeed.
  await expect(second.getByRole('button', { name: send })).toHaveCount(0);
  await second.context().close();
});
