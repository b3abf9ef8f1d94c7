import type { Order } from '../../net/records/Order';
import { amountToPay } from './amountToPay';

/** The buyer's own reasons; for any other one the seller bears the way back. */
const ownReasons = ['단순 변심', '다른 상품 재주문 예정', 'Changed my mind'];

const leftTheSeller = [
  'shipping',
  'canceling-shipping',
  'canceled-shipping',
  'arrived',
  'reviewed',
  'refunding',
  'refunded',
];

/** What comes back of an order, in won: all that was paid, less the way there and back for a parcel that has left. */
export function refundOf(
  order: Order,
  reason = order.cancelInfo?.cancelReason ?? order.refundInfo?.refundReason,
) {
  const paid = amountToPay([order]);
  const { shippingInfo } = order.itemInfo;
  const isOwnReason = !reason || ownReasons.includes(reason);
  const fee =
    isOwnReason && leftTheSeller.includes(order.status ?? '')
      ? Math.min((shippingInfo?.returnFee ?? 0) + (order.shippingFee ?? 0), paid)
      : 0;
  return { paid, fee, refund: paid - fee };
}
