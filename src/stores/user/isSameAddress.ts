import type { AddressInfo } from '../../net/records/UserInfo';

const place = ['recipient', 'postcode', 'postcodeAddress', 'detailAddress'] as const;

/** Whether both lead to the same person at the same door. */
export const isSameAddress = (one: Partial<AddressInfo>, other: Partial<AddressInfo>) =>
  place.every((field) => one[field] === other[field]);
