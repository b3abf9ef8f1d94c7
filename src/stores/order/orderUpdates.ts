import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, retryOnce, sendIdempotent } from '../../net/idempotencyKeys';
import type { Order, OrderStatus, Timestamp } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { toKoreanTime } from '../../text/toKoreanTime';
import { serverNow } from '../serverClock';
import { UserStore } from '../UserStore';
import { unwrapSessionRecords } from '../unwrapSessionRecords';
import {
  fetchMyInfoOrderCounts,
  last30Days,
  mergeOrder,
  pollOrderCounts,
  updateOrderRows,
} from './orderLists';
import { overrideOrders } from './orderOverrides';
import { orderState } from './orderState';

const updateById = (orders: readonly Order[], orderId: string, changes: Partial<Order>) =>
  orders.map((order) => (order._id === orderId ? { ...order, ...changes } : order));

const withdraw = (orderId: string, _requestedAt: Timestamp | undefined, id: IdempotencyKey) =>
  BackendApis.withdrawCancelingOrder(orderId, id);

/**
 * Takes back the request to cancel an order, or to return it. Who has asked anew since, at another time, takes back
 * something else.
 */
export async function withdrawCancelingOrder(orderId: string, requestedAt?: Timestamp) {
  const response = await sendIdempotent(withdraw, orderId, requestedAt);
  const status = response?.status === 200 ? response.data : undefined;
  if (status === 'arrived' || status === 'reviewed')
    orderState.setLoadedUserArrivedOrdersList(
      updateById(orderState.loadedUserArrivedOrdersList, orderId, { status }),
    );
  else if (status) overrideOrders(updateById(orderState.loadedUserOrdersList, orderId, { status }));
  return response;
}

/** Sends the parcel to the user's default address, if it has not left yet. */
export async function updateOrderAddressInfo(orderId: string) {
  const addressInfo = UserStore.userInfo.defaultAddressInfo ?? {};
  const response = await retryOnce(() => BackendApis.updateOrderAddressInfo(orderId, addressInfo));
  if (response?.status === 2000)
    overrideOrders(updateById(orderState.loadedUserOrdersList, orderId, { addressInfo }));
  return response;
}

/** Changes an order in every list that holds it, and counts anew. */
export function updateOrderInLists(orderId: string, changes: Partial<Order>) {
  const change = (orders: readonly Order[]) => updateById(orders, orderId, changes);
  overrideOrders(change(orderState.loadedUserOrdersList));
  const hasStatusChanged = updateOrderRows((row) =>
    row._id === orderId ? { ...row, ...changes } : undefined,
  );
  orderState.setLoadedUserArrivedOrdersList(change(orderState.loadedUserArrivedOrdersList));
  orderState.setLoadedUserOrdersCancelList(change(orderState.loadedUserOrdersCancelList));
  if (hasStatusChanged) pollOrderCounts();
  else fetchMyInfoOrderCounts();
}

const ordersOnDevice = () =>
  [
    orderState.loadedUserOrdersList,
    orderState.loadedUserArrivedOrdersList,
    orderState.loadedUserOrdersCancelList,
    orderState.loadedMyInfoOrdersList,
  ]
    .flat()
    .filter((row) => typeof row !== 'string');

async function findOrder(
  orderId: string,
  payedAt?: Timestamp,
): Promise<[order?: Order] | undefined> {
  const isRequestedOrder = ({ _id }: Order) => _id === orderId;
  const known = ordersOnDevice().find(isRequestedOrder);
  // The list by days holds paid orders only.
  if (known?.status !== 'pre-pay') {
    const age = toKoreanTime(serverNow()).daysSince(toKoreanTime(known?.createdAt ?? payedAt)) || 0;
    const days = Math.max(age + 1, last30Days.days);
    const recent = await unwrapSessionRecords(BackendApis.getUserOrderData({ days }));
    if (!recent) return undefined;
    const order = recent.find(isRequestedOrder);
    if (order) return [known ? mergeOrder(known, order) : order];
  }
  const orders = await unwrapSessionRecords(BackendApis.getUserOrders(true));
  return orders && [orders.find(isRequestedOrder)];
}

/**
 * Fetches the current order: `[]` if the backend doesn't have it, `undefined` if the backend doesn't say. The user waits for
 * the result, so this takes no longer than any other request, although all orders of a member can take minutes. `payedAt`
 * avoids loading them all for an old order that isn't on the device, as after a cold start.
 */
export const fetchOrder = (orderId: string, payedAt?: Timestamp) =>
  safeTimeOut(findOrder(orderId, payedAt), timeouts.default);

/**
 * What an order is after a refusal, whatever the phone has made of it: what was refused may have been asked for with another
 * phone, or got halfway. Then the order stands as the buyer wants it.
 */
export async function refetchOrder(orderId: string): Promise<Order | undefined> {
  const response = await fetchOrder(orderId);
  if (!response) return orderState.loadedUserOrdersList.find(({ _id }) => _id === orderId);
  const [latest] = response;
  if (latest && latest.status !== 'pre-pay') updateOrderInLists(orderId, latest);
  return latest;
}
export const refetchOrderStatus = async (orderId: string): Promise<OrderStatus | undefined> =>
  (await refetchOrder(orderId))?.status;

export const updateOrderStatus = (changed: Order) => updateOrderInLists(changed._id!, changed);
