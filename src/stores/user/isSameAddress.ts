import type { AddressInfo } from '../../net/records/UserInfo';

const comparedFields = ['recipient', 'postcode', 'postcodeAddress', 'detailAddress'] as const;

export const isSameAddress = (a: Partial<AddressInfo>, b: Partial<AddressInfo>) =>
  comparedFields.every((field) => a[field] === b[field]);
