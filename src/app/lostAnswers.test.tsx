/*
 * Breaks the connection, or signs the buyer out, at chosen moments of a payment, a claim or a
 * form, and checks that the buyer learns the truth and that nothing is done twice. Tables describe
 * how to reach the last press, what the app says and how to count the result at the backend. The
 * general tests run through these tables; the others reuse single entries for KakaoPay's page, for
 * two phones on one account and for clocks that differ. Rules at the backend drop a request, lose
 * its answer or hold it until they are cleared.
 */
import { fireEvent, waitFor } from '@testing-library/react-native';
import { moveDate } from '../../backend/moveDate';
import { plainProduct } from '../../backend/seeds/plainProducts';
import { testBackend } from '../../backend/startTestBackend';
import {
  buyAlone,
  findAddress,
  goToCheckout,
  linkTo,
  linkToProduct,
  ordersOf,
  type Phone,
  paidOrdersOf,
  payAtKakaoPay,
  pressToPay,
} from './buyInTest';
import { createPhone, endDoubt } from './phoneInTest';

const backend = testBackend();

/** A change that the buyer can ask for, and what they read of it. */
interface Change {
  /**
   * Passed to `createPhone`, as the state in which the account begins.
   */
  member: Record<string, unknown>;
  path: string;
  /** Where others ask something else of the same path. */
  method?: string;
  /** Starts the application and goes as far as the last press. */
  prepare: (phone: Phone) => Promise<unknown>;
  /**
   * Must work more than once, because `learnLater` prepares and presses again after a change that
   * was not done.
   */
  press: (phone: Phone) => Promise<unknown>;
  /** Where the buyer arrives when it is done. */
  done: string;
  /** The backend accepts it once, so the application sends it again instead of asking how it stands. */
  isSentAgain?: boolean;
  /**
   * Read while the application can't tell whether the change was done. The general tests don't
   * expect it for changes that are sent again, but some tests further down do, after more than one
   * failure.
   */
  unknown: string;
  /** What they are told later, wherever they are. */
  toldDone: string;
  toldNotDone: string;
  /** How often it has been done. */
  count: (phone: Phone) => Promise<number>;
}

const buyer = { phoneNumber: '01011112222' };
/**
 * The part that payments share. Entries spread it and then replace what differs, so `member` and
 * `path` have to come from them.
 */
const payment = {
  prepare: buyAlone,
  press: pressToPay,
  done: '구매 완료',
  unknown: '결제 결과를 확인하지 못했어요',
  toldDone: '결제가 완료되었어요',
  toldNotDone: '결제되지 않았어요',
  count: async (phone: Phone) => (await paidOrdersOf(phone)).length,
};
const byKakaoPay = { ...buyer, defaultPaymentMethod: { paymentMethodType: 'kakao-pay' } };

/**
 * The status decides what the buyer can do with the order: the entries below cancel it at
 * `pre-shipping`, and return it, review it or ask about it at `arrived`.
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
const openOrders = (phone: Phone) => phone.open(linkTo('MyOrderListScreen'));
/**
 * A cancellation and a return both send a `DELETE` to the same path. They differ in the status of
 * the order and in what the buyer presses and reads.
 */
const claim = {
  path: '/orders',
  method: 'DELETE',
  isSentAgain: true,
  // Counts orders by how their status begins, so `pre-shipping` and `arrived` don't count. The
  // account starts with one order, so a claim that was accepted gives 1.
  count: async (phone: Phone) =>
    (await ordersOf(phone)).filter(({ status }) => /^(cancel|refund)/.test(status)).length,
};

const changes: Record<string, Change> = {
  'a payment by card': { ...payment, member: buyer, path: '/orders/nicepay-requests' },
  "a payment at KakaoPay's page": {
    ...payment,
    member: byKakaoPay,
    path: '/orders/nicepay/kakao',
    // Two presses are needed here. The first, in the application, leads to KakaoPay's page and
    // belongs to the preparation; the second, on that page, is the one whose answer gets lost.
    prepare: async (phone) => {
      await buyAlone(phone);
      await pressToPay(phone);
    },
    press: payAtKakaoPay,
    isSentAgain: true,
  },
  'a cancellation': {
    ...claim,
    member: orderWith('pre-shipping'),
    prepare: async (phone) => {
      openOrders(phone);
      await phone.press('취소하기');
    },
    // The last press is the one in the confirmation dialog. Until then no cancellation has been
    // sent.
    press: (phone) => phone.answer('결제를 취소하시겠어요?', '결제 취소하기'),
    done: '취소완료',
    unknown: '주문 취소가 접수되었는지 확인하지 못했어요',
    toldDone: '주문 취소가 접수되었어요',
    toldNotDone: '주문 취소가 접수되지 않았어요',
  },
  'a return': {
    ...claim,
    member: orderWith('arrived'),
    prepare: async (phone) => {
      openOrders(phone);
      await phone.press('교환/반품');
      await phone.press('배송 문제', 'radio');
      await phone.press('상품이 늦게 배송됨', 'radio');
    },
    press: (phone) => phone.press('신청 완료'),
    done: '반품 요청',
    unknown: '반품 신청이 접수되었는지 확인하지 못했어요',
    toldDone: '반품 신청이 접수되었어요',
    toldNotDone: '반품 신청이 접수되지 않았어요',
  },
  'a coupon for points': {
    member: { phoneNumber: '01088889999' },
    path: '/users/daily-check-in/coupons',
    prepare: async (phone) => {
      phone.open('zumivo://appLink?screen=CheckInCouponScreen');
      await phone.press('1,000원 쿠폰 교환하기');
    },
    press: (phone) => phone.press('쿠폰 교환하기'),
    done: '쿠폰 구매에 성공하셨어요.',
    isSentAgain: true,
    unknown: '교환 결과를 확인하지 못했어요',
    toldDone: '포인트로 1,000P 쿠폰을 받았어요.',
    toldNotDone: '포인트로 1,000P 쿠폰을 받지 못했어요.',
    count: async (phone) =>
      (await phone.reads('/backend/users/check-in-coupon-history?loadedLogsNum=0')).length,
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
 * `status` is absent as long as the request has not been answered.
 */
const requestsTo = (path: string): Promise<{ method: string; status?: number }[]> =>
  backend.local(`requests?path=${path}`);
/** The request has arrived, and a rule holds it. */
const isAtWork = (path: string, method?: string) =>
  waitFor(async () => {
    const requests = await requestsTo(path);
    const statuses = requests
      .filter((request) => !method || request.method === method)
      .map(({ status }) => status ?? 'waits');
    // The list must hold exactly one waiting request. One that was answered too early, or a second
    // one, fails here as well.
    expect(statuses).toEqual(['waits']);
  });
const clearRules = () => backend.call('DELETE', '/__local/rules');
/** The phones' clocks go so much ahead of the shop's. */
async function phoneIsAhead(ahead: number) {
  moveDate(ahead);
  // The backend gets the moved clock minus `ahead`, so the two differ by exactly that much. With
  // 600000 the phones are ten minutes ahead, with 0 both agree, and a negative number leaves the
  // phones behind. The clock must be moved first, because `Date.now()` is read afterwards.
  await backend.local('act', { do: 'clock', now: new Date(Date.now() - ahead).toISOString() });
}

/** The backend has had its time. What the buyer is told then is true, and they can try again if nothing was done. */
async function learnLater(phone: Phone, change: Change, isDone: boolean) {
  await backend.heard(change.path);
  phone.leaveAndReturn();
  await phone.answer(isDone ? change.toldDone : change.toldNotDone);
  if (isDone) return;
  // `prepare` opens the application itself, so it has to be closed first.
  phone.close();
  await change.prepare(phone);
  await change.press(phone);
  await phone.sees(change.done);
}

describe.each(Object.entries(changes))('%s', (_name, change) => {
  const { member, path, method, isSentAgain = false } = change;
  const asked = { path, ...(method && { method }) };
  // A change that is sent again isn't tested with a loss during the work.
  const moments = isSentAgain ? losses : { ...losses, ...lossDuringWork };
  test.each(Object.entries(moments))('loses its answer %s', async (_moment, loss) => {
    const phone = await createPhone(backend, member);
    await change.prepare(phone);
    // The rule is set after the preparation and used up by one request, so whatever the
    // application sends next gets through.
    await backend.local('rules', { ...asked, ...loss.rule, times: 1 });
    await change.press(phone);
    // Where the work is done when the answer is lost, the application finds out by itself and goes
    // on. In the remaining cases it has to admit that it doesn't know, and the buyer learns the
    // result later.
    if (isSentAgain || 'isKnownAtOnce' in loss) await phone.sees(change.done);
    else {
      await phone.answer(change.unknown, '닫기');
      endDoubt();
      await learnLater(phone, change, loss.isDone);
    }
    // The same number holds for all moments: the work was done by the first request, or by the
    // repeated one after the first was dropped.
    expect(await change.count(phone)).toBe(1);
  });

  test.each([
    ['done all the same', true],
    ['never done', false],
  ])('is %s if the application is closed meanwhile, and told later', async (_what, isDone) => {
    const phone = await createPhone(backend, member);
    await change.prepare(phone);
    // `hold` keeps the request waiting until the application is closed. `drop` then decides what
    // happens to it: in the first row it is carried out, in the second it never is.
    await backend.local('rules', { ...asked, drop: !isDone, hold: true });
    // Not awaited, because the request is held and the application is to be closed while it waits.
    change.press(phone);
    await isAtWork(path, method);
    phone.close();
    await clearRules();
    await backend.heard(path);
    endDoubt();
    phone.open();
    // A change that is sent again ends as done in both rows, since the application repeats it
    // after the restart even if the first request was dropped.
    await learnLater(phone, change, isDone || isSentAgain);
    expect(await change.count(phone)).toBe(1);
  });
});

const card = changes['a payment by card']!;
/**
 * With KakaoPay registered, the buyer pays in the application, as with a card. So `prepare` and
 * `press` of `payment` fit unchanged, and just the account and the path differ.
 */
const byRegisteredKakaoPay: Change = {
  ...payment,
  member: { ...byKakaoPay, kakaoPayInfo: { sid: 'stored', paymentMethodId: 'stored' } },
  path: '/orders/kakaopay-requests',
};
test.each([
  ['card', card],
  ['a registered KakaoPay', byRegisteredKakaoPay],
])(
  'a payment by %s that takes longer than the phone waits is not called unpaid, and charged once',
  async (_way, change) => {
    // Here a minute is half a second.
    const phone = await createPhone(backend, change.member, { shorter: { gateway: 500 } });
    await change.prepare(phone);
    await backend.local('rules', { path: change.path, hold: true });
    await change.press(phone);
    await isAtWork(change.path);
    await phone.answer(change.unknown, '닫기');
    moveDate(61_000);
    // The first request is still held, so its result is open. This press must again end in doubt
    // without sending another payment, which the count of one request at the end confirms.
    await change.press(phone);
    await phone.answer(change.unknown, '닫기');

    moveDate(64_000);
    await clearRules();
    await backend.heard(change.path);
    phone.leaveAndReturn();
    await phone.answer(change.toldDone);
    expect(await backend.heard(change.path)).toHaveLength(1);
    expect(await change.count(phone)).toBe(1);
  },
);

const atKakaoPay = changes["a payment at KakaoPay's page"]!;
/** The buyer presses there, and KakaoPay has the money once the rules are cleared. */
async function beginToPayAtKakaoPay() {
  // Returns while the approval is still held, so that each test can choose what the buyer does
  // before the money is taken.
  const phone = await createPhone(backend, byKakaoPay);
  // The shop has to know what is paid there, also when the connection breaks for a moment.
  await backend.local('rules', { path: '/orders/options-info/multiple', drop: true, times: 1 });
  await atKakaoPay.prepare(phone);
  await backend.local('rules', { path: '/approve', hold: true });
  const page = await phone.page();
  // Not awaited, as the approval stays held until the test clears the rules.
  atKakaoPay.press(phone);
  await isAtWork('/approve');
  return { phone, page };
}

/** Whatever the page would have answered, nobody hears it. */
test.each<[string, (phone: Phone) => unknown, (phone: Phone) => unknown]>([
  ['the system closes the application', (phone) => phone.close(), (phone) => phone.open()],
  ['they go back', (phone) => phone.press('뒤로 가기'), (phone) => phone.leaveAndReturn()],
])("who pays at KakaoPay's page just as %s is told of it", async (_what, leave, comeBack) => {
  const { phone } = await beginToPayAtKakaoPay();
  // The buyer leaves before the rules are cleared, so the money is taken when the page is no
  // longer there to report it.
  await leave(phone);
  await clearRules();
  await backend.heard('/approve');
  await comeBack(phone);
  await phone.answer(atKakaoPay.toldDone);
  expect(await atKakaoPay.count(phone)).toBe(1);
});

test('who goes back just as KakaoPay takes the money, and buys the same again, is charged once', async () => {
  const { phone } = await beginToPayAtKakaoPay();
  await phone.press('뒤로 가기');
  await clearRules();
  await backend.heard('/approve');
  phone.back();
  await goToCheckout(phone);
  // Switches to the card, so that a second charge would show up as a request to
  // `/orders/nicepay-requests`. That list must stay empty below.
  await phone.press(/1234/, 'radio');

  const path = '/orders/pre-payed-orders/confirmations/new';
  // Makes the question that precedes a payment fail. Without an answer the application must say
  // that it doesn't know, instead of charging the card. Once the rule is gone, the same press
  // learns that the order is already paid.
  await backend.local('rules', { path, status: 500 });
  await pressToPay(phone);
  await phone.answer(atKakaoPay.unknown, '닫기');
  await clearRules();
  await pressToPay(phone);
  await phone.answer('이미 해당 주문은 결제가 완료되었습니다.');
  expect(await requestsTo('/orders/nicepay-requests')).toEqual([]);
  // The comparison also covers the length of the list, so a second order of any status would fail
  // it.
  expect(await ordersOf(phone)).toMatchObject([{ status: 'pre-shipping' }]);
});

test("who leaves KakaoPay's page and pays by card is not told of it again after a restart", async () => {
  const phone = await createPhone(backend, byKakaoPay);
  await atKakaoPay.prepare(phone);
  await phone.page();
  await phone.press('뒤로 가기');
  await phone.press(/1234/, 'radio');
  await pressToPay(phone);
  await phone.sees(atKakaoPay.done);
  // A visit to the page that stayed in storage would be taken up again at the next start, although
  // the order has since been paid by card.
  await waitFor(() => expect([...phone.stored.values()].join()).not.toContain('pageVisit'));
});

test("who is signed out while they pay at KakaoPay's page learns of the payment by signing in", async () => {
  const phone = await createPhone(backend, byKakaoPay);
  await atKakaoPay.prepare(phone);
  // The 401 arrives in answer to the payment itself, so the buyer loses the session before hearing
  // the result. The second dialog therefore promises it for after the sign-in.
  await backend.local('rules', { path: atKakaoPay.path, status: 401 });
  await atKakaoPay.press(phone);
  await phone.answer('인증이 만료되어 로그아웃되었습니다.');
  await phone.answer('로그인하시면 결제 결과를 알려드릴게요.');
  // Lifts the refusal before the sign-in, so that the new session can ask how the payment stands.
  await clearRules();
  await phone.press('휴대폰 번호로 계속하기');
  await phone.typeNumber(buyer.phoneNumber);
  await phone.answer('생년월일을 입력해주세요.');
  await phone.type('생년월일 확인', '19870123');
  await phone.answer(atKakaoPay.toldDone);
  expect(await atKakaoPay.count(phone)).toBe(1);
});

test.each([
  ['as they press', '/orders/pre-payed-orders/confirmations/new'],
  ['as the page is asked for', '/orders/nicepay-kakaopay'],
])("nobody pays at KakaoPay's page who was signed out %s", async (_moment, path) => {
  const phone = await createPhone(backend, byKakaoPay);
  await buyAlone(phone);
  await backend.local('rules', { path, status: 401 });
  await pressToPay(phone);
  await phone.answer('인증이 만료되어 로그아웃되었습니다.');
  await phone.answer('로그인이 만료되어 결제하지 않았어요.');
  await phone.find('휴대폰 번호로 계속하기');
  // Both requests come before KakaoPay's page is shown, so a refusal of either one must keep it
  // from opening at all.
  expect(phone.pages()).toEqual([]);
});

/**
 * Both phones use the same number and so the same account. `member` goes to the first phone alone,
 * while the second signs in as the plain buyer.
 */
const twoPhones = async (member: Record<string, unknown> = buyer) =>
  [await createPhone(backend, member), await createPhone(backend, buyer)] as const;
test.each<[string, object, string, string]>([
  ['has paid for it', { lose: true }, '이미 해당 주문은 결제가 완료되었습니다.', card.toldDone],
  ['is still paying for it', { lose: true, delayMs: 6000 }, card.done, card.toldNotDone],
])(
  'who buys the same on a second phone while the first %s is charged once',
  async (_state, rule, readHere, readThere) => {
    const [phone, second] = await twoPhones();
    // Both phones reach the checkout before either pays. Otherwise the second would start from an
    // order that is already paid or in doubt.
    for (const each of [phone, second]) await card.prepare(each);
    await backend.local('rules', { path: card.path, ...rule, times: 1 });
    // Once it has sent the payment, the first phone hears nothing at all.
    let asked = 0;
    // `asked++ > 0` is false for the first question, which still sees 0, and true from the second
    // on. So the phone may ask once before it pays, but can't ask afterwards how the payment
    // stands.
    phone.cutOff((address) => address.endsWith('/confirmations/new') && asked++ > 0);
    await card.press(phone);
    await phone.answer(card.unknown, '닫기');
    await card.press(second);
    await second.sees(readHere);
    // Waits for as many answers as there are requests by now, because the second phone may have
    // added a payment of its own to that of the first.
    await backend.heard(card.path, (await requestsTo(card.path)).length);
    // Restores the connection before the return, since the first phone has to ask the backend to
    // learn how its payment ended.
    phone.cutOff(() => false);
    endDoubt();
    phone.leaveAndReturn();
    await phone.sees(readThere);
    expect(await card.count(phone)).toBe(1);
  },
);

test('what a second phone has paid is neither given up nor sold again by the first, where it waits for payment', async () => {
  const [phone, second] = await twoPhones();
  await card.prepare(phone);
  // The second phone starts from the list of unpaid orders, so the first phone's order must have
  // reached the backend by then.
  await backend.heard('/orders/multiple');
  second.open(linkTo('PrePayItemsScreen'));
  await second.press('결제하기');
  await card.press(second);
  await second.sees(card.done);

  phone.back();
  await goToCheckout(phone);
  await card.press(phone);
  await phone.sees('이미 해당 주문은 결제가 완료되었습니다.');
  expect(await paidOrdersOf(phone)).toMatchObject([{ status: 'pre-shipping' }]);
});

/** As far as a phone's clock may be off. */
const tenMinutes = 600_000;
test.each([
  ['by card, with a clock that is ahead,', buyer, tenMinutes],
  ["at KakaoPay's page", byKakaoPay, 0],
])(
  'who presses on one phone to pay %s after paying on the other is not charged for another order',
  async (_way, member, ahead) => {
    const [phone, second] = await twoPhones(member);
    // Both phones run in one process and share its clock. It is therefore set anew before each
    // phone's turn: ahead for the first, level with the shop for the second.
    await phoneIsAhead(ahead);
    await card.prepare(phone);
    await phoneIsAhead(0);
    await card.prepare(second);
    await second.press(/1234/, 'radio');
    await card.press(second);
    await second.sees(card.done);
    await phoneIsAhead(ahead);
    await card.press(phone);
    await phone.answer('이미 결제되었거나 취소된 주문이에요.');
    // The first press learns that the order it was prepared for can no longer be paid. The second
    // must not quietly create a new one, and reads that the purchase is already paid.
    await card.press(phone);
    await phone.answer('이미 해당 주문은 결제가 완료되었습니다.');
    expect(await ordersOf(phone)).toMatchObject([{ status: 'pre-shipping' }]);
  },
);

test('who buys the same again is not taken for somebody who has just paid, though the clock is behind', async () => {
  const phone = await createPhone(backend, buyer);
  await phoneIsAhead(-tenMinutes);
  // The number of paid orders has to rise from 1 to 2. The phone is ten minutes behind, so the
  // first payment lies in its future by the shop's clock, and it must still not pass for the
  // second purchase.
  for (const times of [1, 2]) {
    await card.prepare(phone);
    await card.press(phone);
    await phone.sees(card.done);
    expect(await card.count(phone)).toBe(times);
    phone.close();
  }
});

test('who cancels on a second phone what the first has cancelled reads that it is cancelled, on both', async () => {
  const cancellation = changes['a cancellation']!;
  const [phone, second] = await twoPhones(cancellation.member);
  for (const each of [phone, second]) await cancellation.prepare(each);
  // One lost answer is made good by sending the cancellation again, as in the general tests. Two
  // in a row use up the rule and leave the first phone in doubt, so the second phone gets its
  // answer.
  await backend.local('rules', { path: '/orders', method: 'DELETE', lose: true, times: 2 });
  await cancellation.press(phone);
  await phone.answer(cancellation.unknown, '닫기');
  await cancellation.press(second);
  await second.sees(cancellation.done);
  phone.leaveAndReturn();
  await phone.answer(cancellation.toldDone);
  await phone.sees(cancellation.done);
  expect(await cancellation.count(phone)).toBe(1);
});

/** A form stays open until the buyer knows that it was taken, and can be sent as often as they like. */
interface Form {
  /**
   * Without it the account has one order that has arrived, which is what questions and reviews
   * need.
   */
  member?: Record<string, unknown>;
  path: string;
  /**
   * Narrows the rule to one GraphQL operation where the path alone would also match others.
   */
  operation?: string;
  /** Starts the application and goes as far as the last press. */
  fill: (phone: Phone) => Promise<unknown>;
  send: string;
  unknown: string;
  done: string;
  /** What the backend has of it, in the answer to this path. */
  kept: string;
  /**
   * Picks the part of the answer in which to count, such as the list of addresses within the user
   * record. Without it, or if it matches nothing, the whole answer is searched.
   */
  textOf?: RegExp;
  /**
   * What to count there, if it isn't the common `text` that the other forms type in.
   */
  text?: string;
}

const text = '언제 도착하나요?';
const isNew = { phoneNumber: '01055556666' };
const me = '/account/legacy/api/v1/users/me';
const question = {
  send: '질문 남기기',
  unknown: '문의가 접수되었는지',
  kept: '/backend/users/questions',
};
async function writeQuestion(phone: Phone) {
  await phone.press('문의하기');
  await phone.type('문의 내용', text);
}
const forms: Record<string, Form> = {
  'a question about an order': {
    ...question,
    path: '/items/orderQuestions',
    fill: async (phone) => {
      openOrders(phone);
      await writeQuestion(phone);
    },
    done: '문의내용이 접수되었습니다.',
  },
  'a question about a product': {
    ...question,
    path: '/bff/graphql',
    operation: 'useCreateProductQuestionMutation',
    fill: async (phone) => {
      phone.open(linkToProduct(plainProduct));
      await phone.press(/^상품 문의/);
      await writeQuestion(phone);
    },
    done: '문의내용이 접수 되었습니다.',
  },
  'an address': {
    member: isNew,
    path: '/users/addresses',
    fill: async (phone) => {
      await buyAlone(phone);
      await phone.press(/^배송지 /);
      await phone.press('우편 번호 검색하기');
      await findAddress(phone, '63122', '제주특별자치도 제주시 문연로 6');
      await phone.type('상세 주소', text);
    },
    send: '배송지 추가하기',
    unknown: '배송지가 저장되었는지',
    done: '제주특별자치도 제주시 문연로 6',
    kept: me,
    textOf: /"addressesInfo":\[.*?\]/,
  },
  'a card': {
    member: isNew,
    path: '/users/pay-methods/nicepay',
    fill: async (phone) => {
      await buyAlone(phone);
      await phone.press(/결제카드 등록/);
      // The whole number is typed into the field for its first group. Later the test looks for the
      // last group, `4321`, on the screen and, in quotes, in the list of cards.
      await phone.type('카드 번호 첫째 자리', '5409-1234-5678-4321');
      await phone.type('유효 기간 월', '12');
      await phone.type('유효 기간 연도', '30');
      await phone.type('비밀번호 앞 2자리', '12');
      await phone.type('주민번호 앞 6자리', '790502');
    },
    send: '등록하기',
    unknown: '카드가 등록되었는지',
    done: '4321',
    kept: me,
    textOf: /"cardsInfo":\[.*?\]/,
    text: '"4321"',
  },
  'a review': {
    path: '/items/reviews',
    fill: async (phone) => {
      openOrders(phone);
      await phone.press('후기 남기기');
      await phone.sees('판매자 만족도');
      // The form can ask for more than one rating, so five stars are given wherever they are
      // offered.
      for (const star of phone.all('5점', 'radio')) fireEvent.press(star);
      await phone.type('구매 후기', text);
    },
    send: '구매 후기 작성 완료',
    unknown: '구매후기가 등록되었는지',
    done: '후기 작성 완료',
    kept: '/backend/users/arrived-orders?loadedOrdersNum=0',
  },
};

test.each(Object.entries(forms))(
  '%s is sent until somebody answers, and kept once',
  async (_name, { member, path, operation, fill, ...form }) => {
    const phone = await createPhone(backend, member ?? orderWith('arrived'));
    await fill(phone);
    const asked = { path, ...(operation && { operation }) };
    // The connection breaks before the work, and then after it.
    await backend.local('rules', { ...asked, drop: true, times: 1 });
    // After this loss the backend has the content but the form doesn't know it. So the same
    // content is sent again, and must not be stored a second time.
    await backend.local('rules', { ...asked, lose: true, times: 1 });
    await phone.press(form.send);
    await phone.answer(form.unknown);
    await phone.press(form.send);
    await phone.sees(form.done);

    const kept = JSON.stringify(await phone.reads(form.kept));
    const [found] = form.textOf?.exec(kept) ?? [kept];
    // Splitting at a text that occurs once gives two pieces. One piece would mean that nothing was
    // kept, and three that it was kept twice.
    expect(found.split(form.text ?? text)).toHaveLength(2);
  },
);

test('who reviews on a second phone what the first has reviewed reads that it is done', async () => {
  const { fill, send, done } = forms['a review']!;
  const [phone, second] = await twoPhones(orderWith('arrived'));
  // Both forms are filled in before either is sent, so the second phone still offers a review that
  // the first has written by then.
  for (const each of [phone, second]) await fill(each);
  await phone.press(send);
  await phone.sees(done);
  await second.press(send);
  await second.answer('이미 구매후기를 작성하신 주문이에요.');
  // The button must disappear, because with a review already there the form has nothing left to
  // send.
  await waitFor(() => expect(second.all(send)).toEqual([]));
});
