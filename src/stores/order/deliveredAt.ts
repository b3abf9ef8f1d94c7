import type { Order } from '../../net/records/Order';

/** When the courier handed the parcel over. */
export const deliveredAt = ({ shippingInfo }: Order): string | undefined =>
  shippingInfo?.trackingDetail?.find(({ level }) => level === 6)?.timeString ??
  shippingInfo?.postalShippingArrivedAt;
