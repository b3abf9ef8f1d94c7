import { compareStructural } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { timeouts } from '../../net/timeouts';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { byReference, createStore, userScoped } from '../createStore';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { loadPage } from '../sync/loadPage';
import { pollUntil } from '../sync/pollUntil';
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
import { mergeDeep } from './mergeDeep';
import { toFilterKey } from './myOrderFilters';
import { applyOrderOverrides, applyOverridesToRows, getJustPaidOrders } from './orderOverrides';
import { orderState } from './orderState';

export const last30Days = { days: 30 };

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

async function ordersOf(request: Promise<ServiceResponse<Order[]> | undefined>) {
  const requestedAt = performance.now();
  const orders = await unwrapSessionRecords(request);
  return orders && applyOrderOverrides(orders, requestedAt);
}

const isComplete = ({ itemInfo, selectedOption }: Order) => Boolean(itemInfo && selectedOption);

let loadsInFlight = 0;

/** As long as a list is on its way, nobody can tell from the lists what the user has bought. */
const withLoadingState =
  <Args extends unknown[], Result>(load: (...args: Args) => Promise<Result>) =>
  async (...args: Args) => {
    loadsInFlight++;
    orderState.setFinishedLoadingUserOrders(false);
    try {
      return await load(...args);
    } finally {
      loadsInFlight--;
      orderState.setFinishedLoadingUserOrders(loadsInFlight === 0);
    }
  };

/** Before all orders came last. */
let staleResumesAtLoad = 0;

/** Whose orders have all come. */
const fullyLoaded = createStore({ userId: userScoped(byReference<string | undefined>(undefined)) });

/** What was just bought stands in the list before the others have come. For observers. */
export const areAllOrdersLoaded = () => fullyLoaded.userId === userState.userId;

/** When somebody has asked for all orders last, by `performance.now()`. */
let allRequestedAt = Number.NEGATIVE_INFINITY;
/** Until they are here. */
let allInFlight: Promise<boolean> | undefined;

/**
 * All orders, in step with what the phone has done since they were asked for. They aren't asked for once more: on a slow
 * line whoever goes on buying would never have them.
 */
function withLocalChanges(orders: Order[], before: readonly Order[]) {
  const currentOrders = orderState.loadedUserOrdersList;
  const previousOrders = new Set(before);
  const currentIds = new Set(currentOrders.map(({ _id }) => _id));
  const removedIds = new Set(before.map(({ _id }) => _id).filter((id) => !currentIds.has(id)));
  return mergeOrders(
    orders.filter(({ _id }) => !removedIds.has(_id)),
    currentOrders.filter((order) => !previousOrders.has(order)),
  );
}

/** Asks for all orders. One that was never paid and lost its option can't be bought any more and is cancelled. */
export const loadAllOrders = createRetryingLoader(
  async () => {
    allRequestedAt = performance.now();
    let hasLocalChanges = false;
    const loading = loadLatest(
      () => orderState.loadedUserOrdersList,
      () => ordersOf(BackendApis.getUserOrders()),
      (orders) => {
        staleResumesAtLoad = getStaleResumeCount();
        fullyLoaded.setUserId(userState.userId);
        storeOrders(orders.filter(isComplete));
        for (const { _id, status, selectedOption } of orders) {
          if (_id && status === 'pre-pay' && !selectedOption) cancelUnpaidOrder(_id);
        }
      },
      (orders, before) => {
        hasLocalChanges = true;
        return withLocalChanges(orders, before);
      },
    );
    allInFlight = loading;
    const isLoaded = await loading.finally(() => {
      if (allInFlight === loading) allInFlight = undefined;
    });
    // What the phone has changed, others may have changed as well.
    if (hasLocalChanges) await refetchLastMonth();
    return isLoaded;
  },
  { isOnDemand: true },
);

/** The orders of years may take minutes on a slow line. Whoever buys waits for them no longer than for any other answer. */
const withDefaultTimeout =
  <Args extends unknown[]>(load: (...args: Args) => Promise<boolean>) =>
  async (...args: Args) => {
    const result = load(...args);
    if (!getRequestInFlight(loadAllOrders)) return result;
    const leftMs = allRequestedAt + timeouts.default - performance.now();
    return (await safeTimeOut(result, Math.max(0, leftMs))) ?? false;
  };

/** Loads all orders, and gives whether they came. */
export const loadUserOrdersList = withLoadingState(withDefaultTimeout(loadAllOrders));

/** The same, unless somebody has asked since that moment: another press doesn't begin anew what is on its way. */
export const ensureOrdersRequestedSince = withLoadingState(
  withDefaultTimeout(async (since: number) => {
    if (allRequestedAt < since) return loadAllOrders();
    return getRequestInFlight(loadAllOrders) ?? (hasLoaded(loadAllOrders) || loadAllOrders());
  }),
);

/**
 * An order of the list has another status than when its page was asked for. If it has left its group, the orders behind it
 * have moved up, and the next page begins too late.
 */
let hasOffsetShifted = false;

/** Puts the latest of each order into the order list as it is on the screen. Answers whether one has another status. */
export function updateOrderRows(findUpdate: (row: Order) => Order | undefined): boolean {
  let hasStatusChanged = false;
  const rows = orderState.loadedMyInfoOrdersList.map((row) => {
    const order = typeof row === 'string' ? undefined : findUpdate(row);
    hasStatusChanged ||= order !== undefined && order.status !== (row as Order).status;
    return order ?? row;
  });
  if (rows.some((row, index) => row !== orderState.loadedMyInfoOrdersList[index]))
    orderState.setLoadedMyInfoOrdersList(rows);
  hasOffsetShifted ||= hasStatusChanged;
  return hasStatusChanged;
}

/** Nobody says that the short list has every field. With another address the code of the old door goes as well. */
export const mergeOrder = (order: Order, update: Order): Order => ({
  ...mergeDeep(order, update),
  ...(update.addressInfo && { addressInfo: update.addressInfo }),
});

/** Puts the latest of each order in its place, and new ones first. One that is as it was stays the same object. */
function mergeOrders(orders: readonly Order[], updates: readonly Order[]): Order[] {
  const updatesById = new Map(updates.map((order) => [order._id, order]));
  const latest = orders.map((order) => {
    const update = updatesById.get(order._id);
    if (!update) return order;
    const merged = mergeOrder(order, update);
    updatesById.delete(order._id);
    return compareStructural(order, merged) ? order : merged;
  });
  return [...[...updatesById.values()].filter(isComplete), ...latest];
}

/**
 * Brings the orders of the last month up to date. Gives whether they came. A phone that wakes up has no network yet. All
 * orders that are on their way hold them as well, and would pass for older than the few that overtake them.
 */
const refetchLastMonth = createRetryingLoader(
  () =>
    allInFlight ??
    loadLatest(
      () => orderState.loadedUserOrdersList,
      () => ordersOf(BackendApis.getUserOrderData(last30Days)),
      (month) => {
        orderState.setUserOrderData(month);
        storeOrders(mergeOrders(orderState.loadedUserOrdersList, month));
      },
    ),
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

/** The same after a payment: whoever goes on buying waits for it. */
export const loadLatestOrders = withLoadingState(withDefaultTimeout(() => refetchUserOrdersList()));

/** With another phone the user may have left something unpaid while they were away. The last month holds what is paid. */
export const areUnpaidOrdersStale = () => staleResumesAtLoad !== getStaleResumeCount();

/** Loads a page of a list; `offset` is the number of orders that it already holds. */
const createPageLoader = (
  list: 'loadedUserArrivedOrdersList' | 'loadedUserOrdersCancelList',
  request: (offset: number) => Promise<ServiceResponse<Order[]> | undefined>,
) =>
  withLoadingState(async (offset: number = 0) => {
    let response: ServiceResponse<Order[]> | undefined;
    await loadPage(offset, {
      read: () => orderState[list],
      write: (orders: Order[]) => {
        orderState[list] = orders;
      },
      fetchPage: async (start) => {
        const requestedAt = performance.now();
        response = await ifSameSession(request(start));
        const orders = response?.status === 200 ? onlyRecords(response.data) : undefined;
        return orders && applyOverridesToRows(orders.filter(isComplete), requestedAt);
      },
    });
    return response;
  });

export const loadUserArrivedOrders = createPageLoader(
  'loadedUserArrivedOrdersList',
  BackendApis.getUserArrivedOrders,
);
export const loadUserOrderCancels = createPageLoader(
  'loadedUserOrdersCancelList',
  BackendApis.getUserOrderCancels,
);

export async function loadUserOrderData() {
  await loadLatest(
    () => orderState.userOrderData,
    () => ordersOf(BackendApis.getUserOrderData(last30Days)),
    orderState.setUserOrderData,
  );
}

/** A heading, or an order that can be drawn. */
const isRow = (row: Order | string | null) => typeof row === 'string' || Boolean(row?.itemInfo);

/** A page that was asked for once more brings back what the list has already. No day has two headings. */
function withoutDuplicates(rows: readonly (Order | string)[]) {
  const keyOf = (row: Order | string) => (typeof row === 'string' ? row : row._id);
  const firstIndexes = new Map(rows.map((row, index) => [keyOf(row), index] as const).reverse());
  return rows.filter((row, index) => firstIndexes.get(keyOf(row)) === index);
}

/** What a list that lags lacks stands at its head: it would read as if nothing had come of the purchase. */
function withJustPaidOrders(rows: (Order | string)[], group: string) {
  const belongsToGroup = ({ status }: Order) =>
    group === 'all' || (group === 'preparing' && !status?.startsWith('cancel'));
  const isListed = ({ _id }: Order) =>
    rows.some((row) => typeof row !== 'string' && row._id === _id);
  const missing = getJustPaidOrders().filter(
    (order) => isRow(order) && belongsToGroup(order) && !isListed(order),
  );
  return [...missing, ...rows];
}

/** The filter whose orders the list holds. */
let listedFilter: string | undefined;

/**
 * Loads a page of the list under the filter that is chosen, and answers whether it came. An answer for another filter
 * comes too late. A page that failed is still the next one.
 */
export async function loadUserOrdersInfoForMyInfo(page: number, append = false): Promise<boolean> {
  const { period, status, hasMoreData } = orderState.myInfoOrderListParams;
  if (!hasMoreData) return true;
  const selectedFilter = toFilterKey({ period, status });
  // Until the answer comes, delivered orders must not stand under "취소/반품".
  if (selectedFilter !== listedFilter) orderState.setLoadedMyInfoOrdersList([]);
  listedFilter = selectedFilter;
  const isStillSelected = () => toFilterKey(orderState.myInfoOrderListParams) === selectedFilter;

  const showRows = (
    rows: (Order | string)[],
    progress: { page: number } | { hasMoreData: false },
  ) => {
    const before = append ? orderState.loadedMyInfoOrdersList : [];
    orderState.setLoadedMyInfoOrdersList(withoutDuplicates([...before, ...rows]));
    orderState.setMyInfoOrderListParams({ ...orderState.myInfoOrderListParams, ...progress });
  };
  const isLoaded = await loadLatest(
    () => orderState.loadedMyInfoOrdersList,
    async () => {
      // The list may have begun anew: between that and this page orders would be missing.
      if (append && orderState.myInfoOrderListParams.page !== page - 1) return undefined;
      const hasGap = append && hasOffsetShifted;
      const requestedAt = performance.now();
      const responses = await Promise.all(
        (hasGap ? [page - 1, page] : [page]).map((pageNumber) => {
          const filter = { period: period.value, status: status.value, page: pageNumber };
          return ifSameSession(BackendApis.fetchUserOrdersInfoForMyInfo(filter));
        }),
      );
      const pages = responses.flatMap((response) =>
        response?.status === 200 && Array.isArray(response.data)
          ? [applyOverridesToRows(response.data.filter(isRow), requestedAt)]
          : [],
      );
      return pages.length === responses.length && isStillSelected() ? pages : undefined;
    },
    (pages) => {
      hasOffsetShifted = false;
      // Also after a first page: a later one that was asked for earlier may have come before it.
      const rows = append ? pages.flat() : withJustPaidOrders(pages.flat(), status.value);
      showRows(rows, append && !pages.at(-1)?.length ? { hasMoreData: false } : { page });
    },
  );
  if (!isStillSelected()) return true;
  if (!isLoaded && !append) showRows([], { page });
  return isLoaded;
}

const noOrders = { preparing: 0, shipping: 0, arrived: 0, cancelRefund: 0 };

export async function fetchMyInfoOrderCounts() {
  await loadLatest(
    () => orderState.myInfoOrderCounts,
    async () => {
      const response = await ifSameSession(BackendApis.fetchUserOrdersCountsForMyInfo());
      const [counts] = onlyRecords(response?.data) ?? [];
      // The answer may leave out where there are none.
      return counts && { ...noOrders, ...counts };
    },
    orderState.setMyInfoOrderCounts,
  );
}

/** For an order that was just paid or changed: others count as before for a while. */
export function pollOrderCounts() {
  const before = { ...noOrders, ...orderState.myInfoOrderCounts };
  return pollUntil(
    fetchMyInfoOrderCounts,
    () => !compareStructural(before, { ...noOrders, ...orderState.myInfoOrderCounts }),
  );
}
