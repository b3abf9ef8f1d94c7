import type { Order, OrderStatus } from '../../net/records/Order';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isCancelOrRefundStatus = (status = '') => /^(cancel|refund)/.test(status);
/** The lists of unpaid orders omit event-only products and products below 100 won. */
export const isListedAsUnpaid = ({ status, itemInfo }: Order) =>
  status === 'pre-pay' &&
  itemInfo.teamPurchasePrice >= 100 &&
  !itemInfo.characteristicItem?.isEventOnlyItem;
