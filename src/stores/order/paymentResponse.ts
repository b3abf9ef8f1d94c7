import { discardServerError } from '../../net/discardServerError';
import type { Outcome } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';

/** `undefined` means that the outcome is unknown, so the user may have been charged. */
export type PaymentResponse = ServiceResponse<PaymentResult> | undefined;
/** `'not done'`: the backend has confirmed that none of the orders is paid. */
export type PaymentOutcome = Outcome<ServiceResponse<PaymentResult>>;
export type Refusal = NonNullable<PaymentResponse>;

/** Expects a response from `normalizePaymentResponse`. */
export const isPaid = (
  response: PaymentResponse,
): response is ServiceResponse<PaymentResult> & { data: { ordersListProcessed: Order[] } } =>
  response?.status === 200 && Boolean(response.data?.ordersListProcessed);

/** Returns whether the payment has succeeded. The check depends on the payment method. */
export type SuccessCheck = (result: PaymentResult) => boolean;

/** For payment methods that return orders only after a successful payment. */
export const hasProcessedOrders: SuccessCheck = ({ ordersListProcessed }) =>
  Boolean(ordersListProcessed);

/**
 * After a failed payment, removes the orders from the response, so that `isPaid` returns `false`. Returns `undefined`
 * for a success without orders, because the outcome is then unclear.
 */
export function normalizePaymentResponse(
  response: PaymentResponse,
  isSuccessful: SuccessCheck,
): PaymentResponse {
  if (!response?.data) return response;
  const { ordersListProcessed, ...otherData } = response.data;
  if (isSuccessful(response.data)) return ordersListProcessed?.length ? response : undefined;
  return ordersListProcessed ? { ...response, data: otherData } : response;
}

/** Returns `undefined` if the response doesn't tell whether the orders are paid, for example after a server error. */
export function ignoreInconclusiveResponse<Body extends ServiceResponse>(
  response: Body | undefined,
): Body | undefined {
  const isAccessError = !response?.data && [401, 403, 408, 429].includes(response?.status ?? 0);
  return isAccessError ? undefined : discardServerError(response);
}

/** Returns the parts of the response that error logs may contain. The other parts can contain card data. */
export function withoutCardData(response: PaymentResponse) {
  const { msg, PCD_PAY_RST, data: gateway } = response?.data ?? {};
  return (
    response && {
      status: response.status,
      message: response.message,
      data: { msg, PCD_PAY_RST, ResultCode: gateway?.ResultCode, status: gateway?.status },
    }
  );
}

/** Only the status and the message of a refusal may be persisted. The rest can contain card data. */
export const keepRefusalMessageOnly = ({ status, data }: Refusal): Refusal => ({
  status,
  data: { msg: data?.msg },
});
