import type { Order } from '../../net/records/Order';

/** What the buyer pays for these entries, in won, as it stands in them. */
export const getAmountToPay = (orders: readonly Order[]): number =>
  orders.reduce(
    (sum, { originalPrice = 0, quantity = 0, totalPrice = 0, ...cartItem }) =>
      sum +
      (originalPrice * quantity || totalPrice) +
      (cartItem.shippingFee ?? 0) -
      (cartItem.initialLinkShareDiscountAmount ?? 0),
    0,
  );

/** What the buyer has paid for these orders, in won: KakaoPay may have taken something off by itself. */
export const getAmountPaid = (orders: readonly Order[]): number =>
  orders.reduce(
    (sum, { externalPaymentInfo }) => sum - (externalPaymentInfo?.discount ?? 0),
    getAmountToPay(orders),
  );
