import type { Order } from '../../net/records/Order';

export const getAmountToPay = (orders: readonly Order[]): number =>
  orders.reduce(
    (sum, { originalPrice = 0, quantity = 0, totalPrice = 0, ...cartItem }) =>
      sum +
      (originalPrice * quantity || totalPrice) +
      (cartItem.shippingFee ?? 0) -
      (cartItem.initialLinkShareDiscountAmount ?? 0),
    0,
  );

/** Subtracts the discount that KakaoPay gave on its own page. */
export const getAmountPaid = (orders: readonly Order[]): number =>
  orders.reduce(
    (sum, { externalPaymentInfo }) => sum - (externalPaymentInfo?.discount ?? 0),
    getAmountToPay(orders),
  );
