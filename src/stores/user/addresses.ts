import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, retryOnce, sendIdempotent } from '../../net/pendingOperations';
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
  const former = userState.userDefaultOrderAddressInfo;
  userInfoOverrides.record(
    { defaultAddressInfo: former },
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
  const typed = {
    recipient,
    postcode,
    postcodeAddress,
    detailAddress,
    recipientPhoneNumber,
    frontDoorPassword,
    receivingMethod,
    detailForReceivingMethod,
  };
  let address: AddressInfo = { ...typed, addressId: '' };
  const register = (_typed: typeof typed, id: IdempotencyKey) => {
    address = { ...typed, addressId: id.value };
    return retryOnce(() => BackendApis.registerUserAddress(address, id));
  };
  const answer = await ifSameSession(sendIdempotent(register, typed));
  if (answer?.status === 200) {
    const others = (userState.userInfo.addressesInfo ?? []).filter(
      (other) => !isSameAddress(other, address),
    );
    changeUserInfo({ addressesInfo: [...others, address], defaultAddressInfo: address });
    if (isSameAddress(userState.userDefaultOrderAddressInfo, address)) setSavedAddress(address);
  }
  return { ...answer, addressId: address.addressId };
}

/** The first of the others follows a default address. One that the backend keeps comes back. */
export async function deleteUserAddress(addressId: string) {
  const { _id, addressesInfo = [], defaultAddressInfo } = userState.userInfo;
  const others = addressesInfo.filter((address) => address.addressId !== addressId);
  const orNext = (address: typeof defaultAddressInfo = {}) =>
    address.addressId === addressId ? (others[0] ?? {}) : address;
  const request = BackendApis.deleteUserAddress(addressId);
  changeUserInfo(
    { addressesInfo: others, defaultAddressInfo: orNext(defaultAddressInfo) },
    request,
  );
  // Checkout puts this one back into place: no parcel goes to an address that the user has deleted.
  setSavedAddress(orNext(userState.userDefaultOrderAddressInfo), request);
  const announceDeleted = () => announce('배송지를 삭제했어요.');
  if (isSuccess(await request)) return announceDeleted();

  // Without an answer it may be gone all the same. The user's record says.
  const isThis = (address: AddressInfo) => address.addressId === addressId;
  const status = await refetchUserInfo();
  const { _id: userId, addressesInfo: left = [], defaultAddressInfo: chosen } = userState.userInfo;
  const deleted = addressesInfo.find(isThis);
  if (!deleted || userId !== _id) return;
  if (status === 200 && !left.some(isThis)) return announceDeleted();
  mergeUserInfo({
    addressesInfo: left.some(isThis) ? left : [...left, deleted],
    defaultAddressInfo: chosen?.addressId ? chosen : deleted,
  });
  showToast('배송지를 삭제하지 못했어요.', 4000);
}

/** Only on this device, until the user confirms the choice. */
export const setUserDefaultAddressInfo = (
  defaultAddressInfo: AddressInfo | Record<string, never>,
) => changeUserInfo({ defaultAddressInfo });

/** An address that was chosen for one order, or never confirmed, gets no other parcel. */
export function restoreUserAddress() {
  const saved = userState.userDefaultOrderAddressInfo;
  // Whoever has just added a first address has saved none yet.
  if (saved.addressId) setUserDefaultAddressInfo(saved);
}

export async function uploadUserDefaultAddressInfo() {
  const address = userState.userInfo.defaultAddressInfo ?? {};
  const choose = () => {
    const request = BackendApis.registerUserDefaultAddress(address);
    setSavedAddress(address, request);
    return request;
  };
  const isTaken = await saveAddressOptimistically(choose);
  // This order goes there all the same; the next one goes to the old address.
  if (!isTaken) showToast('기본 배송지를 저장하지 못했어요.', 4000);
}
