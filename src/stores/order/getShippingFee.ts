type Bound = number | string | null;
export type RemoteAreas =
  readonly { startPostNumber?: Bound; endPostNumber?: Bound; shippingFee?: Bound }[] | null;

const whole = (text?: Bound) => Number.parseInt(String(text), 10);

/** What a parcel to a remote area costs more, in won. */
export function getShippingFee(postcode?: string, ruralAreaShippingFeeInfo?: RemoteAreas): number {
  if (!postcode) return 0;
  const area = ruralAreaShippingFeeInfo?.find(
    ({ startPostNumber, endPostNumber }) =>
      whole(startPostNumber) <= whole(postcode) && whole(postcode) <= whole(endPostNumber),
  );
  return whole(area?.shippingFee) || 0;
}
