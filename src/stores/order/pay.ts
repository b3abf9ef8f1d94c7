// Pays the cart. `checkout/purchaseGuards` runs first and calls `checkCartPayment`, which prevents a double payment. An
// earlier payment for the same products may have succeeded although its response was lost.
// `app/lostPayments.test.tsx` tests all of this together.
//
// | outcome | the user sees                   | the app asks the backend again                                   |
// | ------- | ------------------------------- | ---------------------------------------------------------------- |
// | paid    | the end of the purchase         | no                                                               |
// | refused | the reason                      | once, to confirm it (`verifyRefusal`), but not after a 401       |
// | unknown | "결제 결과를 확인하지 못했어요" | after three minutes, before the next payment, on resume or start |
//
// If the backend refuses the order but doesn't confirm that it is unpaid, the outcome is unknown too. The app checks such
// a refusal again after a few seconds instead of three minutes, and then with backoff.
//
// Once an unknown outcome becomes known, an alert shows it, unless the user is just paying for the same products.

import { createPendingOperation } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { UserStore } from '../UserStore';
import { applyPaymentOutcome, showLatePaymentOutcome } from './applyPaymentOutcome';
import {
  fetchPaymentOutcome,
  type PendingPayment,
  toPendingPayment,
  verifyRefusal,
} from './fetchPaymentOutcome';
import { orderState } from './orderState';
import {
  keepRefusalMessageOnly,
  normalizePaymentResponse,
  type PaymentResponse,
  type Refusal,
  type SuccessCheck,
} from './paymentResponse';
import { selectedCouponOf } from './prices';

/** A coupon without a discount isn't spent. */
function getUsedCoupon(cartItem: Order) {
  const coupon = selectedCouponOf(cartItem);
  return coupon && coupon.finalDiscountAmount !== 0 ? coupon : {};
}

/**
 * Returns the cart as the backend expects it, with the address and the coupons. Only the cart item for which a coupon
 * was selected contains it as `selectedCouponInfo`.
 */
export const getOrdersToPay = (): Order[] =>
  orderState.currentUserOrdersList.map((cartItem) => ({
    ...cartItem,
    addressInfo: UserStore.userInfo.defaultAddressInfo,
    couponsInfo: UserStore.couponsInfo,
    selectedCouponInfo: getUsedCoupon(cartItem),
    // Clears the discount that the backend may have stored in an earlier attempt to pay with KakaoPay.
    externalPaymentInfo: null,
  }));

/**
 * Returns whether the backend has refused the order, for example because it is already paid. `false` means that the
 * gateway has declined the payment.
 */
const isOrderRefused = ({ status, data }: Refusal) => status === 400 || Boolean(data?.msg);

/** Persists each payment until its outcome is known. Until then, the payment isn't sent again. */
export const pendingPaymentRequests = createPendingOperation<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'payment',
  fetchOutcome: fetchPaymentOutcome,
  notify: showLatePaymentOutcome,
});

/**
 * Pays the cart. Returns the response if the payment was accepted or refused, and `undefined` while the outcome is
 * unknown. The cart isn't emptied here, but by the screen after the purchase. `onPaid` runs before the caller receives
 * the response.
 */
export async function pay(
  send: (orders: readonly Order[]) => Promise<PaymentResponse>,
  isSuccessful: SuccessCheck,
  onPaid?: (result: PaymentResult) => void,
): Promise<PaymentResponse> {
  const orders = getOrdersToPay();
  const payment = toPendingPayment(orders);
  const outcome = await pendingPaymentRequests.request(payment, async (saveRefusal) => {
    const response = normalizePaymentResponse(await send(orders), isSuccessful);
    return verifyRefusal(response, payment, (refusal) =>
      isOrderRefused(refusal) ? saveRefusal(keepRefusalMessageOnly(refusal)) : refusal,
    );
  });
  return applyPaymentOutcome(outcome, payment, onPaid);
}
