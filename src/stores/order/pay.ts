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

/** A coupon that takes nothing off is not used up. */
function getUsedCoupon(cartItem: Order) {
  const coupon = selectedCouponOf(cartItem);
  return coupon && coupon.finalDiscountAmount !== 0 ? coupon : {};
}

/** The cart as the backend takes it: each entry with the address, and the coupon with the entry it was chosen for. */
export const getOrdersToPay = (): Order[] =>
  orderState.currentUserOrdersList.map((cartItem) => ({
    ...cartItem,
    addressInfo: UserStore.userInfo.defaultAddressInfo,
    couponsInfo: UserStore.couponsInfo,
    selectedCouponInfo: getUsedCoupon(cartItem),
    // The shop may have kept what another way to pay would have taken off.
    externalPaymentInfo: null,
  }));

/** What is wrong with an order may be that it is paid. Else the card is refused, and that has paid nothing. */
const isOrderRefused = ({ status, data }: Refusal) => status === 400 || Boolean(data?.msg);

export const pendingPaymentRequests = createPendingOperation<
  PendingPayment,
  ServiceResponse<PaymentResult>
>({
  name: 'payment',
  fetchOutcome: fetchPaymentOutcome,
  notify: showLatePaymentOutcome,
});

/**
 * Pays the cart. Gives the answer as it came, paid or not, and nothing while nobody knows which. The cart stays as it
 * is: the end of the order empties it. `onPaid` runs before the caller learns of the payment.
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
