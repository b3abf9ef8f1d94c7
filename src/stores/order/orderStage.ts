import type { Order, OrderStatus } from '../../net/records/Order';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isCancelOrRefundStatus = (status = '') => /^(cancel|refund)/.test(status);
/**
 * Excludes event-only products and products below 100 won, because the user can't pay for them after leaving checkout.
 */
export const isAwaitingPayment = ({ status, itemInfo }: Order) =>
  status === 'pre-pay' &&
  itemInfo.teamPurchasePrice >= 100 &&
  !itemInfo.characteristicItem?.isEventOnlyItem;
