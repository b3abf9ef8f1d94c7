import { UserStore } from '../UserStore';
import { getShippingFee, type RemoteAreas } from './getShippingFee';

/** What a parcel costs more at the address to which checkout sends. For observers. */
export const getUserShippingFee = (areas?: RemoteAreas) =>
  getShippingFee(UserStore.userInfo.defaultAddressInfo?.postcode, areas);
