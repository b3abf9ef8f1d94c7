/*
 * Drives the whole app against a test backend and disturbs checkout between opening it and paying.
 * The tests share a pattern: open a product, wait until the app has registered the order, change
 * something on the backend or in the app, then press pay. They judge the result by the dialogs and
 * by the paid orders that the backend holds, because the screen alone can't prove how often the
 * user was charged. Backend rules fake, drop or hold responses, and tests that set lasting rules
 * clear them before expecting normal behavior.
 */
import { waitFor } from '@testing-library/react-native';
import { findMatchingDeal } from '../../backend/deals/deals';
import { plainProducts } from '../../backend/deals/plainProducts';
import { findFriendTeamInTest } from '../../backend/orders/findFriendTeamInTest';
import type { Product } from '../../backend/seeds/Product';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import {
  continueToCheckout,
  createProductLink,
  expectCheckoutAmount,
  fetchOrders,
  fetchPaidOrders,
  getProductTitles,
  openCheckout,
  type Phone,
  pressToPay,
} from '../app/buyInTest';
import { advancePastOutcomeUnknown, createPhone, textOf } from '../app/phoneInTest';
import { createScreenLink } from '../app/screenLinkInTest';

const backend = testBackend();

// The first user lives in Seoul and has a NicePay card. The second user lives on an island with a shipping surcharge,
// and has a Toss card.
const inSeoul = { phoneNumber: '01011112222' };
const onIsland = { phoneNumber: '01033334444' };

const [product, otherProduct] = plainProducts as [Product, Product];
/**
 * Buying alone costs the first variant's individual price, which most amounts below are based on.
 */
const { individualPurchasePrice } = product.variants[0]!;

/**
 * `queryAll` returns an empty array instead of throwing, so `isClosed` can wait for a count of
 * zero.
 */
const checkouts = (phone: Phone) => phone.view().queryAllByTestId('checkout');
const isClosed = (phone: Phone) => waitFor(() => expect(checkouts(phone).length).toBe(0));
/**
 * Anchored only at the end, so it matches whichever name comes first.
 */
const joinButton = /님의 팀에 참여하기$/;
const ended = '구매 완료';

interface Entry {
  teamDealId: string;
  selectedOption: { teamPurchasePrice: number };
}
/**
 * Reads what the app sent rather than what it shows, because the team's id and the chosen option
 * are in the request body. Waits until a registration has arrived and takes the first one.
 */
const registeredEntry = async () => {
  const [registration] = await backend.waitForRequests('/orders/multiple');
  return (registration!.body as { newOrdersList: [Entry] }).newOrdersList[0];
};

test('keeps the selected option when the user joins a team', async () => {
  const productWithColors = plainProducts.find(({ variants }) => variants.length > 1)!;
  const phone = await createPhone(backend, inSeoul);
  phone.open(createProductLink(productWithColors));
  await phone.find(joinButton);
  // A function, because the element has to be looked up again after checkout has closed.
  const option = () => phone.view().getAllByRole('radio')[1]!;
  await phone.tap(option());
  await phone.press(joinButton);
  // The second radio button has to correspond to the second variant, since both use index 1.
  expect(await registeredEntry()).toMatchObject({
    selectedOption: { _id: productWithColors.variants[1]!._id },
  });
  await waitFor(() => expect(checkouts(phone).length).toBe(1));
  // Going back has to reveal the product page with the option still selected.
  phone.pressBack();
  await isClosed(phone);
  expect(option()).toBeChecked();
});

const confirmations = '/orders/pre-payed-orders/confirmations/new';
/**
 * `prepare` runs while checkout is open and `respond` after the first tap on pay. `isPaid` tells
 * whether a second tap has to succeed, which leaves exactly one paid order; otherwise there must
 * be none.
 */
const disturbances: Record<
  string,
  {
    prepare: (phone: Phone) => Promise<unknown>;
    respond: (phone: Phone) => Promise<unknown>;
    isPaid: boolean;
  }
> = {
  'the card is refused': {
    // `times: 1` refuses only the first request, so the second tap can pay.
    prepare: () =>
      backend.callLocalApi('rules', {
        path: '/orders/nicepay-requests',
        body: { status: 400, data: { data: { ResultCode: '1186' } } },
        times: 1,
      }),
    respond: (phone) => phone.answerDialog('해당 카드사 시스템 점검시간입니다.'),
    isPaid: true,
  },
  'the backend is unreachable': {
    // Has no limit, so confirmations keep failing until `respond` clears the rules.
    prepare: () => backend.callLocalApi('rules', { path: confirmations, drop: true }),
    respond: async (phone) => {
      await phone.answerDialog('아직 결제되지 않았어요. 인터넷 연결을 확인');
      // No payment request may be sent as long as the app can't confirm that the order is unpaid.
      expect(await backend.requests('/orders/nicepay-requests')).toEqual([]);
      await backend.clearRules();
    },
    isPaid: true,
  },
  'the payment request is lost': {
    // A single 'not paid' answer lets checkout get as far as the payment. After that, the payment
    // request and all further confirmations are dropped, so the app can't learn the outcome.
    prepare: async () => {
      const body = { status: 200, data: false };
      await backend.callLocalApi('rules', { path: confirmations, body, times: 1 });
      for (const path of ['/orders/nicepay-requests', confirmations])
        await backend.callLocalApi('rules', { path, drop: true });
    },
    // Goes through the whole unknown state. A second tap only brings the dialog back, and checking
    // fails while the rules are active. Even with the backend reachable again the outcome stays
    // unknown, because the payment could still be in progress. Only after the clock has advanced
    // does the app declare the order unpaid.
    respond: async (phone) => {
      const unknownOutcomeText = '결제 결과를 확인하지 못했어요';
      await phone.answerDialog(unknownOutcomeText, '닫기');
      await pressToPay(phone);
      await phone.answerDialog(unknownOutcomeText, '결제 결과 확인');
      await phone.waitForMessage(unknownOutcomeText);
      await backend.clearRules();
      await phone.answerDialog(unknownOutcomeText, '결제 결과 확인');
      await phone.waitForMessage(unknownOutcomeText);
      // Advances the clock until the payment can no longer be in progress.
      advancePastOutcomeUnknown();
      await phone.answerDialog(unknownOutcomeText, '결제 결과 확인');
      await phone.answerDialog('결제되지 않은 주문이에요.');
    },
    isPaid: true,
  },
  'the order is already paid': {
    // Only the confirmation is faked and no payment takes place, which is why this case expects no
    // paid orders.
    prepare: () =>
      backend.callLocalApi('rules', { path: confirmations, body: { status: 200, data: true } }),
    respond: async (phone) => {
      await phone.answerDialog('이미 해당 주문은 결제가 완료되었습니다.');
      await isClosed(phone);
    },
    isPaid: false,
  },
  'another device has deleted the card': {
    // Replaces the saved card with a copy under new ids, so the card that checkout still holds no
    // longer exists on the backend.
    prepare: async () => {
      const { user } = await backend.simulate('user', inSeoul);
      const ids = { paymentMethodId: 'new', bid: 'new', cardLastNumbers: '7777' };
      const card = { ...user.representativeCardInfo, ...ids };
      const record = { cardsInfo: [card], representativeCardInfo: card };
      await backend.simulate('user', { ...inSeoul, ...record });
    },
    respond: async (phone) => {
      await phone.answerDialog('기존 카드 정보가 유효하지 않습니다.', '다음에');
      // After the dialog, the remaining card has to be selected, or the second tap would have
      // nothing valid to charge.
      await waitFor(() => expect(phone.findAll(/7777/, 'radio')[0]).toBeChecked());
    },
    isPaid: true,
  },
  'another device has canceled the order': {
    // Calls the backend directly with the phone's token, so the app itself doesn't notice the
    // cancellation.
    prepare: async (phone) => {
      const [order] = await fetchOrders(phone);
      const cancelInfo = { canceledAt: new Date() };
      const body = { orderId: order!._id, cancelInfo };
      await backend.call('DELETE', '/backend/orders', body, phone.token());
    },
    respond: (phone) => phone.answerDialog('이미 결제되었거나 취소된 주문이에요.'),
    isPaid: true,
  },
  'the product has just sold out': {
    // The stock drops to zero after the order was registered, so only the checks at payment can
    // notice it.
    prepare: () => backend.simulate('stock', { itemId: product._id, left: 0 }),
    respond: async (phone) => {
      await phone.answerDialog('해당 상품 주문량이 많아 품절되었습니다.');
      // The product page has to show the sold-out label, so that the user doesn't try again.
      await waitFor(() =>
        expect(textOf(phone.view().getByTestId('product-page'))).toContain('품절'),
      );
    },
    isPaid: false,
  },
};
test.each(Object.entries(disturbances))(
  'charges at most once when %s',
  async (_name, { prepare, respond, isPaid }) => {
    // Some of the cases make this path fail on purpose.
    backend.allowErrors('/orders/nicepay-requests');
    const phone = await createPhone(backend, inSeoul);
    await openCheckout(phone, product);
    await expectCheckoutAmount(phone, individualPurchasePrice);
    // The order has to exist before `prepare` runs; the cancellation, for example, fetches it.
    await backend.waitForRequests('/orders/multiple');
    await prepare(phone);
    await pressToPay(phone);
    await respond(phone);
    if (isPaid) {
      await pressToPay(phone);
      await phone.waitForMessage(ended);
    }
    // Counts on the backend, so a double charge would show up as a second order.
    expect(await fetchPaidOrders(phone)).toHaveLength(isPaid ? 1 : 0);
  },
);

// The quantity starts at 1. With 3 in stock, the first two presses raise it to 3 and the third
// only shows the message. When the stock drops to 2, paying for 3 is refused, and one press down
// makes the order valid again.
test('limits the quantity to the stock, even if the stock drops while checkout is open', async () => {
  const setStock = (left: number) => backend.simulate('stock', { itemId: product._id, left });
  await setStock(3);
  const phone = await createPhone(backend, inSeoul);
  await openCheckout(phone, product);
  await backend.waitForRequests('/orders/multiple');
  for (let presses = 0; presses < 3; presses++) await phone.press('수량 늘리기');
  await phone.waitForMessage('현재 재고로 주문 가능한 최대 수량입니다.');
  await expectCheckoutAmount(phone, individualPurchasePrice * 3);
  // The open screen still shows 3, so the limit has to be checked again when the user pays.
  await setStock(2);
  await pressToPay(phone);
  await phone.answerDialog('주문 가능한 최대 수량은 2개예요.');
  await phone.press('수량 줄이기');
  await expectCheckoutAmount(phone, individualPurchasePrice * 2);
  await pressToPay(phone);
  await phone.waitForMessage(ended);
  expect(await fetchPaidOrders(phone)).toMatchObject([{ quantity: 2 }]);
});

test('offers a new team if the selected team fills up before the payment', async () => {
  const phone = await createPhone(backend, onIsland);
  // Needs a product that offers at least two teams, because the test joins the second one. A
  // product with a deal is excluded, since the expected amount comes from the regular team prices.
  const popular = plainProducts.find((each) => each.reviewCount >= 150 && !findMatchingDeal(each))!;
  const lowestPrice = Math.min(...popular.variants.map((each) => each.teamPurchasePrice));
  phone.open(createProductLink(popular));
  await phone.find(joinButton);
  const [, joinUserTeam] = phone.findAll(joinButton);
  await phone.tap(joinUserTeam!);
  // The 3000 is the island surcharge. It is part of the checkout amount, but `totalPrice` below is
  // expected without it.
  await expectCheckoutAmount(phone, lowestPrice + 3000);
  const { teamDealId } = await registeredEntry();
  // Another member joins and fills the team while checkout is open.
  await backend.simulate('join-team', { teamDealId });
  await pressToPay(phone);
  await phone.answerDialog('해당 팀구매는 마감되었어요.', '새 팀구매 시작');
  await pressToPay(phone);
  await phone.waitForMessage(/구매 완료|팀구매 열기 성공!/);
  const [order, ...more] = await fetchPaidOrders(phone);
  expect(more).toEqual([]);
  expect(order).toMatchObject({ status: 'team-gathering', totalPrice: lowestPrice });
  // The order must belong to a new team, not to the one that filled up.
  expect(order).not.toMatchObject({ teamDealId });
});

test.each([
  ['a product link', async () => createProductLink(product)],
  ["a friend's link", async () => (await findFriendTeamInTest(backend)).link],
])(
  'a new user who opened %s can pay even if the team has filled up meanwhile',
  async (_label, linkOf) => {
    // Registering at this moment is what makes the user new.
    const registeredAt = new Date().toISOString();
    const phone = await createPhone(backend, { ...inSeoul, registeredAt });
    phone.open(await linkOf());
    await phone.waitForMessage('팀 없이 즉시 구매 가능');
    await phone.press(/구매하기/);
    const { teamDealId, selectedOption } = await registeredEntry();
    await expectCheckoutAmount(phone, selectedOption.teamPurchasePrice);
    // Fills the team as in the previous test, but here the payment has to go through without a
    // dialog.
    await backend.simulate('join-team', { teamDealId });
    await pressToPay(phone);
    await phone.waitForMessage('구매 완료!');
    // The order goes straight to 'pre-shipping' and doesn't wait in 'team-gathering' for other
    // members.
    expect(await fetchPaidOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]);
  },
);

// Holds back a response that belongs to the first checkout, opens a second checkout for another
// product, and only then releases it. The amount and the paid order have to be those of the second
// product.
test("a stale response doesn't replace the cart of a newer checkout", async () => {
  const phone = await createPhone(backend, inSeoul);
  await openCheckout(phone, product);
  await backend.waitForRequests('/orders/multiple');
  phone.close();
  phone.open(createScreenLink('PrePayItemsScreen'));
  await phone.find('결제하기');
  const path = '/users/link-received-info';
  // Counted before the tap, so that the wait further down can tell the held request from earlier
  // ones.
  const requestCount = (await backend.requests(path)).length;
  await backend.callLocalApi('rules', { path, hold: true, times: 1 });
  await phone.press('결제하기');
  // A request without a status has arrived but has no answer yet, which proves that the first
  // checkout is really waiting.
  await waitFor(async () =>
    expect((await backend.requests(path)).some(({ status }) => status === undefined)).toBe(true),
  );

  // Advances the clock by three seconds, because the app ignores a second link that arrives earlier.
  setDateOffset(3000);
  phone.openLink(`zumivo://appLink/?shareType=itemShare&zumivoItemId=${otherProduct._id}`);
  await continueToCheckout(phone);
  // Clearing the rules releases the held response, which is stale by now.
  await backend.clearRules();
  await backend.waitForRequests(path, requestCount + 1);
  await expectCheckoutAmount(phone, otherProduct.variants[0]!.individualPurchasePrice);
  await pressToPay(phone);
  await phone.waitForMessage(ended);
  expect(await fetchPaidOrders(phone)).toMatchObject([{ itemInfo: { itemId: otherProduct._id } }]);
});

test('checkout keeps the cart when a deep link opens another screen', async () => {
  const phone = await createPhone(backend, inSeoul);
  await openCheckout(phone, product);
  await phone.press('수량 늘리기');
  // Opens one link every three seconds, because the app ignores a link that arrives earlier.
  let links = 0;
  const open = (link: string) => {
    // The offset isn't cumulative, so it has to grow with each link: 3000, 6000, then 9000
    // milliseconds.
    setDateOffset(3000 * ++links);
    phone.openLink(`zumivo://appLink/?shareType=${link}`);
  };
  const openOther = async () => {
    open(`itemShare&zumivoItemId=${otherProduct._id}`);
    // Exactly one title may be visible, so the first product's page must not show as well.
    await waitFor(() => expect(getProductTitles(phone)).toEqual([otherProduct.title]));
  };
  await openOther();
  phone.pressBack();
  // Twice the price proves that the raised quantity survived too, not just the product.
  await expectCheckoutAmount(phone, individualPurchasePrice * 2);

  open('TenMinDealScreen');
  await phone.find('10분 핫딜', 'header');
  await phone.press('뒤로 가기');
  await expectCheckoutAmount(phone, individualPurchasePrice * 2);

  // Buying the linked product replaces the cart.
  await openOther();
  // Merely opening the link left the cart alone; continuing to checkout is what replaces it.
  await continueToCheckout(phone);
  await expectCheckoutAmount(phone, otherProduct.variants[0]!.individualPurchasePrice);
  await pressToPay(phone);
  await phone.waitForMessage(ended);
  expect(await fetchPaidOrders(phone)).toMatchObject([{ itemInfo: { itemId: otherProduct._id } }]);
});

test("another user can sign in and pay after the first user's session has expired", async () => {
  backend.allowErrors(confirmations);
  const phone = await createPhone(backend, inSeoul);
  await openCheckout(phone, product);
  await backend.waitForRequests('/orders/multiple');
  // The session expires only now, after the order was registered for the first user.
  await backend.callLocalApi('rules', { path: confirmations, status: 401 });
  await pressToPay(phone);
  // Two dialogs follow each other: the first reports the sign-out, the second says that nothing
  // was charged.
  await phone.answerDialog('인증이 만료되어 로그아웃되었습니다.');
  await phone.answerDialog('로그인이 만료되어 결제하지 않았어요.');
  // Has to come before the sign-in, or the second user's payment would be answered with 401 as
  // well.
  await backend.clearRules();

  await phone.press('휴대폰 번호로 계속하기');
  await phone.typeNumber(onIsland.phoneNumber);
  await phone.answerDialog('생년월일을 입력해주세요.');
  await phone.type('생년월일 확인', '19950817');
  // The product isn't opened again, so the cart has to outlast the change of user.
  await pressToPay(phone);
  await phone.waitForMessage(ended);
  expect(await fetchPaidOrders(phone)).toMatchObject([{ itemInfo: { itemId: product._id } }]);
});
