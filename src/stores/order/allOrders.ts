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

/** The latest request for all orders. `sentAt` is in `performance.now()` time. */
const allOrdersRequest = {
  sentAt: Number.NEGATIVE_INFINITY,
  inFlight: undefined as Promise<boolean> | undefined,
};

/** Whose orders were last loaded completely, and `getStaleResumeCount()` at that moment. */
const lastFullLoad = createStore({
  userId: userScoped(byReference<string | undefined>(undefined)),
  staleResumeCount: unobserved(0),
});

/** What was just bought stands in the list before the others have come. For observers. */
export const areAllOrdersLoaded = () => lastFullLoad.userId === userState.userId;

/** With another phone the user may have left something unpaid while they were away. The last month holds what is paid. */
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
    // An equal copy would pass for a change, and what is on its way be asked for once more.
    if (orderState[list].some(({ _id }) => byId.has(_id)))
      orderState[list] = orderState[list].map((order) => byId.get(order._id) ?? order);
  }
  if (updateOrderRows(({ _id }) => byId.get(_id))) fetchMyInfoOrderCounts();
}

/** Loads `userOrderData`. */
export async function loadUserOrderData() {
  await loadLatest(() => orderState.userOrderData, fetchLastMonth, orderState.setUserOrderData);
}

/**
 * Brings the orders of the last month up to date. Gives whether they came. A phone that wakes up has no network yet. All
 * orders that are on their way hold them as well, and would pass for older than the few that overtake them.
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

/** Asks for all orders. One that was never paid and lost its option can't be bought any more and is cancelled. */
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
    // What the phone has changed, others may have changed as well.
    if (hasLocalChanges) await refetchLastMonth();
    return isLoaded;
  },
  { isOnDemand: true },
);

/**
 * Looks for what others have done to the orders: a friend has joined, a parcel has left. Unlike the first loading, nobody
 * who buys waits for it. Gives whether the orders came. `isUserRequested` says that the user asks for it.
 */
export async function refetchUserOrdersList(isUserRequested = false): Promise<boolean> {
  // What is on its way is as new.
  const inFlightLoad = getRequestInFlight(loadAllOrders);
  if (inFlightLoad) return inFlightLoad;
  // Members of years have thousands of orders, which are megabytes, but a few in a month. Only those still move.
  if (!isUserRequested && hasLoaded(loadAllOrders) && areAllOrdersLoaded())
    return refetchLastMonth();
  loadUserOrderData();
  return loadDeduplicated(loadAllOrders);
}

/**
 * Makes checkout wait for a load, but no longer than for any other response: the orders of years may take minutes on a slow
 * line. The request goes on after the timeout.
 */
const createCheckoutLoader = <Args extends unknown[]>(load: (...args: Args) => Promise<boolean>) =>
  withLoadingState(async (...args: Args) => {
    const result = load(...args);
    if (!getRequestInFlight(loadAllOrders)) return result;
    const remainingMs = allOrdersRequest.sentAt + timeouts.default - performance.now();
    return (await safeTimeOut(result, Math.max(0, remainingMs))) ?? false;
  });

/** Loads all orders, and gives whether they came. */
export const loadUserOrdersList = createCheckoutLoader(loadAllOrders);

/** The same, unless somebody has asked since that moment: another press doesn't begin anew what is on its way. */
export const ensureOrdersRequestedSince = createCheckoutLoader(async (since: number) => {
  if (allOrdersRequest.sentAt < since) return loadAllOrders();
  return getRequestInFlight(loadAllOrders) ?? (hasLoaded(loadAllOrders) || loadAllOrders());
});

/** The same after a payment: whoever goes on buying waits for it. */
export const loadLatestOrders = createCheckoutLoader(() => refetchUserOrdersList());
