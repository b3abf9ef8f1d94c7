import type { Order, OrderStatus } from '../../net/records/Order';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isCancelOrRefundStatus = (status = '') => /^(cancel|refund)/.test(status);
/** What the buyer took to checkout and can still pay, except what is sold at an event only. */
export const isAwaitingPayment = ({ status, itemInfo }: Order) =>
  status === 'pre-pay' &&
  itemInfo.teamPurchasePrice >= 100 &&
  !itemInfo.characteristicItem?.isEventOnlyItem;
