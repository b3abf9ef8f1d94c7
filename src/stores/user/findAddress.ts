import type { AddressInfo } from '../../net/records/UserInfo';
import { isSameAddress } from './isSameAddress';

/** An address that was typed again has another id. */
export const findAddress = <Address extends Partial<AddressInfo>>(
  addresses: readonly Address[],
  target: Partial<AddressInfo> = {},
): Address | undefined =>
  addresses.find(({ addressId }) => addressId === target.addressId) ??
  addresses.find((each) => target.postcodeAddress && isSameAddress(each, target));
