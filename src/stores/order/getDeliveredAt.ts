import type { Order } from '../../net/records/Order';

/** The return period begins then. */
export const getCourierDeliveredAt = ({ shippingInfo }: Order): string | undefined =>
  shippingInfo?.trackingDetail?.find(({ level }) => level === 6)?.timeString;

/** Falls back to the time from the postal service. */
export const getDeliveredAt = (order: Order): string | undefined =>
  getCourierDeliveredAt(order) ?? order.shippingInfo?.postalShippingArrivedAt;
