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
