import type { Order } from '../../net/records/Order';
import { getAmountPaid } from './getAmountToPay';

/** For these reasons, the user pays the return shipping. For all other reasons, the seller pays. */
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

/** The cost of shipping in both directions. 0 if the parcel hasn't left the seller yet. */
const returnShippingFee = ({ status, itemInfo, shippingFee = 0 }: Order) =>
  shippedStatuses.includes(status ?? '')
    ? (itemInfo.shippingInfo?.returnFee ?? 0) + shippingFee
    : 0;

export function calculateRefund(
  order: Order,
  reason = order.refundInfo?.refundReason ||
    order.cancelInfo?.cancelReason ||
    CUSTOMER_FAULT_REASONS[0]!,
) {
  const paid = getAmountPaid([order]);
  /** The user has already got this money back, because friends bought through the user's link. */
  const alreadyRefunded = Math.min(order.totalActiveLinkShareDiscountAmount ?? 0, paid);
  const fee = CUSTOMER_FAULT_REASONS.includes(reason)
    ? Math.min(returnShippingFee(order), paid - alreadyRefunded)
    : 0;
  return { paid, alreadyRefunded, fee, refund: paid - alreadyRefunded - fee };
}

export function isReturnTooExpensive(order: Order, reason: string): boolean {
  const { paid, alreadyRefunded } = calculateRefund(order);
  return (
    CUSTOMER_FAULT_REASONS.includes(reason) &&
    returnShippingFee(order) > 0 &&
    paid - alreadyRefunded - (order.shippingFee ?? 0) <
      (order.itemInfo.shippingInfo?.returnFee ?? 0)
  );
}
