import type { AddressInfo } from '../../net/records/UserInfo';
import { isSameAddress } from './isSameAddress';

/** Finds an address by its id or its content. An address that was entered again has a new id. */
export const findAddress = <Address extends Partial<AddressInfo>>(
  addresses: readonly Address[],
  target: Partial<AddressInfo> = {},
): Address | undefined =>
  addresses.find(({ addressId }) => addressId === target.addressId) ??
  addresses.find((each) => target.postcodeAddress && isSameAddress(each, target));
