import { UserStore } from '../UserStore';
import { getShippingFee, type RemoteAreaFees } from './getShippingFee';

/** What a parcel costs more at the address to which checkout sends. For observers. */
export const getUserRemoteAreaFee = (areas?: RemoteAreaFees) =>
  getShippingFee(UserStore.userInfo.defaultAddressInfo?.postcode, areas);
