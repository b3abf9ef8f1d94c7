import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, retryOnce, sendIdempotent } from '../../net/idempotencyKeys';
import type { AddressInfo } from '../../net/records/UserInfo';
import { isSuccess } from '../../net/unwrap';
import { announce } from '../../platform/announce';
import { ifSameSession } from '../sync/ifSameSession';
import { isSameAddress } from './isSameAddress';
import { refetchUserInfo } from './loadUserInfo';
import { createOptimisticSaver } from './saveOptimistically';
import { showToast } from './toast';
import { changeUserInfo, mergeUserInfo, userInfoOverrides } from './userRecord';
import { userState } from './userState';

function setSavedAddress(address: AddressInfo | Record<string, never>, request?: Promise<unknown>) {
  const previousAddress = userState.userDefaultOrderAddressInfo;
  userInfoOverrides.record(
    { defaultAddressInfo: previousAddress },
    { defaultAddressInfo: address },
    request,
  );
  userState.setUserDefaultOrderAddressInfo(address);
}

const saveAddressOptimistically = createOptimisticSaver(
  () => userState.userDefaultOrderAddressInfo,
  userState.setUserDefaultOrderAddressInfo,
);

/**
 * The new address is the default one. It takes the place of an address that leads to the same door. One that the backend
 * didn't take is not kept either: nobody could order to it.
 */
export async function registerAddress(
  recipient: string,
  postcode: string,
  postcodeAddress: string,
  detailAddress: string,
  recipientPhoneNumber: string,
  frontDoorPassword: string,
  receivingMethod: string,
  detailForReceivingMethod: string,
) {
  const addressFields = {
    recipient,
    postcode,
    postcodeAddress,
    detailAddress,
    recipientPhoneNumber,
    frontDoorPassword,
    receivingMethod,
    detailForReceivingMethod,
  };
  let address: AddressInfo = { ...addressFields, addressId: '' };
  const register = (_addressFields: typeof addressFields, id: IdempotencyKey) => {
    address = { ...addressFields, addressId: id.value };
    return retryOnce(() => BackendApis.registerUserAddress(address, id));
  };
  const response = await ifSameSession(sendIdempotent(register, addressFields));
  if (response?.status === 200) {
    const otherAddresses = (userState.userInfo.addressesInfo ?? []).filter(
      (each) => !isSameAddress(each, address),
    );
    changeUserInfo({ addressesInfo: [...otherAddresses, address], defaultAddressInfo: address });
    if (isSameAddress(userState.userDefaultOrderAddressInfo, address)) setSavedAddress(address);
  }
  return { ...response, addressId: address.addressId };
}

/** The first of the others follows a default address. One that the backend keeps comes back. */
export async function deleteUserAddress(addressId: string) {
  const { _id, addressesInfo = [], defaultAddressInfo } = userState.userInfo;
  const otherAddresses = addressesInfo.filter((address) => address.addressId !== addressId);
  const replaceIfDeleted = (address: typeof defaultAddressInfo = {}) =>
    address.addressId === addressId ? (otherAddresses[0] ?? {}) : address;
  const request = BackendApis.deleteUserAddress(addressId);
  changeUserInfo(
    { addressesInfo: otherAddresses, defaultAddressInfo: replaceIfDeleted(defaultAddressInfo) },
    request,
  );
  // Checkout puts this one back into place: no parcel goes to an address that the user has deleted.
  setSavedAddress(replaceIfDeleted(userState.userDefaultOrderAddressInfo), request);
  const announceDeleted = () => announce('배송지를 삭제했어요.');
  if (isSuccess(await request)) return announceDeleted();

  // Without an answer it may be gone all the same. The user's record says.
  const isDeletedAddress = (address: AddressInfo) => address.addressId === addressId;
  const status = await refetchUserInfo();
  const {
    _id: userId,
    addressesInfo: remaining = [],
    defaultAddressInfo: defaultAddress,
  } = userState.userInfo;
  const deleted = addressesInfo.find(isDeletedAddress);
  if (!deleted || userId !== _id) return;
  if (status === 200 && !remaining.some(isDeletedAddress)) return announceDeleted();
  mergeUserInfo({
    addressesInfo: remaining.some(isDeletedAddress) ? remaining : [...remaining, deleted],
    defaultAddressInfo: defaultAddress?.addressId ? defaultAddress : deleted,
  });
  showToast('배송지를 삭제하지 못했어요.', 4000);
}

/** Only on this device, until the user confirms the choice. */
export const setUserDefaultAddressInfo = (
  defaultAddressInfo: AddressInfo | Record<string, never>,
) => changeUserInfo({ defaultAddressInfo });

/** An address that was chosen for one order, or never confirmed, gets no other parcel. */
export function restoreSavedAddress() {
  const saved = userState.userDefaultOrderAddressInfo;
  // Whoever has just added a first address has saved none yet.
  if (saved.addressId) setUserDefaultAddressInfo(saved);
}

export async function uploadUserDefaultAddressInfo() {
  const address = userState.userInfo.defaultAddressInfo ?? {};
  const saveChoice = () => {
    const request = BackendApis.registerUserDefaultAddress(address);
    setSavedAddress(address, request);
    return request;
  };
  const isAccepted = await saveAddressOptimistically(saveChoice);
  // This order goes there all the same; the next one goes to the old address.
  if (!isAccepted) showToast('기본 배송지를 저장하지 못했어요.', 4000);
}
