import type { Order } from '../../net/records/Order';

/** When the courier handed the parcel over. From then on the buyer's time to give it back runs. */
export const getHandedOverAt = ({ shippingInfo }: Order): string | undefined =>
  shippingInfo?.trackingDetail?.find(({ level }) => level === 6)?.timeString;

/** When the parcel arrived, by the date of the post if no courier tells. */
export const getDeliveredAt = (order: Order): string | undefined =>
  getHandedOverAt(order) ?? order.shippingInfo?.postalShippingArrivedAt;
