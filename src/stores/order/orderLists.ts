import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { appendNew } from '../appendNew';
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
        BackendApis.cancelOrder(_id, {
          cancelReason: 'purchasing same item, deleting the old one from prepay',
          canceledAt: new Date(),
        });
      }
    }
  }
  orderState.setFinishedLoadingUserOrders(true);
}

/** Loads a page of the orders that have arrived; `offset` is the number of those already loaded. */
export async function loadUserArrivedOrders(offset = 0) {
  orderState.setFinishedLoadingUserOrders(false);
  const answer = await BackendApis.getUserArrivedOrders(offset);
  if (answer?.status === 200 && answer.data) {
    const page = answer.data.filter(isComplete);
    orderState.setLoadedUserArrivedOrdersList(
      offset ? appendNew(orderState.loadedUserArrivedOrdersList, page) : page,
    );
  }
  orderState.setFinishedLoadingUserOrders(true);
  return answer;
}

export async function loadUserOrderData() {
  const answer = await BackendApis.getUserOrderData({ days: 30 });
  if (answer?.status === 200 && answer.data) orderState.setUserOrderData(answer.data);
}
