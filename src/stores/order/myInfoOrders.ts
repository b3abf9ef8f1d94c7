import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { defaultMyOrderFilter, type MyOrderFilter, toFilterKey } from './myOrderFilters';
import { applyOverridesToRows, getJustPaidOrders } from './orderOverrides';
import { orderState } from './orderState';

// The order list of `MyOrderListScreen`, which opens from the tab "내 정보" (my info).

/** A date heading, or an order. */
type Row = Order | string;

const pagination = {
  filterKey: undefined as string | undefined,
  /**
   * True if an order may have left the filtered list since the latest successful request. The later orders then move up,
   * so the next page would miss one.
   */
  hasOffsetShifted: false,
};

/** Returns `false` for orders without `itemInfo`, because they can't be rendered. */
const isRow = (row: Row | null) => typeof row === 'string' || Boolean(row?.itemInfo);

/** Returns `undefined` if a request failed. */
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

/** Adds orders that were just paid, because a lagging replica may not know them yet. */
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

/** Keeps only the first of repeated orders and date headings, because pages can overlap. */
function withoutDuplicates(rows: readonly Row[]) {
  const keyOf = (row: Row) => (typeof row === 'string' ? row : row._id);
  const firstIndexes = new Map(rows.map((row, index) => [keyOf(row), index] as const).reverse());
  return rows.filter((row, index) => firstIndexes.get(keyOf(row)) === index);
}

/**
 * Returns `false` if the page has to be loaded again. Ignores the response if the user has selected another filter
 * meanwhile.
 */
export async function loadUserOrdersInfoForMyInfo(page: number, append = false): Promise<boolean> {
  const filter = orderState.myInfoOrderListParams;
  if (!filter.hasMoreData) return true;
  const filterKey = toFilterKey(filter);
  const isStillSelected = () => toFilterKey(orderState.myInfoOrderListParams) === filterKey;
  // Empties the list before the request, so that delivered orders don't appear under "취소/반품" (canceled, returned).
  if (filterKey !== pagination.filterKey) orderState.setLoadedMyInfoOrdersList([]);
  pagination.filterKey = filterKey;

  const showRows = (rows: readonly Row[], isEnd = false) => {
    orderState.setLoadedMyInfoOrdersList(withoutDuplicates(rows));
    orderState.setMyInfoOrderListParams({
      ...orderState.myInfoOrderListParams,
      ...(isEnd ? { hasMoreData: false } : { page }),
    });
  };
  const isLoaded = await loadLatest(
    () => orderState.loadedMyInfoOrdersList,
    async () => {
      // After a reload, the list contains only its first page. Adding a later page would leave a gap.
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

export const resetMyInfoOrderListParams = () =>
  orderState.setMyInfoOrderListParams(defaultMyOrderFilter);

/** Returns whether a status has changed. */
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
