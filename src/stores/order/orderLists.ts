import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { appendNew } from '../appendNew';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { orderState } from './orderState';

const isComplete = ({ itemInfo, selectedOption }: Order) => Boolean(itemInfo && selectedOption);

/** Loads all orders. One that was never paid and lost its option can't be bought any more and is cancelled. */
export async function loadUserOrdersList() {
  orderState.setFinishedLoadingUserOrders(false);
  const answer = await BackendApis.getUserOrders();
  if (answer?.status === 200 && answer.data) {
    orderState.setLoadedUserOrdersList(answer.data.filter(isComplete));
    for (const { _id, status, selectedOption } of answer.data) {
      if (_id && status === 'pre-pay' && !selectedOption) {
        cancelUnpaidOrder(_id);
      }
    }
  }
  orderState.setFinishedLoadingUserOrders(true);
}

/** Loads a page of a list; `offset` is the number of orders that it already holds. */
const pageLoader =
  (
    list: 'loadedUserArrivedOrdersList' | 'loadedUserOrdersCancelList',
    request: (offset: number) => Promise<Answer<Order[]> | undefined>,
  ) =>
  async (offset = 0) => {
    orderState.setFinishedLoadingUserOrders(false);
    const answer = await request(offset);
    if (answer?.status === 200 && answer.data) {
      const page = answer.data.filter(isComplete);
      runInAction(() => {
        orderState[list] = offset ? appendNew(orderState[list], page) : page;
      });
    }
    orderState.setFinishedLoadingUserOrders(true);
    return answer;
  };

export const loadUserArrivedOrders = pageLoader(
  'loadedUserArrivedOrdersList',
  BackendApis.getUserArrivedOrders,
);
export const loadUserOrderCancels = pageLoader(
  'loadedUserOrdersCancelList',
  BackendApis.getUserOrderCancels,
);

export async function loadUserOrderData() {
  const answer = await BackendApis.getUserOrderData({ days: 30 });
  if (answer?.status === 200 && answer.data) orderState.setUserOrderData(answer.data);
}

/** Loads a page of the list under the filter that is chosen. An answer for another filter comes too late. */
export async function loadUserOrdersInfoForMyInfo(page: number, append = false) {
  const { period, status, hasMoreData } = orderState.myInfoOrderListParams;
  if (!hasMoreData) return;
  const answer = await BackendApis.fetchUserOrdersInfoForMyInfo({
    period: period.value,
    status: status.value,
    page,
  });
  const params = orderState.myInfoOrderListParams;
  if (params.period.value !== period.value || params.status.value !== status.value) return;

  const data = answer?.status === 200 ? answer.data : undefined;
  if (!append) orderState.setLoadedMyInfoOrdersList(data ?? []);
  else if (data?.length)
    orderState.setLoadedMyInfoOrdersList([...orderState.loadedMyInfoOrdersList, ...data]);
  else if (data) orderState.setMyInfoOrderListParams({ ...params, hasMoreData: false });
}

export async function fetchMyInfoOrderCounts() {
  const answer = await BackendApis.fetchUserOrdersCountsForMyInfo();
  const counts = answer?.data?.[0];
  if (counts) orderState.setMyInfoOrderCounts(counts);
}
