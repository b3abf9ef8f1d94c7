import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { timeouts } from '../../net/timeouts';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { byReference, createStore, unobserved, userScoped } from '../createStore';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { loadLatest } from '../sync/loadLatest';
import { getStaleResumeCount } from '../sync/resume';
import {
  createRetryingLoader,
  getRequestInFlight,
  hasLoaded,
  loadDeduplicated,
} from '../sync/retryingLoader';
import { userState } from '../user/userState';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { hasProductAndOption, mergeLocalChanges, mergeOrders } from './mergeOrders';
import { updateOrderRows } from './myInfoOrders';
import { fetchMyInfoOrderCounts } from './orderCounts';
import { applyOrderOverrides } from './orderOverrides';
import { orderState } from './orderState';
import { withLoadingState } from './withLoadingState';

const allOrdersRequest = {
  sentAt: Number.NEGATIVE_INFINITY,
  inFlight: undefined as Promise<boolean> | undefined,
};

const lastFullLoad = createStore({
  userId: userScoped(byReference<string | undefined>(undefined)),
  staleResumeCount: unobserved(0),
});

export const areAllOrdersLoaded = () => lastFullLoad.userId === userState.userId;

/** After a long time in the background, unpaid orders are stale until all orders have loaded again. */
export const areUnpaidOrdersStale = () => lastFullLoad.staleResumeCount !== getStaleResumeCount();

export async function withOverrides(request: Promise<ServiceResponse<Order[]> | undefined>) {
  const requestedAt = performance.now();
  const orders = await recordsIfSameSession(request);
  return orders && applyOrderOverrides(orders, requestedAt);
}

export const last30Days = { days: 30 };
const fetchLastMonth = () => withOverrides(BackendApis.getUserOrderData(last30Days));

function storeOrders(orders: Order[]) {
  orderState.setLoadedUserOrdersList(orders);
  const byId = new Map(orders.map((order) => [order._id, order]));
  for (const list of ['loadedUserArrivedOrdersList', 'loadedUserOrdersCancelList'] as const) {
    // A new array would make `loadLatest` repeat a request.
    if (orderState[list].some(({ _id }) => byId.has(_id)))
      orderState[list] = orderState[list].map((order) => byId.get(order._id) ?? order);
  }
  if (updateOrderRows(({ _id }) => byId.get(_id))) fetchMyInfoOrderCounts();
}

/** Loads the paid orders of the last 30 days into `userOrderData`, not into `loadedUserOrdersList`. */
export async function loadUserOrderData() {
  await loadLatest(() => orderState.userOrderData, fetchLastMonth, orderState.setUserOrderData);
}

const refetchLastMonth = createRetryingLoader(
  () =>
    // Waits for `loadAllOrders` if it is in flight, because a newer request would make its response stale.
    allOrdersRequest.inFlight ??
    loadLatest(
      () => orderState.loadedUserOrdersList,
      fetchLastMonth,
      (month) => {
        orderState.setUserOrderData(month);
        storeOrders(mergeOrders(orderState.loadedUserOrdersList, month));
      },
    ),
);

/** Loads all orders. Cancels unpaid orders without a selected option, because the user can't buy them any more. */
export const loadAllOrders = createRetryingLoader(
  async () => {
    let hasLocalChanges = false;
    const inFlight = loadLatest(
      () => orderState.loadedUserOrdersList,
      () => withOverrides(BackendApis.getUserOrders()),
      (orders) => {
        lastFullLoad.setStaleResumeCount(getStaleResumeCount());
        lastFullLoad.setUserId(userState.userId);
        storeOrders(orders.filter(hasProductAndOption));
        for (const { _id, status, selectedOption } of orders) {
          if (_id && status === 'pre-pay' && !selectedOption) cancelUnpaidOrder(_id);
        }
      },
      (orders, before) => {
        hasLocalChanges = true;
        return mergeLocalChanges(orders, before, orderState.loadedUserOrdersList);
      },
    );
    Object.assign(allOrdersRequest, { sentAt: performance.now(), inFlight });
    const isLoaded = await inFlight.finally(() => {
      if (allOrdersRequest.inFlight === inFlight) allOrdersRequest.inFlight = undefined;
    });
    // Replaces the local versions of recent orders with those of the backend.
    if (hasLocalChanges) await refetchLastMonth();
    return isLoaded;
  },
  { isOnDemand: true },
);

export async function refetchUserOrdersList(isUserRequested = false): Promise<boolean> {
  const inFlightLoad = getRequestInFlight(loadAllOrders);
  if (inFlightLoad) return inFlightLoad;
  // Loads only recent orders, because older orders seldom change and the full list can be megabytes. If the recent orders
  // come without a status, only the full list has it.
  const hasStatuses = orderState.userOrderData.every(({ status }) => status);
  if (!isUserRequested && hasStatuses && hasLoaded(loadAllOrders) && areAllOrdersLoaded())
    return refetchLastMonth();
  loadUserOrderData();
  return loadDeduplicated(loadAllOrders);
}

/** The full list of orders can take minutes to load. Checkout stops waiting for it after the default timeout. */
const createCheckoutLoader = <Args extends unknown[]>(load: (...args: Args) => Promise<boolean>) =>
  withLoadingState(async (...args: Args) => {
    const result = load(...args);
    if (!getRequestInFlight(loadAllOrders)) return result;
    const remainingMs = allOrdersRequest.sentAt + timeouts.default - performance.now();
    return (await safeTimeOut(result, Math.max(0, remainingMs))) ?? false;
  });

/** Returns `false` after a failure or a timeout. */
export const loadUserOrdersList = createCheckoutLoader(loadAllOrders);

/** `since` is a result of `performance.now()`. */
export const ensureOrdersRequestedSince = createCheckoutLoader(async (since: number) => {
  if (allOrdersRequest.sentAt < since) return loadAllOrders();
  return getRequestInFlight(loadAllOrders) ?? (hasLoaded(loadAllOrders) || loadAllOrders());
});

export const refetchOrdersForCheckout = createCheckoutLoader(() => refetchUserOrdersList());
