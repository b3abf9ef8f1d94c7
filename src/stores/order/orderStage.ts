import type { Order, OrderStatus } from '../../net/records/Order';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isCancelOrRefundStatus = (status = '') => /^(cancel|refund)/.test(status);
/**
 * Returns whether an order that was left unpaid can still be paid. Event-only products and those under 100 won can't.
 */
export const isAwaitingPayment = ({ status, itemInfo }: Order) =>
  status === 'pre-pay' &&
  itemInfo.teamPurchasePrice >= 100 &&
  !itemInfo.characteristicItem?.isEventOnlyItem;
