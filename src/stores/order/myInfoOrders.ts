import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { type MyOrderFilter, toFilterKey } from './myOrderFilters';
import { applyOverridesToRows, getJustPaidOrders } from './orderOverrides';
import { orderState } from './orderState';

/** A heading with a date, or an order below it. */
type Row = Order | string;

/** How `loadedMyInfoOrdersList` relates to the backend's pages. */
const pagination = {
  /** The filter of the loaded rows. */
  filterKey: undefined as string | undefined,
  /**
   * An order of the list has another status than when its page was asked for. If it has left its group, the orders behind it
   * have moved up, and the next page begins too late.
   */
  hasOffsetShifted: false,
};

/** A heading, or an order that can be drawn. */
const isRow = (row: Row | null) => typeof row === 'string' || Boolean(row?.itemInfo);

/** Returns the rows of each page, or `undefined` if one of them failed. */
async function fetchPages(
  pages: readonly number[],
  { period, status }: MyOrderFilter,
): Promise<Row[][] | undefined> {
  const requestedAt = performance.now();
  const responses = await Promise.all(
    pages.map((page) =>
      ifSameSession(
        BackendApis.fetchUserOrdersInfoForMyInfo({
          period: period.value,
          status: status.value,
          page,
        }),
      ),
    ),
  );
  const fetched = responses.flatMap((response) =>
    response?.status === 200 && Array.isArray(response.data)
      ? [applyOverridesToRows(response.data.filter(isRow), requestedAt)]
      : [],
  );
  return fetched.length === pages.length ? fetched : undefined;
}

/** What a list that lags lacks stands at its head: it would read as if nothing had come of the purchase. */
function withJustPaidOrders(rows: readonly Row[], { status: filter }: MyOrderFilter): Row[] {
  const matchesFilter = ({ status }: Order) =>
    filter.value === 'all' || (filter.value === 'preparing' && !status?.startsWith('cancel'));
  const isListed = ({ _id }: Order) =>
    rows.some((row) => typeof row !== 'string' && row._id === _id);
  const missing = getJustPaidOrders().filter(
    (order) => isRow(order) && matchesFilter(order) && !isListed(order),
  );
  return [...missing, ...rows];
}

/** A page that was asked for once more brings back what the list has already. No day has two headings. */
function withoutDuplicates(rows: readonly Row[]) {
  const keyOf = (row: Row) => (typeof row === 'string' ? row : row._id);
  const firstIndexes = new Map(rows.map((row, index) => [keyOf(row), index] as const).reverse());
  return rows.filter((row, index) => firstIndexes.get(keyOf(row)) === index);
}

/**
 * Loads a page of the list under the filter that is chosen, and answers whether it came. An answer for another filter
 * comes too late. A page that failed is still the next one.
 */
export async function loadUserOrdersInfoForMyInfo(page: number, append = false): Promise<boolean> {
  const filter = orderState.myInfoOrderListParams;
  if (!filter.hasMoreData) return true;
  const filterKey = toFilterKey(filter);
  const isStillSelected = () => toFilterKey(orderState.myInfoOrderListParams) === filterKey;
  // Until the answer comes, delivered orders must not stand under "취소/반품".
  if (filterKey !== pagination.filterKey) orderState.setLoadedMyInfoOrdersList([]);
  pagination.filterKey = filterKey;

  const showRows = (rows: readonly Row[], isEnd = false) => {
    orderState.setLoadedMyInfoOrdersList(withoutDuplicates(rows));
    orderState.setMyInfoOrderListParams({
      ...orderState.myInfoOrderListParams,
      // Also after a first page: a later one that was asked for earlier may have come before it.
      ...(isEnd ? { hasMoreData: false } : { page }),
    });
  };
  const isLoaded = await loadLatest(
    () => orderState.loadedMyInfoOrdersList,
    async () => {
      // The list may have begun anew: between that and this page orders would be missing.
      if (append && orderState.myInfoOrderListParams.page !== page - 1) return undefined;
      const hasGap = append && pagination.hasOffsetShifted;
      const pages = await fetchPages(hasGap ? [page - 1, page] : [page], filter);
      return isStillSelected() ? pages : undefined;
    },
    (pages) => {
      pagination.hasOffsetShifted = false;
      if (append)
        showRows([...orderState.loadedMyInfoOrdersList, ...pages.flat()], !pages.at(-1)?.length);
      else showRows(withJustPaidOrders(pages.flat(), filter));
    },
  );
  if (!isStillSelected()) return true;
  if (!isLoaded && !append) showRows([]);
  return isLoaded;
}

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
  pagination.hasOffsetShifted ||= hasStatusChanged;
  return hasStatusChanged;
}
