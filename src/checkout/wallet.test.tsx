/*
 * Drives the app's checkout against a test backend and checks which coupon, address, card and
 * price hold when something changes before or during payment. A test creates a phone with its
 * user, sets rules that hold, lose or replace backend responses, and then operates the screens
 * through `phone`. Results are read from the displayed amount, dialogs, messages and the stored
 * orders. The order of steps matters: a rule has to be set before the request that it should
 * affect, and request counts have to be read before the action that adds requests.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProduct } from '../../backend/deals/plainProducts';
import { ruralAreaShippingFeeInfo } from '../../backend/orders/shipping';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import {
  continueToCheckout,
  createProductLink,
  expectCheckoutAmount,
  fetchOrders,
  openCheckout,
  type Phone,
  payAtKakaoPay,
  pressToPay,
} from '../app/buyInTest';
import { createPhone, textOf } from '../app/phoneInTest';
import { createScreenLink } from '../app/screenLinkInTest';
import { pause } from '../platform/pause';

const backend = testBackend();

const { individualPurchasePrice, teamPurchasePrice } = plainProduct.variants[0]!;
const phoneNumber = '01011112222';
const ended = '구매 완료';
const waitForCheckoutText = (phone: Phone, text: string) =>
  waitFor(() => expect(textOf(phone.view().getByTestId('checkout'))).toContain(text));
/**
 * Retries until the first matching radio button is ticked, since the card may be selected only
 * after the list has appeared.
 */
const waitForSelectedCard = (phone: Phone, lastNumbers: string) =>
  waitFor(() => expect(phone.findAll(new RegExp(lastNumbers), 'radio')[0]).toBeChecked());
/** Makes the backend issue the coupon for existing members. */
const waitForCoupon = (phone: Phone) => phone.fetchAsUser('/backend/users/coupons/welcome');

test("ignores a coupon that loads while KakaoPay's page is open", async () => {
  const defaultPaymentMethod = { paymentMethodType: 'kakao-pay' };
  const phone = await createPhone(backend, { phoneNumber, defaultPaymentMethod });
  await waitForCoupon(phone);
  const coupons = { method: 'GET', path: '/users/coupons' };
  // From here on, requests for coupons stay unanswered until `clearRules`, so checkout opens
  // without knowing the coupon.
  await backend.callLocalApi('rules', { ...coupons, hold: true });
  await openCheckout(phone);
  await pressToPay(phone);
  // The payment page has to be open before the coupons are released, or they could still arrive in
  // time to change the price.
  await phone.page();
  // The held requests are already part of this count, so the wait below needs no new request.
  const requestCount = (await backend.requests(coupons.path)).length;
  await backend.clearRules();
  await backend.waitForRequests(coupons.path, requestCount);
  await payAtKakaoPay(phone);
  await phone.waitForMessage(ended);
  // The full price shows that the late coupon didn't reduce an order whose payment had already
  // begun.
  expect(await fetchOrders(phone)).toMatchObject([
    { status: 'pre-shipping', totalPrice: individualPurchasePrice, selectedCouponInfo: {} },
  ]);
});

test('changes the address of a paid order only if the shipping fee stays the same', async () => {
  const createAddress = (addressId: string, postcode: string, detailAddress: string) => ({
    recipient: '김주미',
    receivingMethod: 'door',
    recipientPhoneNumber: phoneNumber,
    addressId,
    postcode,
    postcodeAddress: `${addressId} 1`,
    detailAddress,
  });
  // Only 제주 is in an area with an extra shipping fee. Moving the order there from 서울 would change
  // the fee, whereas 부산 keeps it at 0.
  const addressesInfo = [
    createAddress('서울', '04001', '집'),
    createAddress('부산', '47545', '회사'),
    createAddress('제주', '63122', '별장'),
  ];
  const phone = await createPhone(backend, {
    addressesInfo,
    defaultAddressInfo: addressesInfo[0],
    orders: [
      {
        status: 'pre-shipping',
        itemInfo: {
          itemId: plainProduct._id,
          itemTitle: plainProduct.title,
          shippingInfo: { ruralAreaShippingFeeInfo },
        },
        totalPrice: individualPurchasePrice,
        shippingFee: 0,
        addressInfo: addressesInfo[0],
      },
    ],
  });
  // Requests for orders fail at first, so that the address screen has to load the orders.
  await backend.callLocalApi('rules', { method: 'GET', path: '/orders', status: 500 });
  phone.open(createScreenLink('MyOrderListScreen'));
  const move = async (name: RegExp) => {
    await phone.press(name, 'radio');
    await phone.press('확인');
  };
  await phone.press(/배송지 변경/);
  await phone.find(/별장/, 'radio');
  // The address list is on screen by now, so the orders may load. The next step needs the order to
  // compare the old area with the new one.
  await backend.clearRules();
  await move(/별장/);
  await phone.answerDialog('도서산간/일반지역 간 배송지 변경');
  // A lost request still takes effect in the backend, but the app gets no answer. That is why the
  // app can't confirm the change, although the order has the address in 부산 at the end.
  await backend.callLocalApi('rules', { path: '/orders/addresses', lose: true, times: 2 });
  await move(/회사/);
  await phone.answerDialog('배송지가 변경되었는지 확인하지 못했어요');
  // Pressing the button again has to succeed and close the list, even if the backend already has
  // the new address.
  await phone.press('확인');
  await waitFor(() => expect(phone.view().queryAllByRole('radio').length).toBe(0));
  expect(await fetchOrders(phone)).toMatchObject([{ addressInfo: { addressId: '부산' } }]);
});

test('selects the default address and card again after the user has left checkout', async () => {
  const phone = await createPhone(backend, { phoneNumber });
  const { defaultAddressInfo, representativeCardInfo } = phone.user;
  const office = { ...defaultAddressInfo, addressId: 'office', detailAddress: '회사 5층' };
  const second = { ...representativeCardInfo, paymentMethodId: 'second', cardLastNumbers: '7777' };
  // Gives the user a second address and a second card but leaves the defaults alone, so that a
  // choice made at checkout differs from them.
  await backend.simulate('user', {
    phoneNumber,
    addressesInfo: [defaultAddressInfo, office],
    cardsInfo: [representativeCardInfo, second],
  });
  await openCheckout(phone);
  await waitForCheckoutText(phone, defaultAddressInfo.detailAddress);
  await phone.press(/7777/, 'radio');
  await phone.press(/^배송지 /);
  await phone.press(/회사 5층/, 'radio');
  // The choice of the office must apply to this checkout only: the end of the test expects the old
  // default address again.
  await phone.press(/기본 배송지로 설정/, 'checkbox');
  await phone.press('확인');
  await waitForCheckoutText(phone, '회사 5층');
  // Opening the address list again and going back must change neither the chosen address nor the
  // chosen card.
  await phone.press(/^배송지 /);
  expect(await phone.find(/회사 5층/, 'radio')).toBeChecked();
  await phone.press('뒤로 가기');
  await waitForCheckoutText(phone, '회사 5층');
  await waitForSelectedCard(phone, '7777');

  phone.pressBack();
  // Without this wait, the checks below could still see the old checkout with its old selection.
  await waitFor(() => expect(Boolean(phone.view().queryByTestId('checkout'))).toBe(false));
  await continueToCheckout(phone);
  await waitForCheckoutText(phone, defaultAddressInfo.detailAddress);
  await waitForSelectedCard(phone, representativeCardInfo.cardLastNumbers);
});

test('removes a coupon that expires during checkout', async () => {
  const phone = await createPhone(backend, { phoneNumber });
  await waitForCoupon(phone);
  await openCheckout(phone);
  // The welcome coupon takes 2,000 won off the price.
  await expectCheckoutAmount(phone, individualPurchasePrice - 2000);
  // Moves the clock 8 days ahead, past the end of the coupon, while checkout stays open. The app
  // has to notice this without any press.
  setDateOffset(8 * 24 * 3_600_000);
  await phone.answerDialog('사용 기간이 만료된 쿠폰입니다.');
  await expectCheckoutAmount(phone, individualPurchasePrice);
  await pressToPay(phone);
  await phone.waitForMessage(ended);
});

test('shows a message at checkout if the displayed price included a coupon that is gone', async () => {
  const phone = await createPhone(backend, { phoneNumber });
  await waitForCoupon(phone);
  phone.open(createProductLink(plainProduct));
  await phone.findText('쿠폰가');
  // Set only after the product page has shown the coupon price, so that the app promises a
  // discount that the backend no longer grants.
  await backend.callLocalApi('rules', { path: '/users/coupons', body: { status: 200, data: [] } });
  await phone.press(/참여하기/);
  await phone.answerDialog('쿠폰이 만료되었거나 이미 사용되었어요.');
  // Checkout falls back to the full team price once the user has been told about the coupon.
  await expectCheckoutAmount(phone, teamPurchasePrice);
});

test('keeps the coupon selected while the outcome of the payment is unknown', async () => {
  const phone = await createPhone(backend, { phoneNumber });
  await waitForCoupon(phone);
  await openCheckout(phone);
  await expectCheckoutAmount(phone, individualPurchasePrice - 2000);
  const unpaid = { status: 200, data: false };
  const confirmations = '/orders/pre-payed-orders/confirmations/new';
  // The first confirmation says that the order is unpaid. This rule is then used up, and the rule
  // with `drop` makes later confirmations fail. As the answer to the payment request is lost too,
  // the app can't find out whether the user has paid.
  await backend.callLocalApi('rules', { path: confirmations, body: unpaid, times: 1 });
  await backend.callLocalApi('rules', { path: '/orders/nicepay-requests', lose: true });
  await backend.callLocalApi('rules', { path: confirmations, drop: true });
  // The backend returns no coupons, as if the payment had used the coupon.
  await backend.callLocalApi('rules', { path: '/users/coupons', body: { status: 200, data: [] } });
  // Read before the payment, so that the wait below proves that the app has asked for coupons
  // again since then.
  const requestCount = (await backend.requests('/users/coupons')).length;
  await pressToPay(phone);
  const unknownOutcomeText = '결제 결과를 확인하지 못했어요';
  await phone.answerDialog(unknownOutcomeText, '닫기');
  // The app has to receive the empty list of coupons first. Otherwise the checks below would pass
  // merely because the news hadn't arrived.
  await backend.waitForRequests('/users/coupons', requestCount + 1);
  // These steps fail if the app shows a dialog about the coupon.
  await pressToPay(phone);
  await phone.answerDialog(unknownOutcomeText, '닫기');
  await expectCheckoutAmount(phone, individualPurchasePrice - 2000);
  await backend.clearRules();
  await pressToPay(phone);
  // With the rules gone, the app learns that the payment whose answer was lost did go through, so
  // the user doesn't pay twice.
  await phone.answerDialog('이미 해당 주문은 결제가 완료되었습니다.');
});

test("keeps valid coupons when the phone's clock is changed while the app is open", async () => {
  const phone = await createPhone(backend, { phoneNumber });
  await waitForCoupon(phone);
  await openCheckout(phone);
  await expectCheckoutAmount(phone, individualPurchasePrice - 2000);
  const path = '/legacy/api/v1/users/daily-check-in/now';
  const requestCount = (await backend.requests(path)).length;
  // Holds the request with which the app asks for the backend's time, so the app has to get by for
  // a while with only the phone's wrong clock.
  await backend.callLocalApi('rules', { path, hold: true });
  // Read before the offset is set. The backend keeps this real time while the phone's clock jumps
  // 8 days ahead.
  const now = new Date().toISOString();
  setDateOffset(8 * 24 * 3_600_000);
  await backend.simulate('clock', { now });
  phone.leaveAndReturn();
  // A held request is listed as soon as it arrives, so this shows that the app has asked for the
  // time but has no answer yet.
  await waitFor(async () => expect(await backend.requests(path)).toHaveLength(requestCount + 1));
  // The app checks every second whether a coupon has expired.
  await pause(1500);
  await backend.clearRules();
  await backend.waitForRequests(path, requestCount + 1);
  // The discount has to survive both the wait without an answer and the arrival of the real time.
  await expectCheckoutAmount(phone, individualPurchasePrice - 2000);
  await pressToPay(phone);
  await phone.waitForMessage(ended);
});

/**
 * Replaces the user's only address by one with another id and detail but the same postcode, so the
 * old address no longer exists in the backend.
 */
const changeAddresses = ({ user }: Phone) => {
  const office = { ...user.defaultAddressInfo, addressId: 'office', detailAddress: '회사 5층' };
  return { addressesInfo: [office], defaultAddressInfo: office };
};

test('checkout shows the new address and card after another device has replaced them', async () => {
  // The first payment request is meant to fail here, because it names an address that has been
  // replaced.
  backend.allowErrors('/orders/nicepay-requests');
  const phone = await createPhone(backend, { phoneNumber });
  await openCheckout(phone);
  await waitForCheckoutText(phone, phone.user.defaultAddressInfo.detailAddress);
  const ids = { paymentMethodId: 'second', cardLastNumbers: '7777' };
  const card = { ...phone.user.representativeCardInfo, ...ids };
  await backend.simulate('user', {
    phoneNumber,
    ...changeAddresses(phone),
    cardsInfo: [card],
    representativeCardInfo: card,
  });
  // Checkout still shows the old data at this point. The refused payment makes the app load the
  // new address and card, and the second attempt succeeds with them.
  await pressToPay(phone);
  await phone.answerDialog('배송지를 확인해주세요.');
  await waitForCheckoutText(phone, '회사 5층');
  await waitForCheckoutText(phone, '7777');
  await pressToPay(phone);
  await phone.waitForMessage(ended);
});

test('the user can pay even if the id of their address has changed', async () => {
  const phone = await createPhone(backend, { phoneNumber });
  await openCheckout(phone);
  const { defaultAddressInfo } = phone.user;
  await waitForCheckoutText(phone, defaultAddressInfo.detailAddress);
  // Only the id differs. As the address itself is the same, the payment has to succeed at once,
  // without a dialog.
  const address = { ...defaultAddressInfo, addressId: 'typed anew' };
  await backend.simulate('user', {
    phoneNumber,
    addressesInfo: [address],
    defaultAddressInfo: address,
  });
  await pressToPay(phone);
  await phone.waitForMessage(ended);
});

// Each row has a label, an action that takes something away from the user during the payment, and
// the alert that should follow.
test.each<[string, (phone: Phone) => Promise<unknown>, string]>([
  [
    'a coupon',
    async (phone) => {
      const path = '/users/coupons';
      await backend.callLocalApi('rules', { path, body: { status: 200, data: [] } });
      // Coming back to the app makes it load the coupons again. The wait ends once the empty list
      // has been requested after this count.
      const requestCount = (await backend.requests(path)).length;
      phone.leaveAndReturn();
      await backend.waitForRequests(path, requestCount + 1);
    },
    '쿠폰이 만료되었거나 이미 사용되었어요',
  ],
  [
    'an address',
    async (phone) => {
      await backend.simulate('user', { phoneNumber, ...changeAddresses(phone) });
      phone.leaveAndReturn();
      await waitForCheckoutText(phone, '회사 5층');
    },
    '배송지나 결제수단이 바뀌었어요',
  ],
])(
  'shows a message if %s is removed on another device while the payment starts',
  async (_label, lose, alertText) => {
    const phone = await createPhone(backend, { phoneNumber });
    await waitForCoupon(phone);
    phone.open(createProductLink(plainProduct));
    await phone.press(/참여하기/);
    await expectCheckoutAmount(phone, teamPurchasePrice - 2000);

    const path = '/orders/team-deals/info-request';
    // Holds the start of the payment, which leaves time for `lose` to change the user's data in
    // the middle of it.
    await backend.callLocalApi('rules', { path, hold: true });
    await pressToPay(phone);
    await waitFor(async () => expect(await backend.requests(path)).toHaveLength(1));
    await lose(phone);
    // Lets the payment continue. This also restores the coupons in the backend, but the app has
    // already noticed the loss.
    await backend.clearRules();
    await phone.answerDialog(alertText);
    // The order was created but not paid: the alert has to stop the payment.
    expect(await fetchOrders(phone)).toMatchObject([{ status: 'pre-pay' }]);
  },
);

test('a new member sees the same price at checkout as before the sign-up', async () => {
  const phone = await createPhone(backend, undefined, { hasTabs: true });
  phone.open(createProductLink(plainProduct));
  // Keeps only the amount, for example `12,000원` from `ㄴ 12,000원`, to look for the same text in
  // the label of the payment button.
  const promisedPrice = textOf(await phone.findText(/^ㄴ [\d,]+원$/)).replace('ㄴ ', '');
  await phone.press('쿠폰 받기 →');
  await phone.press('휴대폰 번호로 계속하기');
  await phone.typeNumber('01098765432');
  await phone.type('사용자 이름', '새 회원');
  await phone.type('생년월일', '19990101');
  await phone.press('여', 'radio');
  await phone.press('전체 동의하기');
  await phone.press('회원가입 완료하기');

  await phone.press(/원 ?구매하기$/);
  await phone.find(new RegExp(`^결제하기 버튼.*${promisedPrice}`));

  phone.pressBack();
  // The second press of the back button must come after checkout has closed, so that it leaves the
  // product page.
  await waitFor(() => expect(Boolean(phone.view().queryByTestId('checkout'))).toBe(false));
  phone.pressBack();
  await phone.press('쿠폰 확인하기 →');
  await phone.waitForMessage('신규회원 쿠폰팩');
});
