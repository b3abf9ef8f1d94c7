// Pays for the cart. `checkout/purchaseGuards` has to run first, because it prevents a double payment.
//
// The outcome of a payment is unknown if the response is lost. The app then checks the payment again: with backoff, before
// the next payment, and on resume or start.

import { createPendingOperations } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { UserStore } from '../UserStore';
import { applyAndShowLatePaymentOutcome, applyPaymentOutcome } from './applyPaymentOutcome';
import {
  fetchPaymentOutcome,
  type PendingPayment,
  toPendingPayment,
  verifyRefusal,
} from './fetchPaymentOutcome';
import { isPaymentOrDialogOpen } from './isPaymentOrDialogOpen';
import { orderState } from './orderState';
import {
  keepRefusalMessageOnly,
  normalizePaymentResponse,
  type PaymentResponse,
  type Refusal,
  type SuccessCheck,
} from './paymentResponse';
import { selectedCouponOf } from './prices';

/** Ignores a coupon that gives no discount, so that the coupon isn't spent. */
function getUsedCoupon(cartItem: Order) {
  const coupon = selectedCouponOf(cartItem);
  // A copy, because the discount in the store still changes with the cart.
  return coupon && coupon.finalDiscountAmount !== 0 ? { ...coupon } : {};
}

export const getOrdersToPay = (): Order[] =>
  orderState.currentUserOrdersList.map((cartItem) => ({
    ...cartItem,
    addressInfo: UserStore.userInfo.defaultAddressInfo,
    couponsInfo: UserStore.couponsInfo,
    selectedCouponInfo: getUsedCoupon(cartItem),
    // Clears the discount that the backend may have stored in an earlier attempt to pay with KakaoPay.
    externalPaymentInfo: null,
  }));

const isOrderRefused = ({ status, data }: Refusal) => status === 400 || Boolean(data?.msg);

/** Persists each payment until its outcome is known. Until then, the payment isn't sent again. */
export const pendingPaymentRequests = createPendingOperations<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'payment',
  fetchOutcome: fetchPaymentOutcome,
  notify: applyAndShowLatePaymentOutcome,
  isBusy: isPaymentOrDialogOpen,
});

/** Pays for the cart, and calls `onPaid` after a success. Returns `undefined` if the outcome is unknown. */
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
