import { discardServerError } from '../../net/discardServerError';
import type { Outcome } from '../../net/pendingOperations';
import type { Order, PaymentResult } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';

export type PaymentResponse = ServiceResponse<PaymentResult> | undefined;
export type PaymentOutcome = Outcome<ServiceResponse<PaymentResult>>;
export type Refusal = NonNullable<PaymentResponse>;

/** Whether the orders are paid, by an answer that `normalizePaymentResponse` has let through. */
export const isPaid = (
  response: PaymentResponse,
): response is ServiceResponse<PaymentResult> & { data: { ordersListProcessed: Order[] } } =>
  response?.status === 200 && Boolean(response.data?.ordersListProcessed);

/** Each way to pay has a word of its own for yes. */
export type SuccessCheck = (result: PaymentResult) => boolean;

/** Whoever has no gateway in between, or has heard it already, gives the orders only once they are paid. */
export const hasProcessedOrders: SuccessCheck = ({ ordersListProcessed }) =>
  Boolean(ordersListProcessed);

/**
 * Without a yes no order is paid, whatever comes along. After a yes the money has moved: if nobody says for which orders,
 * the backend knows. The buyer would see no end of their purchase, and begin anew.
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

/** The answer, if it says anything of the orders: some only turn away whoever asks. */
export function ignoreInconclusiveResponse<Body extends ServiceResponse>(
  response: Body | undefined,
): Body | undefined {
  const isAccessError = !response?.data && [401, 403, 408, 429].includes(response?.status ?? 0);
  return isAccessError ? undefined : discardServerError(response);
}

/** Of what a gateway says, only the sentence for the buyer may stay on the device. */
export const keepRefusalMessageOnly = ({ status, data }: Refusal): Refusal => ({
  status,
  data: { msg: data?.msg },
});
