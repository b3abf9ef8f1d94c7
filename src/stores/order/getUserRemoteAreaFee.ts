import { UserStore } from '../UserStore';
import { getShippingFee, type RemoteAreaFees } from './getShippingFee';

/** For the selected delivery address, in won. Use it in an `observer`. */
export const getUserRemoteAreaFee = (areas?: RemoteAreaFees) =>
  getShippingFee(UserStore.userInfo.defaultAddressInfo?.postcode, areas);
