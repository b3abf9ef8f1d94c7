import type { ShippingInfo } from '../../net/records/Order';

const whole = (text: number | string) => Number.parseInt(String(text), 10);

/** What a parcel to a remote area costs more, in won. */
export function getShippingFee(
  postcode?: string,
  ruralAreaShippingFeeInfo?: ShippingInfo['ruralAreaShippingFeeInfo'],
): number {
  if (!postcode) return 0;
  const area = ruralAreaShippingFeeInfo?.find(
    ({ startPostNumber, endPostNumber }) =>
      whole(startPostNumber) <= whole(postcode) && whole(postcode) <= whole(endPostNumber),
  );
  return area ? whole(area.shippingFee) : 0;
}
