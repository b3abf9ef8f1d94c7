import type { OrderStatus } from '../../net/records/Order';
import { renewUserOrdersList } from '../../stores/order/orderLists';
import { orderState } from '../../stores/order/orderState';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isClaimed = (status = '') => /^(cancel|refund)/.test(status);

/**
 * What an order is after a refusal: what was refused may have been asked for with another phone, or got halfway. Then the
 * order stands as the buyer wants it.
 */
export async function latestStatusOf(orderId: string): Promise<OrderStatus | undefined> {
  await renewUserOrdersList(true);
  return orderState.loadedUserOrdersList.find(({ _id }) => _id === orderId)?.status;
}
