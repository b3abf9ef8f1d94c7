/*
 * Runs payments, and the rewards that follow them, through failures: requests dropped, held,
 * duplicated or answered with an error, and an app that is closed or left midway. A test installs
 * a rule for one path with `backend.callLocalApi('rules', …)`, drives the phone through checkout,
 * and often lifts the failure with `backend.clearRules()`. The checks then compare what the user
 * sees with the requests that reached the backend and the orders stored there. The order of steps
 * matters: a rule has to be in place before the tap that sends its request, and a request count
 * has to be read before the action whose effect it measures.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProduct } from '../../backend/deals/plainProducts';
import { fixtureProducts } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { deviceKeys } from '../platform/deviceKeys';
import { pause } from '../platform/pause';
import {
  continueToCheckout,
  createProductLink,
  fetchOrders,
  fetchPaidOrders,
  openCheckout,
  type Phone,
  payAtKakaoPay,
  payButton,
  pressToPay,
} from './buyInTest';
import {
  buyer,
  type LostResponseCase,
  mockDuplicateRequests,
  testLostResponses,
  waitForHeldRequest,
} from './lostResponsesInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

/**
 * The part that the payment cases share. Each case spreads it first and then sets its own keys, so
 * a later `prepare` or `press` replaces the one from here. `doneText` appears when the payment
 * finishes in front of the user; `lateDoneText` is the dialog for a result that the app learns
 * afterwards.
 */
const payment = {
  prepare: openCheckout,
  press: pressToPay,
  doneText: '구매 완료',
  unknownText: '결제 결과를 확인하지 못했어요',
  lateDoneText: '결제가 완료되었어요',
  lateNotDoneText: '결제되지 않았어요',
  // Counts paid orders in place of requests, so a payment that was sent twice but charged once
  // still gives 1.
  count: async (phone: Phone) => (await fetchPaidOrders(phone)).length,
};
const byKakaoPay = { ...buyer, defaultPaymentMethod: { paymentMethodType: 'kakao-pay' } };

const byCard: LostResponseCase = {
  ...payment,
  userFields: buyer,
  path: '/orders/nicepay-requests',
};
const atKakaoPay: LostResponseCase = {
  ...payment,
  userFields: byKakaoPay,
  path: '/orders/nicepay/kakao',
  // Goes one tap further than the shared `prepare`. The pay button in checkout opens KakaoPay's
  // page, so `press` has to be the payment on that page.
  prepare: async (phone) => {
    await openCheckout(phone);
    await pressToPay(phone);
  },
  press: payAtKakaoPay,
  hasOtherConfirmation: true,
};

testLostResponses(backend, {
  'a payment by card': byCard,
  "a payment at KakaoPay's page": atKakaoPay,
});

/**
 * Keeps the shared `prepare` and `press`, because with a saved account the user pays straight from
 * checkout, as with a card.
 */
const byRegisteredKakaoPay: LostResponseCase = {
  ...payment,
  userFields: { ...byKakaoPay, kakaoPayInfo: { sid: 'stored', paymentMethodId: 'stored' } },
  path: '/orders/kakaopay-requests',
};
test.each([
  ['a card', byCard],
  ['a saved KakaoPay account', byRegisteredKakaoPay],
])(
  'a payment with %s that takes longer than the timeout is charged once',
  async (_label, testCase) => {
    // The payment timeout is half a second here, instead of a minute.
    const phone = await createPhone(backend, testCase.userFields, {
      timeoutOverrides: { payment: 500 },
    });
    await testCase.prepare(phone);
    // Set between `prepare` and `press`, so that checkout loads normally and the payment request
    // is what gets stuck.
    await backend.callLocalApi('rules', { path: testCase.path, hold: true });
    await testCase.press(phone);
    await waitForHeldRequest(backend, testCase.path);
    // The app gives up after 500 ms while the backend still holds the request, so neither side can
    // tell the user a result yet.
    await phone.answerDialog(testCase.unknownText, '닫기');
    // Moves the date past a full minute before the second tap. That tap ends in the same dialog,
    // and the request count at the end shows that it didn't send a second payment.
    setDateOffset(61_000);
    await testCase.press(phone);
    await phone.answerDialog(testCase.unknownText, '닫기');

    setDateOffset(64_000);
    // Lets the held payment go through while the user isn't waiting for it. The app learns of it
    // on the return below, hence `lateDoneText` and not `doneText`.
    await backend.clearRules();
    await backend.waitForRequests(testCase.path);
    phone.leaveAndReturn();
    await phone.answerDialog(testCase.lateDoneText);
    // Checkout has closed.
    expect(phone.findAll(payButton)).toEqual([]);
    // Two taps, one request and one paid order. The request count alone wouldn't prove a charge,
    // and the order count alone wouldn't show whether the second tap sent anything.
    expect(await backend.waitForRequests(testCase.path)).toHaveLength(1);
    expect(await testCase.count(phone)).toBe(1);
  },
);

test('a payment request that the HTTP client sends twice is charged and rewarded once', async () => {
  const phone = await createPhone(backend, buyer);
  const endDoubling = mockDuplicateRequests(backend, byCard.path);
  // The entry point `CheckInDeal` ties the purchase to the check-in reward, whose request is
  // counted below.
  phone.open(createProductLink(plainProduct, { enteringComponent: 'CheckInDeal' }));
  await continueToCheckout(phone);
  await byCard.press(phone);
  await phone.waitForMessage(byCard.doneText);
  endDoubling();
  // Two requests have to arrive, or the test would pass without any duplicate. From these two come
  // one reward and one paid order.
  expect(await backend.waitForRequests(byCard.path)).toHaveLength(2);
  expect(await backend.waitForRequests('/users/daily-check-in/log-check-in-purchase')).toHaveLength(
    1,
  );
  expect(await byCard.count(phone)).toBe(1);
});

test('if the response to a payment is lost, the user can check the result and then sees the completed purchase', async () => {
  const phone = await createPhone(backend, buyer);
  phone.open(createProductLink(plainProduct, { enteringComponent: 'CheckInDeal' }));
  await continueToCheckout(phone);
  await backend.callLocalApi('rules', { path: byCard.path, lose: true });
  const path = '/orders/pre-payed-orders/confirmations/new';
  // Two rules share this path: one confirmation is answered with `false`, and those after it are
  // dropped. The user's first attempt to check the result therefore fails too.
  await backend.callLocalApi('rules', { path, body: { status: 200, data: false }, times: 1 });
  await backend.callLocalApi('rules', { path, drop: true });
  await byCard.press(phone);
  await phone.answerDialog(byCard.unknownText, '결제 결과 확인');
  // The dialog has to come back before the rules are cleared. Otherwise the first check could
  // still reach a working backend and the failed check would go untested.
  await phone.waitForMessage(byCard.unknownText);
  await backend.clearRules();
  await phone.answerDialog(byCard.unknownText, '결제 결과 확인');
  await phone.waitForMessage(byCard.doneText);
  expect(await backend.waitForRequests('/users/daily-check-in/log-check-in-purchase')).toHaveLength(
    1,
  );
  expect(await byCard.count(phone)).toBe(1);
});

test('after a restart, the app polls until a lagging replica returns the paid order', async () => {
  const phone = await createPhone(backend, buyer);
  await openCheckout(phone);
  // Starts after checkout has loaded and before the payment, so the order exists while the list
  // read after the restart is still empty.
  await backend.callLocalApi('lag', { ms: 60_000 });
  await pressToPay(phone);
  await phone.waitForMessage(byCard.doneText);
  phone.close();
  phone.open(createScreenLink('MyOrderListScreen'));
  await phone.findText('내역이 없어요');
  // Nothing is tapped from here on, so the order can appear only if the app asks again by itself.
  await backend.callLocalApi('lag', { ms: 0 });
  await phone.findText(plainProduct.title);
  await phone.find('준비중 1건', 'checkbox');
});

/** The backend holds the approval of the payment until `backend.clearRules()`. */
async function startKakaoPayPayment() {
  const phone = await createPhone(backend, byKakaoPay);
  // The app has to repeat this request after a failure.
  await backend.callLocalApi('rules', {
    path: '/orders/options-info/multiple',
    drop: true,
    times: 1,
  });
  await atKakaoPay.prepare(phone);
  await backend.callLocalApi('rules', { path: '/approve', hold: true });
  // Taken before the payment starts, so that a test can later fire the handlers of this very page.
  const page = await phone.page();
  // Not awaited, because the approval is on hold. The held request on the next line marks the
  // point where the payment is under way.
  atKakaoPay.press(phone);
  await waitForHeldRequest(backend, '/approve');
  return { phone, page };
}

test("if Android kills KakaoPay's page in the background, the user sees whether the payment succeeded", async () => {
  const { phone, page } = await startKakaoPayPayment();
  // Reports the death of the page while the approval is still held, so the truthful answer at this
  // moment is that nothing has been paid.
  page.onRenderProcessGone({ nativeEvent: {} });
  await phone.answerDialog('아직 결제되지 않았어요.');
  expect(phone.pages()).toEqual([]);
  await pressToPay(phone);
  const next = await phone.page();
  // Releases the approval from the first page while the second one is open. Killing the second
  // page then shows the purchase as done, and the count of 1 shows that two visits led to one
  // charge.
  await backend.clearRules();
  await backend.waitForRequests('/approve');
  next.onRenderProcessGone({ nativeEvent: {} });
  await phone.waitForMessage(atKakaoPay.doneText);
  expect(await atKakaoPay.count(phone)).toBe(1);
});

// Each row pairs a way to leave with the matching way to return. The steps may or may not return a
// promise, which is why the result type is `unknown` and the test awaits both.
test.each<[string, (phone: Phone) => unknown, (phone: Phone) => unknown]>([
  ['Android kills the app', (phone) => phone.close(), (phone) => phone.open()],
  ['the user goes back', (phone) => phone.press('뒤로 가기'), (phone) => phone.leaveAndReturn()],
])(
  'shows the result of a KakaoPay payment later if %s during the payment',
  async (_label, leaveShop, returnToShop) => {
    const { phone } = await startKakaoPayPayment();
    await leaveShop(phone);
    // The approval goes through between leaving and returning, so the app can't have seen the
    // result before the user comes back.
    await backend.clearRules();
    await backend.waitForRequests('/approve');
    await returnToShop(phone);
    await phone.answerDialog(atKakaoPay.lateDoneText);
    expect(await atKakaoPay.count(phone)).toBe(1);
  },
);

test("a user who leaves KakaoPay's page during a payment can't pay the same order twice", async () => {
  const { phone } = await startKakaoPayPayment();
  const path = '/orders/pre-payed-orders/confirmations/new';
  // Read before going back, so that the wait below needs one more confirmation than before. With 2
  // so far, it waits for the third, which comes from leaving the page.
  const { length } = await backend.requests(path);
  await phone.press('뒤로 가기');
  // Lets KakaoPay complete the payment only after the app has checked the outcome.
  await backend.waitForRequests(path, length + 1);
  await backend.clearRules();
  await backend.waitForRequests('/approve');
  phone.pressBack();
  await continueToCheckout(phone);
  await phone.press(/1234/, 'radio');

  // With the confirmation failing, the app can't know whether KakaoPay charged the order, and it
  // has to stop instead of charging the card.
  await backend.callLocalApi('rules', { path, status: 500 });
  await pressToPay(phone);
  await phone.answerDialog(atKakaoPay.unknownText, '닫기');
  await backend.clearRules();
  await pressToPay(phone);
  await phone.answerDialog('이미 해당 주문은 결제가 완료되었습니다.');
  // Both taps ended before a card request was sent. The array pattern below also fixes the number
  // of orders at one.
  expect(await backend.requests('/orders/nicepay-requests')).toEqual([]);
  expect(await fetchOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]);
});

test("stops checking KakaoPay after the user has left KakaoPay's page and paid by card", async () => {
  const phone = await createPhone(backend, byKakaoPay);
  await atKakaoPay.prepare(phone);
  await phone.page();
  const readStorage = () => [...phone.stored.values()].join();
  // Proves that the visit was stored in the first place; without this, the final check for its
  // absence could pass for the wrong reason.
  expect(readStorage()).toContain('pageVisit');
  await phone.press('뒤로 가기');
  await phone.press(/1234/, 'radio');
  await pressToPay(phone);
  await phone.waitForMessage(atKakaoPay.doneText);
  await waitFor(() => expect(readStorage()).not.toContain('pageVisit'));
});

/** Lets the backend handle requests, but holds their responses until the returned function is called. */
function holdResponses(path: string) {
  // Keeps the real `fetch` before the spy replaces it. Calling `globalThis.fetch` inside the mock
  // would call the mock again without end.
  const { fetch: send } = globalThis;
  let release = () => {};
  // The promise runs its callback at once, so `release` already holds `resolve` when the function
  // returns.
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const response = await send(url, options);
    // The backend has answered by now, and only the app is kept waiting. Requests to other paths
    // pass straight through.
    if (String(url).endsWith(path)) await released;
    return response;
  });
  return () => {
    // Calls still waiting finish with their own response even after the spy is gone. A caller that
    // skips this function leaves `fetch` replaced for whatever runs next.
    release();
    fetchSpy.mockRestore();
  };
}

test("doesn't check an earlier visit to KakaoPay's page while the user pays for the same order", async () => {
  const phone = await createPhone(backend, byKakaoPay);
  phone.open(createProductLink(plainProduct, { enteringComponent: 'Shorts_shop' }));
  await continueToCheckout(phone);
  await pressToPay(phone);
  await phone.page();
  await phone.press('뒤로 가기');
  await phone.press(/1234/, 'radio');
  const release = holdResponses(byCard.path);
  await pressToPay(phone);
  await backend.waitForRequests(byCard.path);
  const confirmationPath = '/orders/pre-payed-orders/confirmations/new';
  // Read once the card payment has reached the backend, so that confirmations made before it are
  // included. Returning to the app must then leave the number unchanged.
  const { length } = await backend.requests(confirmationPath);
  phone.leaveAndReturn();
  // Gives an unwanted confirmation a second to arrive; comparing at once would pass before the app
  // had a chance to send one.
  await pause(1000);
  expect(await backend.requests(confirmationPath)).toHaveLength(length);
  release();
  await phone.waitForMessage(byCard.doneText);
  expect(await backend.waitForRequests('/shorts/purchase-reward')).toHaveLength(1);
});

const cashbackPath = '/users/daily-check-in-history/log-cashback-purchase';
/**
 * Returns after the tap without waiting for the purchase to finish, so callers wait for the
 * request to `cashbackPath` before they go on.
 */
async function buyCashbackDeal(phone: Phone) {
  const params = { type: 'cashbackDeal', cashbackItem: true };
  phone.open(createProductLink(fixtureProducts.countdownDeal, params));
  await phone.press('구매하고 캐시백 받기');
  await pressToPay(phone);
}

// With `drop` the backend doesn't process the claim; with `lose` it does, and only the answer goes
// missing. The app can't tell these apart and has to repeat the claim in both cases.
test.each([
  ['request', { drop: true }],
  ['response', { lose: true }],
])(
  'the user gets the cash back even if the %s is lost and the app is closed',
  async (_label, rule) => {
    await backend.simulate('support-idempotency-keys');
    await backend.callLocalApi('rules', { path: cashbackPath, ...rule, times: 1 });
    const phone = await createPhone(backend, buyer);
    await buyCashbackDeal(phone);
    await backend.waitForRequests(cashbackPath);
    phone.close();
    phone.open();
    const requests = await backend.waitForRequests(cashbackPath, 2);
    // Two requests with one distinct key: the repeated claim carries the key of the first, which
    // lets the backend recognize it as the same claim.
    expect(new Set(requests.map(({ headers }) => headers['idempotency-key'])).size).toBe(1);
    expect(await fetchOrders(phone)).toMatchObject([{ cashback: 6000 }]);

    // A report with a response isn't sent again.
    await waitFor(() => expect([...phone.stored.values()].join()).not.toContain('"cashback"'));
  },
);

test('a user who signs out before the app could claim the cash back gets it after signing in again', async () => {
  await backend.callLocalApi('rules', { path: cashbackPath, drop: true });
  const phone = await createPhone(backend, buyer);
  await buyCashbackDeal(phone);
  await backend.waitForRequests(cashbackPath);
  // Saved before signing out, because the loop below uses it to sign the same user in again.
  const token = phone.token()!;
  phone.close();
  phone.open(createScreenLink('Settings'));
  await phone.press('로그아웃');
  // A marker entry. Its disappearance shows that signing out has cleared storage, so the claim has
  // to survive that clearing.
  phone.stored.set('user data', 'x');
  await phone.answerDialog('정말 로그아웃 하시겠어요?', '로그아웃');
  await waitFor(() => expect(phone.stored.has('user data')).toBe(false));
  phone.close();
  await backend.clearRules();
  const { length } = await backend.requests(cashbackPath);

  const other = await backend.simulate('user', { phoneNumber: '01055556666' });
  // The other user comes first, while the claim is still open. If 2 requests were sent before, the
  // count stays 2 for the other user and becomes 3 for the buyer.
  for (const [userToken, count] of [
    [other.token, length],
    [token, length + 1],
  ] as const) {
    phone.stored.set(deviceKeys.authToken, userToken);
    phone.open(createScreenLink('MyOrderListScreen'));
    await phone.findText('최근 3개월');
    await pause(1000);
    expect(await backend.requests(cashbackPath)).toHaveLength(count);
    phone.close();
  }
  expect(await fetchOrders(phone)).toMatchObject([{ cashback: 6000 }]);
});

test('points for a purchase are deducted once, even if the response is lost', async () => {
  const path = '/users/daily-check-in-history/log-check-in-deal-purchase';
  await backend.callLocalApi('rules', { path, lose: true, times: 1 });
  const phone = await createPhone(backend, buyer);
  await backend.simulate('points', { userId: phone.user._id, points: 50_000 });
  phone.open(createScreenLink('DailyCheckInPointDeal'));
  await phone.pressCard('포인트로');
  await phone.press(/2인 팀구매 열기/);
  await pressToPay(phone);
  await backend.waitForRequests(path);
  // Closed before the stored reports are edited, so that the running app can't overwrite the
  // change.
  phone.close();
  // Earlier versions of the app persisted the deduction like a reward.
  const [purchase] = JSON.parse(phone.stored.get(deviceKeys.purchaseReports)!);
  purchase.reports.push({ report: ['pointCost', 1000], id: { value: 'key' } });
  phone.stored.set(deviceKeys.purchaseReports, JSON.stringify([purchase]));
  phone.open(createScreenLink('MyOrderListScreen'));
  await waitFor(() =>
    expect(phone.stored.get(deviceKeys.purchaseReports)).not.toContain('pointCost'),
  );
  // The added entry is gone from storage and still no second request was sent, so the app
  // discarded it without deducting points again.
  expect(await backend.requests(path)).toHaveLength(1);
});

test('cash back for a canceled order is not claimed after a restart', async () => {
  await backend.callLocalApi('rules', { path: cashbackPath, status: 500 });
  const phone = await createPhone(backend, buyer);
  await buyCashbackDeal(phone);
  await backend.waitForRequests(cashbackPath);
  const [order] = await fetchPaidOrders(phone);
  // Cancels the order while its claim is still unanswered, since the backend replied to it with an
  // error.
  await backend.simulate('move-order', { orderId: order!._id, status: 'canceled-pre-shipping' });
  phone.close();
  // From here a claim would succeed, so the unchanged count of 1 comes from the app's decision and
  // not from a failing backend.
  await backend.clearRules();
  phone.open(createScreenLink('MyOrderListScreen'));
  await phone.findText(fixtureProducts.countdownDeal.title);
  await pause(1000);
  expect(await backend.requests(cashbackPath)).toHaveLength(1);
});

test("a KakaoPay payment counts as finished even if the farming game's backend is slow", async () => {
  const phone = await createPhone(backend, byKakaoPay);
  phone.open(createProductLink(plainProduct, { initialComponent: 'Grovio_Purchase' }));
  await continueToCheckout(phone);
  await pressToPay(phone);
  const path = '/games/general/get-specific-ongoing-grovio-info';
  await phone.page();
  // Set once KakaoPay's page is open and not lifted in this test, so the app has to finish the
  // payment without that answer.
  await backend.callLocalApi('rules', { path, hold: true });
  await payAtKakaoPay(phone);
  await waitForHeldRequest(backend, path);
  const isForgotten = () => expect([...phone.stored.values()].join()).not.toContain('pageVisit');
  // Fails if the app waits for the response of the farming game.
  await waitFor(isForgotten, { timeout: 5000 });
});

test('if the session expires during a KakaoPay payment, the user sees the result after signing in', async () => {
  backend.allowErrors('/orders/pre-payed-orders/confirmations/new');
  const phone = await createPhone(backend, byKakaoPay);
  await atKakaoPay.prepare(phone);
  // Set after the page has opened, so the session expires in the middle of the payment and not
  // before it.
  await backend.callLocalApi('rules', { path: atKakaoPay.path, status: 401 });
  await atKakaoPay.press(phone);
  await phone.answerDialog('인증이 만료되어 로그아웃되었습니다.');
  await phone.answerDialog('로그인하시면 결제 결과를 알려드릴게요.');
  await backend.clearRules();
  await phone.press('휴대폰 번호로 계속하기');
  // The same number as the buyer's, because the result belongs to that account.
  await phone.typeNumber(buyer.phoneNumber);
  await phone.answerDialog('생년월일을 입력해주세요.');
  await phone.type('생년월일 확인', '19870123');
  await phone.answerDialog(atKakaoPay.lateDoneText);
  expect(await atKakaoPay.count(phone)).toBe(1);
});

// The session expires either at the confirmation that follows the tap or at the later request for
// the page. Both have to end at the sign-in screen with no page open.
test.each([
  ['when the user taps the pay button', '/orders/pre-payed-orders/confirmations/new'],
  ['when the app requests the page', '/orders/nicepay-kakaopay'],
])("KakaoPay's page does not open if the session has expired %s", async (_moment, path) => {
  backend.allowErrors('/orders/pre-payed-orders/confirmations/new');
  const phone = await createPhone(backend, byKakaoPay);
  await openCheckout(phone);
  await backend.callLocalApi('rules', { path, status: 401 });
  await pressToPay(phone);
  await phone.answerDialog('인증이 만료되어 로그아웃되었습니다.');
  await phone.answerDialog('로그인이 만료되어 결제하지 않았어요.');
  await phone.find('휴대폰 번호로 계속하기');
  expect(phone.pages()).toEqual([]);
});
