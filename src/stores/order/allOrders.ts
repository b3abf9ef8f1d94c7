// The user's orders are in five lists.
//
// | list in `orderState`          | orders                | loaded by                     | for example on         |
// | ----------------------------- | --------------------- | ----------------------------- | ---------------------- |
// | `loadedUserOrdersList`        | all, also unpaid ones | see below                     | `OrderDetailScreen`    |
// | `loadedMyInfoOrdersList`      | paid, under a filter  | `loadUserOrdersInfoForMyInfo` | `MyOrderListScreen`    |
// | `loadedUserArrivedOrdersList` | delivered             | `loadUserArrivedOrders`       | `ArrivedItemsScreen`   |
// | `loadedUserOrdersCancelList`  | cancelled or returned | `loadUserOrderCancels`        | `RefundExchangeScreen` |
// | `userOrderData`               | paid, last 30 days    | `loadUserOrderData`           | no screen              |
//
// | loader of `loadedUserOrdersList` | requests                                   | checkout waits |
// | -------------------------------- | ------------------------------------------ | -------------- |
// | `loadAllOrders`                  | all orders                                 | no             |
// | `loadUserOrdersList`             | all orders                                 | yes            |
// | `ensureOrdersRequestedSince`     | all orders, unless requested recently      | yes            |
// | `refetchUserOrdersList`          | the last month, once all orders are loaded | no             |
// | `refetchOrdersBlockingCheckout`  | the last month, once all orders are loaded | yes            |

import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { timeouts } from '../../net/timeouts';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { byReference, createStore, unobserved, userScoped } from '../createStore';
import { loadLatest } from '../sync/loadLatest';
import { getStaleResumeCount } from '../sync/resume';
import {
  createRetryingLoader,
  getRequestInFlight,
  hasLoaded,
  loadDeduplicated,
} from '../sync/retryingLoader';
import { unwrapSessionRecords } from '../unwrapSessionRecords';
import { userState } from '../user/userState';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { isComplete, mergeLocalChanges, mergeOrders } from './mergeOrders';
import { updateOrderRows } from './myInfoOrders';
import { fetchMyInfoOrderCounts } from './orderCounts';
import { applyOrderOverrides } from './orderOverrides';
import { orderState } from './orderState';
import { withLoadingState } from './withLoadingState';

/** The latest request for all orders. `sentAt` is a `performance.now()` time. */
const allOrdersRequest = {
  sentAt: Number.NEGATIVE_INFINITY,
  inFlight: undefined as Promise<boolean> | undefined,
};

/** The user whose orders were all loaded last, and `getStaleResumeCount()` at that time. */
const lastFullLoad = createStore({
  userId: userScoped(byReference<string | undefined>(undefined)),
  staleResumeCount: unobserved(0),
});

/**
 * Returns whether all orders were loaded. A non-empty list isn't enough: a purchase adds its order before the others
 * are loaded. Use it in an `observer`.
 */
export const areAllOrdersLoaded = () => lastFullLoad.userId === userState.userId;

/**
 * Returns whether the user may have left orders unpaid on another device since the last full load. The request for the
 * last month returns paid orders only.
 */
export const areUnpaidOrdersStale = () => lastFullLoad.staleResumeCount !== getStaleResumeCount();

async function withOverrides(request: Promise<ServiceResponse<Order[]> | undefined>) {
  const requestedAt = performance.now();
  const orders = await unwrapSessionRecords(request);
  return orders && applyOrderOverrides(orders, requestedAt);
}

export const last30Days = { days: 30 };
const fetchLastMonth = () => withOverrides(BackendApis.getUserOrderData(last30Days));

function storeOrders(orders: Order[]) {
  orderState.setLoadedUserOrdersList(orders);
  const byId = new Map(orders.map((order) => [order._id, order]));
  for (const list of ['loadedUserArrivedOrdersList', 'loadedUserOrdersCancelList'] as const) {
    // Unaffected lists stay the same array: a copy would count as a local change, and a request in flight would be
    // repeated.
    if (orderState[list].some(({ _id }) => byId.has(_id)))
      orderState[list] = orderState[list].map((order) => byId.get(order._id) ?? order);
  }
  if (updateOrderRows(({ _id }) => byId.get(_id))) fetchMyInfoOrderCounts();
}

/** Loads the orders of the last 30 days, without merging them into the list of all orders. */
export async function loadUserOrderData() {
  await loadLatest(() => orderState.userOrderData, fetchLastMonth, orderState.setUserOrderData);
}

/**
 * Updates the orders of the last month in the list of all orders, and retries with backoff: after a resume the network
 * may not be back yet. Joins a request for all orders in flight. Overtaken by this shorter one, its response would be
 * dropped as stale.
 */
const refetchLastMonth = createRetryingLoader(
  () =>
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

/** Loads all orders. Cancels unpaid ones that have lost their option: they can't be bought any more. */
export const loadAllOrders = createRetryingLoader(
  async () => {
    let hasLocalChanges = false;
    const inFlight = loadLatest(
      () => orderState.loadedUserOrdersList,
      () => withOverrides(BackendApis.getUserOrders()),
      (orders) => {
        lastFullLoad.setStaleResumeCount(getStaleResumeCount());
        lastFullLoad.setUserId(userState.userId);
        storeOrders(orders.filter(isComplete));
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
    // For orders that were changed on this device, the local version was kept. It may lack changes made elsewhere.
    if (hasLocalChanges) await refetchLastMonth();
    return isLoaded;
  },
  { isOnDemand: true },
);

/**
 * Updates the orders with changes made elsewhere, for example a new team member or a shipped parcel. Checkout doesn't
 * wait for it. Returns whether it succeeded. With `isUserRequested` it loads all orders, not only those of the last
 * month.
 */
export async function refetchUserOrdersList(isUserRequested = false): Promise<boolean> {
  // A request in flight returns the same data.
  const inFlightLoad = getRequestInFlight(loadAllOrders);
  if (inFlightLoad) return inFlightLoad;
  // All orders of a long-time user can be megabytes, but only those of the last month still change.
  if (!isUserRequested && hasLoaded(loadAllOrders) && areAllOrdersLoaded())
    return refetchLastMonth();
  loadUserOrderData();
  return loadDeduplicated(loadAllOrders);
}

/**
 * Makes checkout wait for a load, but no longer than the default timeout: all orders can take minutes on a slow
 * connection. The request continues after the timeout.
 */
const createCheckoutLoader = <Args extends unknown[]>(load: (...args: Args) => Promise<boolean>) =>
  withLoadingState(async (...args: Args) => {
    const result = load(...args);
    if (!getRequestInFlight(loadAllOrders)) return result;
    const remainingMs = allOrdersRequest.sentAt + timeouts.default - performance.now();
    return (await safeTimeOut(result, Math.max(0, remainingMs))) ?? false;
  });

/** Loads all orders. Returns whether they arrived before the timeout. */
export const loadUserOrdersList = createCheckoutLoader(loadAllOrders);

/**
 * Loads all orders, unless they were requested after `since`, a `performance.now()` time. A second tap then joins the
 * request in flight.
 */
export const ensureOrdersRequestedSince = createCheckoutLoader(async (since: number) => {
  if (allOrdersRequest.sentAt < since) return loadAllOrders();
  return getRequestInFlight(loadAllOrders) ?? (hasLoaded(loadAllOrders) || loadAllOrders());
});

export const refetchOrdersBlockingCheckout = createCheckoutLoader(() => refetchUserOrdersList());
