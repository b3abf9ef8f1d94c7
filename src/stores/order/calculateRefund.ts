import type { Order } from '../../net/records/Order';
import { getAmountPaid } from './getAmountToPay';

/** The buyer's own reasons; for any other one the seller bears the way back. */
const CUSTOMER_FAULT_REASONS = [
  '단순 변심',
  '다른 상품 재주문 예정',
  '고객 사유',
  'Changed my mind',
];

const shippedStatuses = [
  'shipping',
  'canceling-shipping',
  'canceled-shipping',
  'arrived',
  'reviewed',
  'refunding',
  'refunded',
];

/** The way there and back of a parcel that has left. */
const returnShippingFee = ({ status, itemInfo, shippingFee = 0 }: Order) =>
  shippedStatuses.includes(status ?? '')
    ? (itemInfo.shippingInfo?.returnFee ?? 0) + shippingFee
    : 0;

/** What comes back of an order, in won: all that was paid, less what came back before and what the way back costs. */
export function calculateRefund(
  order: Order,
  reason = order.refundInfo?.refundReason ||
    order.cancelInfo?.cancelReason ||
    CUSTOMER_FAULT_REASONS[0]!,
) {
  const paid = getAmountPaid([order]);
  /** For friends who bought through the buyer's link. */
  const alreadyRefunded = Math.min(order.totalActiveLinkShareDiscountAmount ?? 0, paid);
  const fee = CUSTOMER_FAULT_REASONS.includes(reason)
    ? Math.min(returnShippingFee(order), paid - alreadyRefunded)
    : 0;
  return { paid, alreadyRefunded, fee, refund: paid - alreadyRefunded - fee };
}

/** Whether sending it back for this reason would cost more than the buyer gets. */
export function isReturnTooExpensive(order: Order, reason: string): boolean {
  const { paid, alreadyRefunded } = calculateRefund(order);
  return (
    CUSTOMER_FAULT_REASONS.includes(reason) &&
    returnShippingFee(order) > 0 &&
    paid - alreadyRefunded - (order.shippingFee ?? 0) <
      (order.itemInfo.shippingInfo?.returnFee ?? 0)
  );
}
