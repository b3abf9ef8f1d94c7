import { UserStore } from '../UserStore';

type Bound = number | string | null;
type RemoteAreas =
  readonly { startPostNumber?: Bound; endPostNumber?: Bound; shippingFee?: Bound }[] | null;

const whole = (text?: Bound) => Number.parseInt(String(text), 10);

/** What a parcel to a remote area costs more, in won. */
export function getShippingFee(postcode?: string, ruralAreaShippingFeeInfo?: RemoteAreas): number {
  if (!postcode) return 0;
  const area = ruralAreaShippingFeeInfo?.find(
    ({ startPostNumber, endPostNumber }) =>
      whole(startPostNumber) <= whole(postcode) && whole(postcode) <= whole(endPostNumber),
  );
  return area ? whole(area.shippingFee) : 0;
}

/** The same at the address to which checkout sends. For observers. */
export const ownShippingFee = (areas?: RemoteAreas) =>
  getShippingFee(UserStore.userInfo.defaultAddressInfo?.postcode, areas);
