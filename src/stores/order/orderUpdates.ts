import { BackendApis } from '../../net/BackendApis';
import { tryRequest } from '../../net/discardServerError';
import { type IdempotencyKey, retryOnce, sendIdempotent } from '../../net/idempotencyKeys';
import type { Order, OrderStatus, Timestamp } from '../../net/records/Order';
import { noResponse, type ServiceResponse } from '../../net/service';
import { timeouts } from '../../net/timeouts';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { toKoreanTime } from '../../text/toKoreanTime';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { serverNow } from '../serverClock';
import { UserStore } from '../UserStore';
import { last30Days, withOverrides } from './allOrders';
import { mergeOrder } from './mergeOrders';
import { updateOrderRows } from './myInfoOrders';
import { fetchMyInfoOrderCounts, pollOrderCounts } from './orderCounts';
import { recordOrderOverride } from './orderOverrides';
import { orderState } from './orderState';

const updateById = (orders: readonly Order[], orderId: string, changes: Partial<Order>) =>
  orders.map((order) => (order._id === orderId ? { ...order, ...changes } : order));

const findOnDevice = (orderId: string) =>
  [
    orderState.loadedUserOrdersList,
    orderState.loadedUserArrivedOrdersList,
    orderState.loadedUserOrdersCancelList,
    orderState.loadedMyInfoOrdersList,
  ]
    .flat()
    .filter((row) => typeof row !== 'string')
    .find(({ _id }) => _id === orderId);

/** Keeps the changes if an outdated response arrives later. */
function overrideOrder(orderId: string, changes: Partial<Order>) {
  const order = findOnDevice(orderId);
  if (order) recordOrderOverride(order, { ...order, ...changes });
}

function updateInAllOrders(orderId: string, changes: Partial<Order>) {
  overrideOrder(orderId, changes);
  orderState.setLoadedUserOrdersList(updateById(orderState.loadedUserOrdersList, orderId, changes));
}

/** `noResponse` means that the outcome is unknown, but the backend no longer has a claim to withdraw. */
async function withdraw(orderId: string, _requestedAt: Timestamp | undefined, id: IdempotencyKey) {
  const send = () => tryRequest(() => BackendApis.withdrawCancelingOrder(orderId, id));
  const response = await send();
  if (response) return response;
  const retryResponse = await send();
  // The backend may refuse the retry because the first request has already withdrawn the claim.
  return retryResponse && retryResponse.status !== 200 ? noResponse : retryResponse;
}

/**
 * Withdraws a cancellation or return. `requestedAt` is part of the idempotency key, because the user may cancel the
 * same order again.
 */
export async function withdrawCancelingOrder(orderId: string, requestedAt?: Timestamp) {
  const response = await sendIdempotent(withdraw, orderId, requestedAt);
  const status = response?.status === 200 ? response.data : undefined;
  if (status === 'arrived' || status === 'reviewed') {
    overrideOrder(orderId, { status });
    orderState.setLoadedUserArrivedOrdersList(
      updateById(orderState.loadedUserArrivedOrdersList, orderId, { status }),
    );
  } else if (status) updateInAllOrders(orderId, { status });
  return response;
}

export async function updateOrderAddressInfo(orderId: string) {
  const addressInfo = UserStore.userInfo.defaultAddressInfo ?? {};
  const response = await retryOnce(() => BackendApis.updateOrderAddressInfo(orderId, addressInfo));
  if (response?.status === 2000) updateInAllOrders(orderId, { addressInfo });
  return response;
}

/** Updates an order in all `loaded…` lists. Sends no change to the backend. */
export function updateOrderInLists(orderId: string, changes: Partial<Order>) {
  const change = (orders: readonly Order[]) => updateById(orders, orderId, changes);
  updateInAllOrders(orderId, changes);
  const hasStatusChanged = updateOrderRows((row) =>
    row._id === orderId ? { ...row, ...changes } : undefined,
  );
  orderState.setLoadedUserArrivedOrdersList(change(orderState.loadedUserArrivedOrdersList));
  orderState.setLoadedUserOrdersCancelList(change(orderState.loadedUserOrdersCancelList));
  if (hasStatusChanged) pollOrderCounts();
  else fetchMyInfoOrderCounts();
}

async function findOrder(
  orderId: string,
  payedAt?: Timestamp,
  unwrap: typeof withOverrides = withOverrides,
): Promise<[order?: Order] | undefined> {
  const isRequestedOrder = ({ _id }: Order) => _id === orderId;
  const known = findOnDevice(orderId);
  // Skips `getUserOrderData` for an unpaid order, because this request returns paid orders only.
  if (known?.status !== 'pre-pay') {
    const age = toKoreanTime(serverNow()).daysSince(toKoreanTime(known?.createdAt ?? payedAt)) || 0;
    const days = Math.max(age + 1, last30Days.days);
    const recent = await unwrap(BackendApis.getUserOrderData({ days }));
    if (!recent) return undefined;
    const order = recent.find(isRequestedOrder);
    if (order?.status) return [known ? mergeOrder(known, order) : order];
  }
  const orders = await unwrap(BackendApis.getUserOrders(true));
  return orders && [orders.find(isRequestedOrder)];
}

/**
 * Fetches an order as `[order]`. Returns `[undefined]` if the backend doesn't know the order, and `undefined` after a
 * failure or a timeout. `payedAt` avoids loading all orders for an old order, if the backend sends the status of recent
 * orders. Pass `recordsIfSameSession` as `unwrap` to ignore the local overrides.
 */
export const fetchOrder = (...args: Parameters<typeof findOrder>) =>
  safeTimeOut(findOrder(...args), timeouts.default);

/**
 * Refetches an order after a failed change. The order may already have the change, for example from another device.
 *
 * Ignores a status from before the user's latest accepted change, because it may come from a lagging replica. If the
 * backend refused the change, pass the response as `refusal`. An earlier status then counts, because another device may
 * have restored it.
 */
export async function refetchOrder(
  orderId: string,
  refusal?: ServiceResponse,
): Promise<Order | undefined> {
  const response = await fetchOrder(orderId, undefined, refusal && recordsIfSameSession);
  if (!response) return orderState.loadedUserOrdersList.find(({ _id }) => _id === orderId);
  const [latest] = response;
  if (latest && latest.status !== 'pre-pay') updateOrderInLists(orderId, latest);
  return latest;
}
export const refetchOrderStatus = async (
  ...args: Parameters<typeof refetchOrder>
): Promise<OrderStatus | undefined> => (await refetchOrder(...args))?.status;

export const updateOrderStatus = (changed: Order) => updateOrderInLists(changed._id!, changed);
