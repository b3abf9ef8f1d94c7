// The user's orders are in five lists.
//
// | list in `orderState`          | orders                | loaded by                     | for example on         |
// | ----------------------------- | --------------------- | ----------------------------- | ---------------------- |
// | `loadedUserOrdersList`        | all, also unpaid ones | see below                     | `OrderDetailScreen`    |
// | `loadedMyInfoOrdersList`      | paid, under a filter  | `loadUserOrdersInfoForMyInfo` | `MyOrderListScreen`    |
// | `loadedUserArrivedOrdersList` | delivered             | `loadUserArrivedOrders`       | `ArrivedItemsScreen`   |
// | `loadedUserOrdersCancelList`  | canceled or returned  | `loadUserOrderCancels`        | `RefundExchangeScreen` |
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

/** The user of the last complete load, and the value of `getStaleResumeCount()` at that time. */
const lastFullLoad = createStore({
  userId: userScoped(byReference<string | undefined>(undefined)),
  staleResumeCount: unobserved(0),
});

/**
 * Returns whether all orders of the current user were loaded. A list with orders doesn't prove that, because it may
 * contain only a new purchase. Use it in an `observer`.
 */
export const areAllOrdersLoaded = () => lastFullLoad.userId === userState.userId;

/**
 * Returns whether the app has resumed after a long absence since all orders were loaded. Unpaid orders may then be
 * outdated, because the request for the last month returns only paid ones.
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
    // Replaces a list only if it contains one of the orders. A replaced list counts as a local change, and `loadLatest`
    // would repeat a request in flight.
    if (orderState[list].some(({ _id }) => byId.has(_id)))
      orderState[list] = orderState[list].map((order) => byId.get(order._id) ?? order);
  }
  if (updateOrderRows(({ _id }) => byId.get(_id))) fetchMyInfoOrderCounts();
}

/** Loads the paid orders of the last 30 days into `userOrderData`. The list of all orders stays as it is. */
export async function loadUserOrderData() {
  await loadLatest(() => orderState.userOrderData, fetchLastMonth, orderState.setUserOrderData);
}

/**
 * Updates the orders of the last month in the list of all orders. Retries with backoff, because the network may not be
 * back yet after a resume. If a request for all orders is in flight, waits for that instead. A later response with a
 * single month would make the response with all orders stale.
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

/** Loads all orders. Cancels unpaid ones that have lost their option, because they can't be bought any more. */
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
    // If orders were changed on this device during the request, their local versions were kept. These may lack changes
    // made elsewhere.
    if (hasLocalChanges) await refetchLastMonth();
    return isLoaded;
  },
  { isOnDemand: true },
);

/**
 * Updates the orders with changes made elsewhere, for example a new team member or a shipped parcel. Returns whether it
 * succeeded. If all orders are loaded already, it fetches only those of the last month, unless `isUserRequested` is
 * set.
 */
export async function refetchUserOrdersList(isUserRequested = false): Promise<boolean> {
  // If all orders are being requested, that response contains the same data.
  const inFlightLoad = getRequestInFlight(loadAllOrders);
  if (inFlightLoad) return inFlightLoad;
  // All orders of a long-time user can be megabytes, and older ones seldom change.
  if (!isUserRequested && hasLoaded(loadAllOrders) && areAllOrdersLoaded())
    return refetchLastMonth();
  loadUserOrderData();
  return loadDeduplicated(loadAllOrders);
}

/**
 * Makes checkout wait for a load, but no longer than the default timeout. Loading all orders can take minutes on a slow
 * connection. The load continues after the timeout.
 */
const createCheckoutLoader = <Args extends unknown[]>(load: (...args: Args) => Promise<boolean>) =>
  withLoadingState(async (...args: Args) => {
    const result = load(...args);
    if (!getRequestInFlight(loadAllOrders)) return result;
    const remainingMs = allOrdersRequest.sentAt + timeouts.default - performance.now();
    return (await safeTimeOut(result, Math.max(0, remainingMs))) ?? false;
  });

/** Loads all orders. Returns `false` after a failure or a timeout. */
export const loadUserOrdersList = createCheckoutLoader(loadAllOrders);

/**
 * Loads all orders, unless they were already requested after `since`. If that request has failed, sends another one.
 * `since` is a `performance.now()` time.
 */
export const ensureOrdersRequestedSince = createCheckoutLoader(async (since: number) => {
  if (allOrdersRequest.sentAt < since) return loadAllOrders();
  return getRequestInFlight(loadAllOrders) ?? (hasLoaded(loadAllOrders) || loadAllOrders());
});

export const refetchOrdersBlockingCheckout = createCheckoutLoader(() => refetchUserOrdersList());
