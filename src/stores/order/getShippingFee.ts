type Bound = number | string | null;
export type RemoteAreaFees =
  readonly { startPostNumber?: Bound; endPostNumber?: Bound; shippingFee?: Bound }[] | null;

const toInteger = (text?: Bound) => Number.parseInt(String(text), 10);

/** Despite the name, returns only the surcharge for remote areas, in won. */
export function getShippingFee(
  postcode?: string,
  ruralAreaShippingFeeInfo?: RemoteAreaFees,
): number {
  if (!postcode) return 0;
  const area = ruralAreaShippingFeeInfo?.find(
    ({ startPostNumber, endPostNumber }) =>
      toInteger(startPostNumber) <= toInteger(postcode) &&
      toInteger(postcode) <= toInteger(endPostNumber),
  );
  return toInteger(area?.shippingFee) || 0;
}
