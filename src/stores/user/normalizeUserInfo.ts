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
/** Fills missing fields with '', because screens would show them as "undefined". */
const withAllFields = (address: AddressInfo): AddressInfo => ({ ...emptyAddress, ...address });

/** Returns the first remaining address if the default address was deleted. */
function resolveDefaultAddress({ defaultAddressInfo }: UserInfo, addresses?: AddressInfo[]) {
  if (!defaultAddressInfo?.addressId) return defaultAddressInfo;
  const address = withAllFields(defaultAddressInfo as AddressInfo);
  return !addresses || findAddress(addresses, address) ? address : (addresses[0] ?? {});
}

/** Returns `undefined` if the default card was deleted, so that checkout can select another card. */
const resolveDefaultCard = (
  { representativeCardInfo: defaultCard }: UserInfo,
  cards?: CardInfo[],
) =>
  !cards || cards.some(({ paymentMethodId }) => paymentMethodId === defaultCard?.paymentMethodId)
    ? defaultCard
    : undefined;

/** Drops invalid entries, for example a `null` card, which could crash the checkout. */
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
    // Removes the phone book. Hosted pages receive this record, but may see the contacts only with the user's consent.
    contacts: undefined,
  };
}
