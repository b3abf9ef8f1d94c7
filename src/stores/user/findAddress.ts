import type { AddressInfo } from '../../net/records/UserInfo';
import { isSameAddress } from './isSameAddress';

/** Compares ids first, and then the content, because an address that was entered again has a new id. */
export const findAddress = <Address extends Partial<AddressInfo>>(
  addresses: readonly Address[],
  target: Partial<AddressInfo> = {},
): Address | undefined =>
  addresses.find(({ addressId }) => addressId === target.addressId) ??
  addresses.find((each) => target.postcodeAddress && isSameAddress(each, target));
