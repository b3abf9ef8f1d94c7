import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, retryOnce, sendIdempotent } from '../../net/idempotencyKeys';
import type { AddressInfo } from '../../net/records/UserInfo';
import { isSuccess } from '../../net/unwrap';
import { announce } from '../../platform/announce';
import { ifSameSession } from '../sync/ifSameSession';
import { discardChoice, sendChoice } from '../sync/sendChoice';
import { isSameAddress } from './isSameAddress';
import { refetchUserInfo } from './loadUserInfo';
import { createOptimisticSaver } from './saveOptimistically';
import { showToast } from './toast';
import { changeUserInfo, mergeUserInfo, userInfoOverrides } from './userRecord';
import { userState } from './userState';

const choiceSubject = 'defaultAddress';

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

/** Selects the address only after success, because orders to an unknown address would fail. */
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

/** If the deletion fails, the address is shown again. */
export async function deleteUserAddress(addressId: string) {
  const { _id: userId, addressesInfo = [], defaultAddressInfo } = userState.userInfo;
  const isDeletedAddress = (address: Partial<AddressInfo>) => address.addressId === addressId;
  const otherAddresses = addressesInfo.filter((address) => !isDeletedAddress(address));
  const replaceIfDeleted = (address: typeof defaultAddressInfo = {}) =>
    isDeletedAddress(address) ? (otherAddresses[0] ?? {}) : address;
  // Not `retryOnce`, because the retry must not be sent in the next user's session.
  const request = sendChoice(`address ${addressId}`, () =>
    BackendApis.deleteUserAddress(addressId),
  );
  changeUserInfo(
    { addressesInfo: otherAddresses, defaultAddressInfo: replaceIfDeleted(defaultAddressInfo) },
    request,
  );
  if (isDeletedAddress(userState.userDefaultOrderAddressInfo)) discardChoice(choiceSubject);
  // Each checkout starts with the saved address, so the deleted address must not stay saved.
  setSavedAddress(replaceIfDeleted(userState.userDefaultOrderAddressInfo), request);

  if (!isSuccess(await request)) {
    // If the response was lost, the reloaded user record shows whether the address was deleted.
    const status = await refetchUserInfo();
    const { userInfo } = userState;
    const deleted = addressesInfo.find(isDeletedAddress);
    if (!deleted || userInfo._id !== userId) return;
    const currentAddresses = userInfo.addressesInfo ?? [];
    const isShown = currentAddresses.some(isDeletedAddress);
    if (status !== 200 || isShown) {
      const defaultAddress = userInfo.defaultAddressInfo;
      mergeUserInfo({
        addressesInfo: isShown ? currentAddresses : [...currentAddresses, deleted],
        defaultAddressInfo: defaultAddress?.addressId ? defaultAddress : deleted,
      });
      return showToast('배송지를 삭제하지 못했어요.', 4000);
    }
  }
  announce('배송지를 삭제했어요.');
}

/** Selects an address on this device only. */
export const setUserDefaultAddressInfo = (
  defaultAddressInfo: AddressInfo | Record<string, never>,
) => changeUserInfo({ defaultAddressInfo });

/** Selects the saved address again, in case the user chose another address for a single order. */
export function reselectSavedAddress() {
  const saved = userState.userDefaultOrderAddressInfo;
  // If there is no saved address, the current address stays selected.
  if (saved.addressId) setUserDefaultAddressInfo(saved);
}

export async function uploadUserDefaultAddressInfo() {
  const address = userState.userInfo.defaultAddressInfo ?? {};
  const saveChoice = () => {
    const request = sendChoice(choiceSubject, () =>
      BackendApis.registerUserDefaultAddress(address),
    );
    setSavedAddress(address, request);
    return request;
  };
  if ((await saveAddressOptimistically(saveChoice)) !== false) return;
  // The address still applies to the current order, unless another device has deleted the address.
  showToast('기본 배송지를 저장하지 못했어요.', 4000);
  refetchUserInfo();
}
