import { UserStore } from '../UserStore';
import { getShippingFee, type RemoteAreaFees } from './getShippingFee';

const getPostcode = () => UserStore.userInfo.defaultAddressInfo?.postcode;

/** For the selected delivery address, in won. Use it in an `observer`. */
export const getUserRemoteAreaFee = (areas?: RemoteAreaFees) =>
  getShippingFee(getPostcode(), areas);

/** Returns whether the user may live in a remote area, because there is no address yet. Use it in an `observer`. */
export const canRemoteAreaFeeApply = (areas?: RemoteAreaFees) =>
  Boolean(areas?.length) && !getPostcode();
