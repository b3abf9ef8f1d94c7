import type { Order } from '../../net/records/Order';
import { orderState } from './orderState';

/** Returns the points that an order earns on delivery. Options store cash back as a negative `platformSupportPrice`. */
export const cashbackOf = ({ selectedOption, quantity = 1 }: Order): number =>
  -(selectedOption?.platformSupportPrice ?? 0) * quantity;

/** Returns whether the order will earn cash back once it is delivered. */
export const hasPendingCashback = ({ itemInfo, status }: Order): boolean =>
  Boolean(itemInfo.isCashbackItem) && (status === 'pre-shipping' || status === 'shipping');

export const getPendingCashbackOrders = () =>
  orderState.loadedUserOrdersList.filter(hasPendingCashback);
