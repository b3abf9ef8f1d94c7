/*
 * Checks that an operation takes effect once, and that the app reports it truthfully, when a
 * request or its response gets lost between the app and the test backend. `changes` describes the
 * cancellation and the return of an order, which run through `testLostResponses` and serve later
 * tests as building blocks; `forms` does the same for forms that the user fills in and sends. A
 * test usually brings a phone to the point just before sending, sets a backend rule that breaks
 * one path, sends, and then compares the messages on the screen with what the backend has stored.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProduct } from '../../backend/deals/plainProducts';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { deviceKeys } from '../platform/deviceKeys';
import { createProductLink, fetchOrders, openCheckout, type Phone, pickAddress } from './buyInTest';
import {
  buyer,
  type LostResponseCase,
  mockDuplicateRequests,
  testLostResponses,
} from './lostResponsesInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

/**
 * Because this spreads `buyer`, a second phone created with `buyer` alone has the same phone
 * number and finds the same single order.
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
const openOrders = (phone: Phone) => phone.open(createScreenLink('MyOrderListScreen'));
const claim = {
  path: '/orders',
  method: 'DELETE',
  // Matches the start of the status, so `canceled-pre-shipping` counts and `pre-shipping` doesn't.
  // With one order per user, 1 means that the change has reached the backend.
  count: async (phone: Phone) =>
    (await fetchOrders(phone)).filter(({ status }) => /^(cancel|refund)/.test(status)).length,
};

const changes: Record<string, LostResponseCase> = {
  'a cancellation': {
    ...claim,
    userFields: orderWith('pre-shipping'),
    // Stops with the dialog open. The request goes out only when `press` answers the dialog, so a
    // test can set its rule in between.
    prepare: async (phone) => {
      openOrders(phone);
      await phone.press('취소하기');
    },
    press: (phone) => phone.answerDialog('결제를 취소하시겠어요?', '결제 취소하기'),
    doneText: '취소완료',
    unknownText: '주문 취소가 접수되었는지 확인하지 못했어요',
    lateDoneText: '주문 취소가 접수되었어요',
    lateNotDoneText: '주문 취소가 접수되지 않았어요',
  },
  'a return': {
    ...claim,
    userFields: orderWith('arrived'),
    // A return needs a reason and a detail before it can be sent. The last button is left to
    // `press`.
    prepare: async (phone) => {
      openOrders(phone);
      await phone.press('교환/반품');
      await phone.press('배송 문제', 'radio');
      await phone.press('상품이 늦게 배송됨', 'radio');
    },
    press: (phone) => phone.press('신청 완료'),
    doneText: '반품 요청',
    unknownText: '반품 신청이 접수되었는지 확인하지 못했어요',
    lateDoneText: '반품 신청이 접수되었어요',
    lateNotDoneText: '반품 신청이 접수되지 않았어요',
  },
};
testLostResponses(backend, changes);

/**
 * Only the first phone brings orders; the second one passes nothing but the shared phone number.
 * The phones are created one after the other, in this order.
 */
const twoPhones = async (userFields: Record<string, unknown>) =>
  [await createPhone(backend, userFields), await createPhone(backend, buyer)] as const;
test('an order that the user cancels on two phones shows as canceled on both', async () => {
  backend.allowErrors('/orders');
  const cancellation = changes['a cancellation']!;
  const [phone, second] = await twoPhones(cancellation.userFields);
  // Both phones have the dialog open before either cancels, so the second one later acts on an
  // order that has changed in the meantime.
  for (const each of [phone, second]) await cancellation.prepare(each);
  await backend.callLocalApi('rules', { path: '/orders', method: 'DELETE', lose: true, times: 1 });
  // Without this rule the app could look up the order after the lost response and learn the
  // outcome at once. The rule has no `times`, so it lasts until `clearRules`.
  await backend.callLocalApi('rules', { path: '/orders/user-order-data', drop: true });
  await cancellation.press(phone);
  await phone.answerDialog(cancellation.unknownText, '닫기');
  // Has to come before the second phone acts, because the dropped order data would affect that
  // phone too.
  await backend.clearRules();
  await cancellation.press(second);
  await second.waitForMessage(cancellation.doneText);
  phone.leaveAndReturn();
  await phone.answerDialog(cancellation.lateDoneText);
  await phone.waitForMessage(cancellation.doneText);
  // Two phones asked for the cancellation, but there is still one canceled order.
  expect(await cancellation.count(phone)).toBe(1);
});

test('pending operations of an earlier app version are checked, but not sent again', async () => {
  const phone = await createPhone(backend, orderWith('pre-shipping'));
  const [order] = await fetchOrders(phone);
  // Each key becomes both the `kind` and the `id` of a stored operation, and each value becomes
  // its `asked`.
  const asked = {
    claim: { orderId: order!._id, title: '꿀사과', info: {}, status: 'canceled-pre-shipping' },
    pointExchange: { water: '10g', title: '물 10g' },
    photos: { kind: 'return', orderId: order!._id, photos: [{ sourceUri: 'file:///gone.png' }] },
  };
  // The operations look as if they were sent an hour ago (60 * 60,000 ms) and were marked to be
  // sent again.
  const open = Object.entries(asked).map(([kind, each]) => ({
    kind,
    id: kind,
    userId: phone.user._id,
    sentAt: Date.now() - 60 * 60_000,
    asked: each,
    isSentAgain: true,
  }));
  // Must be stored before `phone.open()`, so that the app finds the operations when it starts.
  phone.stored.set(deviceKeys.pendingOperations, JSON.stringify(open));
  phone.open();
  // One dialog is answered per operation. The pattern accepts any of the three texts, so the test
  // doesn't depend on their order.
  for (const _each of open)
    await phone.answerDialog(/취소가 접수되지 않았어요|남은 포인트를 확인|사진이 빠졌을 수 있어요/);
  expect(JSON.parse(phone.stored.get(deviceKeys.pendingOperations)!)).toEqual([]);
  // The order keeps its status, which shows that the stored cancellation wasn't sent despite
  // `isSentAgain`.
  expect(await fetchOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]);
  for (const path of ['/users/daily-check-in/get-grovio-water', '/orders/refund-images'])
    expect(await backend.requests(path)).toEqual([]);
});

/**
 * Describes one form and how to check its result: `path` is the request that the test breaks, and
 * `storedDataPath` is read at the end to count what the backend has kept.
 */
interface Form {
  /**
   * Without these, the user is the buyer with one arrived order.
   */
  userFields?: Record<string, unknown>;
  path: string;
  /**
   * Needed if several kinds of requests share `path`, as with GraphQL: only requests whose body
   * contains this name belong to the form.
   */
  operation?: string;
  fill: (phone: Phone) => Promise<unknown>;
  send: string;
  /** Opens the dialog that contains the button `send`. */
  opener?: string;
  unknownText: string;
  /** Whether the app checks the outcome itself after a lost response. */
  isKnown?: true;
  /** The number of requests that one tap sends: 2 if the app retries a failed request. */
  requestsPerTap?: number;
  doneText: string;
  storedDataPath: string;
  /**
   * Cuts out the part of the stored data in which to count. Without it, the whole response is
   * searched.
   */
  textOf?: RegExp;
  /**
   * The text to count, if it isn't the shared `text` that most forms type in.
   */
  text?: string;
}

/**
 * Typed into the questions, the address and the review, and then searched for in the stored data,
 * so it must not occur there for another reason.
 */
const text = '언제 도착하나요?';
const isNew = { phoneNumber: '01055556666' };
const me = '/account/legacy/api/v1/users/me';
const question = {
  send: '질문 남기기',
  unknownText: '문의가 접수되었는지',
  storedDataPath: '/backend/users/questions',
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
    doneText: '문의내용이 접수되었습니다.',
  },
  'a question about a product': {
    ...question,
    path: '/bff/graphql',
    operation: 'useCreateProductQuestionMutation',
    fill: async (phone) => {
      phone.open(createProductLink(plainProduct));
      await phone.press(/^상품 문의/);
      await writeQuestion(phone);
    },
    doneText: '문의내용이 접수 되었습니다.',
  },
  'an address': {
    userFields: isNew,
    path: '/users/addresses',
    // The shared text goes into the detailed address, which is how `countStored` recognizes the
    // new entry within `addressesInfo`.
    fill: async (phone) => {
      await openCheckout(phone);
      await phone.press(/^배송지 /);
      await phone.press('우편 번호 검색하기');
      await pickAddress(phone, '63122', '제주특별자치도 제주시 문연로 6');
      await phone.type('상세 주소', text);
    },
    send: '배송지 추가하기',
    requestsPerTap: 2,
    unknownText: '배송지가 저장되었는지',
    doneText: '제주특별자치도 제주시 문연로 6',
    storedDataPath: me,
    textOf: /"addressesInfo":\[.*?\]/,
  },
  'a card': {
    userFields: isNew,
    path: '/users/pay-methods/nicepay',
    // The number ends in 4321, and those digits are what the test looks for afterwards. The quotes
    // in `text` make sure that only a complete JSON string matches, not digits inside a longer
    // number.
    fill: async (phone) => {
      await openCheckout(phone);
      await phone.press(/결제카드 등록/);
      await phone.type('카드 번호 첫째 자리', '5409-1234-5678-4321');
      await phone.type('유효 기간 월', '12');
      await phone.type('유효 기간 연도', '30');
      await phone.type('비밀번호 앞 2자리', '12');
      await phone.type('주민번호 앞 6자리', '790502');
    },
    send: '등록하기',
    unknownText: '카드가 등록되었는지',
    isKnown: true,
    doneText: '4321',
    storedDataPath: me,
    textOf: /"cardsInfo":\[.*?\]/,
    text: '"4321"',
  },
  'a review': {
    path: '/items/reviews',
    fill: async (phone) => {
      openOrders(phone);
      await phone.press('후기 남기기');
      // `findAll` reads the screen as it is, so the first star has to be there before the loop
      // collects all of them.
      await phone.find('5점', 'radio');
      for (const star of phone.findAll('5점', 'radio')) await phone.tap(star);
      await phone.type('구매 후기', text);
    },
    send: '구매 후기 작성 완료',
    unknownText: '구매후기가 등록되었는지',
    isKnown: true,
    doneText: '구매 후기를 올렸어요.',
    storedDataPath: '/backend/users/arrived-orders?loadedOrdersNum=0',
  },
  'a coupon for points': {
    userFields: { phoneNumber: '01088889999' },
    path: '/users/daily-check-in/coupons',
    // The user types nothing here. Instead of a typed text, the test counts the field name
    // `receivedAt` in the coupon history.
    fill: async (phone) => phone.open('zumivo://appLink?screen=CheckInCouponScreen'),
    opener: '1,000원 쿠폰 교환하기',
    send: '쿠폰 교환하기',
    unknownText: '남은 포인트를 확인해 주세요.',
    doneText: '쿠폰 구매에 성공하셨어요.',
    storedDataPath: '/backend/users/check-in-coupon-history?loadedLogsNum=0',
    text: 'receivedAt',
  },
};

/**
 * Splitting at the text gives one part more than there are matches: no match gives 1 - 1 = 0, and
 * two matches give 3 - 1 = 2. If `textOf` doesn't match, the whole response is searched.
 */
async function countStored(phone: Phone, form: Pick<Form, 'storedDataPath' | 'textOf' | 'text'>) {
  const storedText = JSON.stringify(await phone.fetchAsUser(form.storedDataPath));
  const [match] = form.textOf?.exec(storedText) ?? [storedText];
  return match.split(form.text ?? text).length - 1;
}

test.each(Object.entries(forms))(
  "the backend doesn't store %s twice after a lost response",
  async (_label, {
    userFields,
    path,
    operation,
    fill,
    opener,
    send,
    isKnown,
    requestsPerTap = 1,
    ...form
  }) => {
    const phone = await createPhone(backend, userFields ?? orderWith('arrived'));
    await backend.simulate('support-idempotency-keys');
    await fill(phone);
    const pressSend = async () => {
      if (opener) {
        // The dialog of the previous attempt must be gone first, or the tap could hit its old
        // button. On the first attempt there is nothing to wait for.
        await waitFor(() => expect(phone.findAll(send).length).toBe(0));
        await phone.press(opener);
      }
      await phone.press(send);
    };
    // `drop` loses the request, `lose` loses the response.
    for (const loss of [{ drop: true }, { lose: true }]) {
      // `times` covers exactly the requests of one tap. With a smaller number, the app's own retry
      // would get through and no loss would be visible; with a larger one, the rule would reach
      // into the next attempt.
      await backend.callLocalApi('rules', {
        path,
        ...(operation && { operation }),
        ...loss,
        times: requestsPerTap,
      });
      await pressSend();
      // A dropped request always leaves the outcome open. After a lost response, a form with
      // `isKnown` finds the success itself and shows no such dialog.
      if (!('lose' in loss && isKnown)) await phone.answerDialog(form.unknownText);
    }
    // Forms with `isKnown` have already succeeded on the second tap, so only the others need a
    // third.
    if (!isKnown) await pressSend();
    await phone.waitForMessage(form.doneText);
    // A question takes 2 * 1 + 1 = 3 requests, an address 2 * 2 + 1 = 5, and a review or a card 2,
    // because the second tap already settles it.
    const count = isKnown ? 2 : 2 * requestsPerTap + 1;
    const requests = await backend.waitForRequests(path, count);
    // The path can also receive other requests, such as reads. This keeps those with the method of
    // the first request and, if the form has an `operation`, with its name in the body.
    const sent = requests.filter(
      ({ method, body }) =>
        method === requests[0]!.method && JSON.stringify(body).includes(operation ?? ''),
    );
    expect(sent).toHaveLength(count);

    // Both the attempt with the lost response and any later one reached the backend, yet it must
    // have stored a single entry.
    expect(await countStored(phone, form)).toBe(1);
  },
);

test.each(['a review', 'a card'])(
  '%s succeeds even if the HTTP client sends a second request',
  async (name) => {
    // What remains in `form` includes the fields that `countStored` needs.
    const { userFields, path, fill, send, doneText, ...form } = forms[name]!;
    const phone = await createPhone(backend, userFields ?? orderWith('arrived'));
    const endDoubling = mockDuplicateRequests(backend, path);
    await fill(phone);
    await phone.press(send);
    await phone.waitForMessage(doneText);
    endDoubling();
    expect(await countStored(phone, form)).toBe(1);
  },
);

test('a second phone shows that the order has already been reviewed on the first one', async () => {
  backend.allowErrors('/items/reviews');
  const { fill, send, doneText } = forms['a review']!;
  const [phone, second] = await twoPhones(orderWith('arrived'));
  for (const each of [phone, second]) await fill(each);
  // The text differs from the first phone's, so the backend can't take this for a repetition of
  // the same review.
  await second.type('구매 후기', '다른 말로 쓴 후기예요.');
  await phone.press(send);
  await phone.waitForMessage(doneText);
  await second.press(send);
  await second.answerDialog('이미 구매후기를 작성하신 주문이에요.');
  // After the notice the form must close, because this order can't be reviewed again.
  await waitFor(() => expect(second.findAll(send).length).toBe(0));
});

/**
 * Each row holds the label, the steps up to the confirmation dialog, the button that confirms, the
 * path of the DELETE request and the text for an unknown outcome.
 */
const laggingReplicaCases: [string, (phone: Phone) => Promise<unknown>, string, string, string][] =
  [
    [
      'the withdrawal of a return',
      async (phone) => {
        // The return has to succeed first, since only an existing return can be withdrawn.
        const { prepare, press, doneText } = changes['a return']!;
        await prepare(phone);
        await press(phone);
        await phone.waitForMessage(doneText);
        await phone.press('반품신청 철회');
      },
      '철회하기',
      '/orders/canceling-orders',
      '철회되었는지',
    ],
    [
      'the deletion of a review',
      async (phone) => {
        const { fill, send, doneText } = forms['a review']!;
        await fill(phone);
        await phone.press(send);
        await phone.waitForMessage(doneText);
        // The app ignores a second link that arrives earlier.
        setDateOffset(3000);
        phone.openLink(createScreenLink('TotalItemReviewScreen'));
        await phone.press('내가 작성한 후기', 'tab');
        await phone.press('삭제하기');
      },
      '후기 삭제하기',
      '/items/reviews',
      '후기가 삭제되었는지',
    ],
  ];
test.each(laggingReplicaCases)(
  "%s isn't confirmed by a lagging replica with the earlier status",
  async (_label, prepare, confirmButton, path, unknownText) => {
    const phone = await createPhone(backend, orderWith('arrived'));
    // Set before `prepare`, so that for a minute a replica still lacks what `prepare` changes. It
    // shows the order as `arrived`, for example, which is also how it would look after a
    // successful withdrawal.
    await backend.callLocalApi('lag', { ms: 60_000 });
    await prepare(phone);
    // The request never reaches the backend, so the app would be wrong to report success on the
    // strength of the old data.
    await backend.callLocalApi('rules', { path, method: 'DELETE', drop: true });
    await phone.answerDialog(/하시겠어요/, confirmButton);
    await phone.waitForMessage(unknownText);
  },
);
