import { onlyRecords, onlyTexts } from '../../net/onlyRecords';
import type { AddressInfo, CardInfo, UserInfo } from '../../net/records/UserInfo';
import { findAddress } from './findAddress';

const emptyAddress: AddressInfo = {
  addressId: '',
  recipient: '',
  postcode: '',
  postcodeAddress: '',
  detailAddress: '',
  recipientPhoneNumber: '',
  frontDoorPassword: '',
  receivingMethod: '',
  detailForReceivingMethod: '',
};
/** Fills missing fields with '', because screens join the fields into one text, which must not contain "undefined". */
const withAllFields = (address: AddressInfo): AddressInfo => ({ ...emptyAddress, ...address });

/** Returns the default address. If it was deleted, returns the first remaining one, as `deleteUserAddress` does. */
function resolveDefaultAddress({ defaultAddressInfo }: UserInfo, addresses?: AddressInfo[]) {
  if (!defaultAddressInfo?.addressId) return defaultAddressInfo;
  const address = withAllFields(defaultAddressInfo as AddressInfo);
  return !addresses || findAddress(addresses, address) ? address : (addresses[0] ?? {});
}

/**
 * Returns the default card, or `undefined` if it was deleted. Never returns another card, because the user hasn't
 * selected it for payments.
 */
const resolveDefaultCard = (
  { representativeCardInfo: defaultCard }: UserInfo,
  cards?: CardInfo[],
) =>
  !cards || cards.some(({ paymentMethodId }) => paymentMethodId === defaultCard?.paymentMethodId)
    ? defaultCard
    : undefined;

/**
 * Removes invalid entries from the lists of a record, and replaces defaults that were deleted. For example, an empty card
 * would keep the user from checking out.
 */
export function normalizeUserInfo(record: UserInfo): UserInfo {
  const addressesInfo = onlyRecords(record.addressesInfo, 'addressId')?.map(withAllFields);
  const cardsInfo = onlyRecords(record.cardsInfo, 'paymentMethodId');
  return {
    ...record,
    addressesInfo,
    defaultAddressInfo: resolveDefaultAddress(record, addressesInfo),
    cardsInfo,
    representativeCardInfo: resolveDefaultCard(record, cardsInfo),
    followingSellerIds: onlyTexts(record.followingSellerIds) ?? [],
    alarmingSellerIds: onlyTexts(record.alarmingSellerIds) ?? [],
    blockedReviewIds: onlyTexts(record.blockedReviewIds) ?? [],
    // Removed, because hosted pages get the whole record, but the phone book only with the user's consent.
    contacts: undefined,
  };
}
