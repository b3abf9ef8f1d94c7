import type { Order, OrderStatus } from '../../net/records/Order';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isCancelOrRefundStatus = (status = '') => /^(cancel|refund)/.test(status);
/** Unpaid orders that the app offers again. Event-only products and products below 100 won aren't offered again. */
export const isAwaitingPayment = ({ status, itemInfo }: Order) =>
  status === 'pre-pay' &&
  itemInfo.teamPurchasePrice >= 100 &&
  !itemInfo.characteristicItem?.isEventOnlyItem;
