/*
 * Lets one user shop on two phones that share a backend, and checks that an order is charged once
 * and a coupon is used once. Rules on the payment path lose or drop single messages, and shifted
 * clocks make the phones disagree with the backend about the time. The tests judge the result by
 * the orders that the backend has stored, not just by the messages on the screens.
 */
import { waitFor } from '@testing-library/react-native';
import { plainProducts } from '../../backend/deals/plainProducts';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import {
  continueToCheckout,
  fetchOrders,
  fetchPaidOrders,
  openCheckout,
  pressToPay,
} from './buyInTest';
import { buyer } from './lostResponsesInTest';
import { advancePastOutcomeUnknown, createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

const path = '/orders/nicepay-requests';
const doneText = '구매 완료';
const byKakaoPay = { ...buyer, defaultPaymentMethod: { paymentMethodType: 'kakao-pay' } };

const clock = '/legacy/api/v1/users/daily-check-in/now';
/** Moves the phones' clocks forward by `ahead` milliseconds, and delays the response that would correct the clocks. */
async function phonesAreAhead(ahead: number) {
  // The order matters: `Date.now()` already includes the offset when the backend's time is
  // computed, so subtracting `ahead` gives the real time. With 600,000, the phones show 12:10
  // while the backend has 12:00. A negative value puts the phones behind.
  await backend.callLocalApi('rules', { path: clock, delayMs: 2000 });
  setDateOffset(ahead);
  await backend.simulate('clock', { now: new Date(Date.now() - ahead).toISOString() });
}

/**
 * `userFields` apply only to the first phone.
 */
const twoPhones = async (userFields: Record<string, unknown> = buyer) =>
  [await createPhone(backend, userFields), await createPhone(backend, buyer)] as const;
test('charges once if the user pays on a second phone after the first phone got no response', async () => {
  const [phone, second] = await twoPhones();
  for (const each of [phone, second]) await openCheckout(each);
  // The backend still carries out the payment and only its response is lost, which is why the
  // second phone is told below that the order is paid.
  await backend.callLocalApi('rules', { path, lose: true, times: 1 });
  // Lets the first phone pay, but blocks its check of the payment's result.
  let requestCount = 0;
  // Only matching addresses are counted. The first one compares 0 > 0 and passes, the second one
  // compares 1 > 0 and is blocked, as are all later ones.
  phone.blockRequests((address) => address.endsWith('/confirmations/new') && requestCount++ > 0);
  await pressToPay(phone);
  await phone.answerDialog('결제 결과를 확인하지 못했어요', '닫기');
  await pressToPay(second);
  await second.waitForMessage('이미 해당 주문은 결제가 완료되었습니다.');
  phone.blockRequests(() => false);
  advancePastOutcomeUnknown();
  // Returning to the app makes the phone check the result again, now that its requests get
  // through.
  phone.leaveAndReturn();
  await phone.waitForMessage('결제가 완료되었어요');
  expect(await fetchPaidOrders(phone)).toHaveLength(1);
});

test("the first phone can't charge or cancel an order that was already paid on a second phone", async () => {
  const [phone, second] = await twoPhones();
  await openCheckout(phone);
  // The second phone opens the list of unpaid orders, so the first phone's order must have been
  // sent before that.
  await backend.waitForRequests('/orders/multiple');
  second.open(createScreenLink('PrePayItemsScreen'));
  await second.press('결제하기');
  await pressToPay(second);
  await second.waitForMessage(doneText);

  phone.pressBack();
  await continueToCheckout(phone);
  await pressToPay(phone);
  await phone.waitForMessage('이미 해당 주문은 결제가 완료되었습니다.');
  expect(await fetchPaidOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]);
});

test('buying a product removes an earlier unpaid order for the same product', async () => {
  const phone = await createPhone(backend, buyer);
  await openCheckout(phone);
  // Makes sure that the first order exists before the app closes. Otherwise there would be no
  // earlier order to remove.
  await backend.waitForRequests('/orders/multiple');
  phone.close();
  await openCheckout(phone);
  await pressToPay(phone);
  await phone.waitForMessage(doneText);
  // Uses `fetchOrders` and not `fetchPaidOrders`, because an unpaid order that was left over must
  // make the test fail.
  expect(await fetchOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]);
});

const tenMinutes = 600_000;
test.each([
  ["by card, even if the phones' clocks are ahead", buyer, tenMinutes],
  ['by KakaoPay', byKakaoPay, 0],
])(
  "an order that was paid on another phone isn't charged again %s",
  async (_label, userFields, ahead) => {
    const [phone, second] = await twoPhones(userFields);
    await phonesAreAhead(ahead);
    for (const each of [phone, second]) await openCheckout(each);
    // Selects the payment method itself, so that the second phone doesn't depend on the user's
    // default, which differs between the cases.
    await second.press(/1234/, 'radio');
    await pressToPay(second);
    await second.waitForMessage(doneText);
    await pressToPay(phone);
    await phone.answerDialog('이미 해당 주문은 결제가 완료되었습니다.');
    // The unpaid order is gone, so that the user can't pay for it by mistake.
    await waitFor(async () =>
      expect(await fetchOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]),
    );
  },
);

test("buying the same product again counts as a new purchase, even if the phone's clock is behind", async () => {
  const phone = await createPhone(backend, buyer);
  // The backend's clock is ten minutes ahead of the phone's here, and still the second purchase
  // must not be mistaken for a repetition of the first.
  await phonesAreAhead(-tenMinutes);
  for (const times of [1, 2]) {
    await openCheckout(phone);
    await pressToPay(phone);
    await phone.waitForMessage(doneText);
    expect(await fetchPaidOrders(phone)).toHaveLength(times);
    phone.close();
  }
});

test('checkout removes a coupon that was used on another phone', async () => {
  // The backend is expected to refuse the second phone's first payment.
  backend.allowErrors('/orders/nicepay-requests');
  const [phone, second] = await twoPhones();
  const { _id: couponId } = await phone.fetchAsUser('/backend/users/coupons/welcome');
  // Uses two different products, so that the second payment is refused because of the coupon and
  // not as a repeated order.
  const [firstProduct, secondProduct] = plainProducts.filter(
    ({ variants }) => variants.length === 1,
  );
  await openCheckout(phone, firstProduct);
  await openCheckout(second, secondProduct);
  // Both checkouts must have applied the coupon before either phone pays.
  for (const each of [phone, second]) await each.findText('쿠폰 할인 금액');
  const coupons = { path: '/users/coupons', method: 'DELETE' };
  // Drops the first request that deletes the used coupon, so the coupon disappears only if the
  // deletion is tried again.
  await backend.callLocalApi('rules', { ...coupons, drop: true, times: 1 });
  await pressToPay(phone);
  await phone.waitForMessage(doneText);
  const isLeft = async () =>
    (await phone.fetchAsUser('/backend/users/coupons')).some(
      ({ _id }: { _id: string }) => _id === couponId,
    );
  await waitFor(async () => expect(await isLeft()).toBe(false));

  await pressToPay(second);
  await second.answerDialog('사용할 수 없는 쿠폰이에요.');
  await second.answerDialog('쿠폰이 만료되었거나 이미 사용되었어요.');
  // The coupon is no longer applied after the two dialogs, so the same checkout can now be paid.
  await pressToPay(second);
  await second.waitForMessage(doneText);
});
