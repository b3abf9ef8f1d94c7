import type { Order } from '../../net/records/Order';
import { orderState } from './orderState';

/** Returns the order's cash back, which is stored as a negative `platformSupportPrice`. */
export const cashbackOf = ({ selectedOption, quantity = 1 }: Order): number =>
  -(selectedOption?.platformSupportPrice ?? 0) * quantity;

export const hasPendingCashback = ({ itemInfo, status }: Order): boolean =>
  Boolean(itemInfo.isCashbackItem) && (status === 'pre-shipping' || status === 'shipping');

export const getPendingCashbackOrders = () =>
  orderState.loadedUserOrdersList.filter(hasPendingCashback);
