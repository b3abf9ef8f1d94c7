import type { Order } from '../../net/records/Order';

/** Returns when the courier delivered the parcel. The return period begins then. */
export const getHandedOverAt = ({ shippingInfo }: Order): string | undefined =>
  shippingInfo?.trackingDetail?.find(({ level }) => level === 6)?.timeString;

/** Falls back to the time from the postal service. */
export const getDeliveredAt = (order: Order): string | undefined =>
  getHandedOverAt(order) ?? order.shippingInfo?.postalShippingArrivedAt;
