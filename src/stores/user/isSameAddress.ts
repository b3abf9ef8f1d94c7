import type { AddressInfo } from '../../net/records/UserInfo';

const comparedFields = ['recipient', 'postcode', 'postcodeAddress', 'detailAddress'] as const;

/** Whether both lead to the same person at the same door. */
export const isSameAddress = (a: Partial<AddressInfo>, b: Partial<AddressInfo>) =>
  comparedFields.every((field) => a[field] === b[field]);
