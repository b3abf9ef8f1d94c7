import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { appendNew } from '../appendNew';
import { forThisSession } from '../forThisSession';
import { recordsOf } from '../recordsOf';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { filterKey } from './myOrderFilters';
import { orderState } from './orderState';

/**
 * For so long the orders pass for new, unless this phone has changed them, those of the last month say otherwise, or a
 * friend may join any moment.
 */
const freshMs = 60_000;
let latest: { orders: readonly Order[]; at: number } | undefined;

function keep(orders: Order[]) {
  orderState.setLoadedUserOrdersList(orders);
  latest = { orders, at: Date.now() };
}

const areFresh = () => {
  const age = latest ? Date.now() - latest.at : Number.NaN;
  return (
    latest?.orders === orderState.loadedUserOrdersList &&
    age >= 0 &&
    age < freshMs &&
    !latest.orders.some(({ status }) => status === 'team-gathering')
  );
};

const isComplete = ({ itemInfo, selectedOption }: Order) => Boolean(itemInfo && selectedOption);

/** Where one of them has come or moved on since, others may have as well. */
function lookForNews(orders: readonly Order[]) {
  const known = new Map(orderState.loadedUserOrdersList.map(({ _id, status }) => [_id, status]));
  if (orders.some((order) => isComplete(order) && known.get(order._id) !== order.status))
    latest = undefined;
}

let loads = 0;

/** As long as a list is on its way, nobody can tell from the lists what the user has bought. */
const loader =
  <Args extends unknown[], Result>(load: (...args: Args) => Promise<Result>) =>
  async (...args: Args) => {
    loads++;
    orderState.setFinishedLoadingUserOrders(false);
    try {
      return await load(...args);
    } finally {
      loads--;
      orderState.setFinishedLoadingUserOrders(loads === 0);
    }
  };

const loadOrders = loader(async () => {
  const orders = await recordsOf(BackendApis.getUserOrders());
  if (!orders) return false;
  keep(orders.filter(isComplete));
  for (const { _id, status, selectedOption } of orders) {
    if (_id && status === 'pre-pay' && !selectedOption) cancelUnpaidOrder(_id);
  }
  return true;
});

/** While it is on its way. */
let currentLoad: Promise<boolean> | undefined;

/**
 * Loads all orders, and gives whether they came. One that was never paid and lost its option can't be bought any more
 * and is cancelled.
 */
export function loadUserOrdersList(): Promise<boolean> {
  const own = loadOrders().finally(() => {
    if (currentLoad === own) currentLoad = undefined;
  });
  currentLoad = own;
  return own;
}

/** The order list as it is on the screen takes what has happened since. */
function renewRows(orders: readonly Order[]) {
  const latest = new Map(orders.map((order) => [order._id, order]));
  let hasMoved = false;
  const rows = orderState.loadedMyInfoOrdersList.map((row) => {
    const order = typeof row === 'string' ? undefined : latest.get(row._id);
    if (!order) return row;
    hasMoved ||= order.status !== (row as Order).status;
    return order;
  });
  orderState.setLoadedMyInfoOrdersList(rows);
  if (hasMoved) fetchMyInfoOrderCounts();
}

let renewal: Promise<boolean> | undefined;

async function renew(before: readonly Order[]) {
  const orders = (await recordsOf(BackendApis.getUserOrders()))?.filter(isComplete);
  if (!orders) return false;
  // What the user has done in the meantime is newer than the answer.
  if (orderState.loadedUserOrdersList !== before) return true;
  keep(orders);
  renewRows(orders);
  return true;
}

/**
 * Looks for what others have done to the orders: a friend has joined, a parcel has left. Unlike the first loading, nobody
 * who buys waits for it. Gives whether the orders came. `isWanted` says that the user asks for it.
 */
export async function renewUserOrdersList(isWanted = false): Promise<boolean> {
  // What is on its way is as new.
  if (currentLoad) return currentLoad;
  const before = orderState.loadedUserOrdersList;
  // Members of years have thousands of orders, but a few in a month.
  await loadUserOrderData();
  if (!isWanted && areFresh()) return true;
  renewal ??= renew(before).finally(() => {
    renewal = undefined;
  });
  return renewal;
}

/** Loads a page of a list; `offset` is the number of orders that it already holds. */
const pageLoader = (
  list: 'loadedUserArrivedOrdersList' | 'loadedUserOrdersCancelList',
  request: (offset: number) => Promise<Answer<Order[]> | undefined>,
) =>
  loader(async (offset: number = 0) => {
    const answer = await forThisSession(request(offset));
    const page = answer?.status === 200 && onlyRecords(answer.data)?.filter(isComplete);
    if (page) {
      runInAction(() => {
        orderState[list] = offset ? appendNew(orderState[list], page) : page;
      });
    }
    return answer;
  });

export const loadUserArrivedOrders = pageLoader(
  'loadedUserArrivedOrdersList',
  BackendApis.getUserArrivedOrders,
);
export const loadUserOrderCancels = pageLoader(
  'loadedUserOrdersCancelList',
  BackendApis.getUserOrderCancels,
);

export async function loadUserOrderData() {
  const orders = await recordsOf(BackendApis.getUserOrderData({ days: 30 }));
  if (!orders) return;
  orderState.setUserOrderData(orders);
  lookForNews(orders);
}

/** A heading, or an order that can be drawn. */
const isRow = (row: Order | string | null) => typeof row === 'string' || Boolean(row?.itemInfo);

/** The filter whose orders the list holds. */
let listedFilter: string | undefined;

/**
 * Loads a page of the list under the filter that is chosen, and answers whether it came. An answer for another filter
 * comes too late. A page that failed is still the next one.
 */
export async function loadUserOrdersInfoForMyInfo(page: number, append = false): Promise<boolean> {
  const { period, status, hasMoreData } = orderState.myInfoOrderListParams;
  if (!hasMoreData) return true;
  const chosen = filterKey({ period, status });
  // Until the answer comes, delivered orders must not stand under "취소/반품".
  if (chosen !== listedFilter) orderState.setLoadedMyInfoOrdersList([]);
  listedFilter = chosen;
  const filter = { period: period.value, status: status.value, page };
  const answer = await forThisSession(BackendApis.fetchUserOrdersInfoForMyInfo(filter));
  const params = orderState.myInfoOrderListParams;
  if (filterKey(params) !== chosen) return true;

  const data =
    answer?.status === 200 && Array.isArray(answer.data) ? answer.data.filter(isRow) : undefined;
  if (!append || data?.length) {
    const before = append ? orderState.loadedMyInfoOrdersList : [];
    orderState.setLoadedMyInfoOrdersList([...before, ...(data ?? [])]);
    // Also after a first page: a later one that was asked for earlier may have come before it.
    orderState.setMyInfoOrderListParams({ ...params, page });
  } else if (data) orderState.setMyInfoOrderListParams({ ...params, hasMoreData: false });
  return data !== undefined;
}

export async function fetchMyInfoOrderCounts() {
  const answer = await forThisSession(BackendApis.fetchUserOrdersCountsForMyInfo());
  const counts = answer?.data?.[0];
  if (counts) orderState.setMyInfoOrderCounts(counts);
}
