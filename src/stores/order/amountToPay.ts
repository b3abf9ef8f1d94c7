import type { Order } from '../../net/records/Order';

/** What the buyer pays for these entries, in won, as it stands in them. */
export const amountToPay = (entries: readonly Order[]): number =>
  entries.reduce(
    (sum, { originalPrice = 0, quantity = 0, totalPrice = 0, ...entry }) =>
      sum +
      (originalPrice * quantity || totalPrice) +
      (entry.shippingFee ?? 0) -
      (entry.initialLinkShareDiscountAmount ?? 0),
    0,
  );

/** What the buyer has paid for these orders, in won: KakaoPay may have taken something off by itself. */
export const amountPaid = (orders: readonly Order[]): number =>
  orders.reduce(
    (sum, { externalPaymentInfo }) => sum - (externalPaymentInfo?.discount ?? 0),
    amountToPay(orders),
  );
