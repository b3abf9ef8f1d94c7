import type { Order } from '../../net/records/Order';
import { OrderStore } from '../OrderStore';

/** What an order pays back in points once it has arrived: its option carries it as a negative support. */
export const cashbackOf = ({ selectedOption, quantity = 1 }: Order): number =>
  -(selectedOption?.platformSupportPrice ?? 0) * quantity;

/** Whether an order is under way that will pay points back. */
export const hasPendingCashback = ({ itemInfo, status }: Order): boolean =>
  Boolean(itemInfo.isCashbackItem) && (status === 'pre-shipping' || status === 'shipping');

export const getPendingCashbackOrders = () =>
  OrderStore.loadedUserOrdersList.filter(hasPendingCashback);
