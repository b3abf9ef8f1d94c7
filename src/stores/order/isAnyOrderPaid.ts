import { BackendApis } from '../../net/BackendApis';
import { ignoreInconclusiveResponse } from './paymentResponse';

/** Returns `undefined` if the backend gives no usable response. */
export async function isAnyOrderPaid(orderIds: readonly string[]): Promise<boolean | undefined> {
  const response = ignoreInconclusiveResponse(await BackendApis.confirmPayableOrders(orderIds));
  return response && response.status === 200 && Boolean(response.data);
}
