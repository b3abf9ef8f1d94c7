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
 * Returns the cart as the backend expects it: with the address, and with the coupon in the entry that it was selected
 * for.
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

/** An order may be refused because it is already paid. Otherwise the card was declined, and nothing was charged. */
const isOrderRefused = ({ status, data }: Refusal) => status === 400 || Boolean(data?.msg);

/**
 * Sends payments, each only once. If the response is lost, the payment stays persisted, and `fetchPaymentOutcome` asks
 * the backend whether the orders are paid: at once, after `outcomeUnknownMs`, before the next payment (`isCartPaid`)
 * and whenever the app is opened. `showLatePaymentOutcome` then notifies the user.
 */
export const pendingPaymentRequests = createPendingOperation<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'payment',
  fetchOutcome: fetchPaymentOutcome,
  notify: showLatePaymentOutcome,
});

/**
 * Pays the cart. Returns the response, whether paid or refused, or `undefined` while the outcome is unknown. The cart
 * stays: the screen after the purchase empties it. `onPaid` runs before the caller receives the response.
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
