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
/** Screens write an address as one text. What it lacks must not read as "undefined" there. */
const withAllFields = (address: AddressInfo): AddressInfo => ({ ...emptyAddress, ...address });

/** The service may take a deleted address out of the list alone. The first of the others follows, as at the deletion. */
function resolveDefaultAddress({ defaultAddressInfo }: UserInfo, addresses?: AddressInfo[]) {
  if (!defaultAddressInfo?.addressId) return defaultAddressInfo;
  const address = withAllFields(defaultAddressInfo as AddressInfo);
  return !addresses || findAddress(addresses, address) ? address : (addresses[0] ?? {});
}

/** The same for a deleted card. Nobody pays with another one that they haven't chosen. */
const resolveDefaultCard = (
  { representativeCardInfo: defaultCard }: UserInfo,
  cards?: CardInfo[],
) =>
  !cards || cards.some(({ paymentMethodId }) => paymentMethodId === defaultCard?.paymentMethodId)
    ? defaultCard
    : undefined;

/** Whatever came in the place of a list: a card without anything in it would keep the buyer from checkout. */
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
    // Pages get the whole record, and the phone book only if the user agrees.
    contacts: undefined,
  };
}
