/*
 * Defines the data of an address form and how it is saved: a local check comes first, and only a
 * form that passes it reaches the backend.
 */
import type { AddressInfo } from '../../net/records/UserInfo';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';

export interface AddressForm extends Omit<AddressInfo, 'addressId'> {
  /** Whether the building's entrance has an access code. */
  hasCode: boolean;
  /** How the user enters the postcode. `undefined`: not decided yet. */
  entry?: 'search' | 'manual';
}

export const emptyAddressForm: AddressForm = {
  recipient: '',
  recipientPhoneNumber: '',
  postcode: '',
  postcodeAddress: '',
  detailAddress: '',
  hasCode: false,
  frontDoorPassword: '',
  receivingMethod: 'door',
  detailForReceivingMethod: '',
};

function getAddressError(form: AddressForm): string | undefined {
  // Takes the first run of digits. '12345' gives a length of 5 and passes below; a text without
  // digits gives '' and is refused.
  const [digits = ''] = form.postcode.match(/\d+/) ?? [];
  if (!form.recipient) return '받는 사람을 입력해주세요.';
  if (!form.postcode || !form.postcodeAddress) return '주소를 입력해주세요.';
  if (!form.detailAddress) return '상세 주소를 입력해주세요.';
  if (digits.length < 1 || digits.length > 6) return '우편번호를 확인해주세요.';
  if (form.hasCode && !form.frontDoorPassword) return '공동현관 비밀번호를 기입해주세요.';
  if (form.receivingMethod === 'etc' && !form.detailForReceivingMethod)
    return '배송 수령 방식을 기입해주세요.';
  return undefined;
}

/** Returns whether the backend has confirmed that the address is saved. Otherwise, shows an alert. */
export async function saveAddress(form: AddressForm): Promise<boolean> {
  const problem = getAddressError(form);
  if (problem) {
    alert('', problem);
    return false;
  }
  // `hasCode` and `entry` serve only the form and aren't sent. The code itself must therefore be
  // empty if there is none.
  const response = await UserStore.registerAddress(
    form.recipient,
    form.postcode,
    form.postcodeAddress,
    form.detailAddress,
    form.recipientPhoneNumber,
    form.frontDoorPassword,
    form.receivingMethod,
    form.detailForReceivingMethod,
  );
  if (response.status === 200) return true;
  // A status other than 200 is an answer, so the save counts as failed. Without a status, the
  // outcome is open: the address may have been saved all the same.
  if (response.status) alert('', '배송지를 저장하지 못했어요. 잠시 후 다시 시도해주세요.');
  else showOutcomeUnknown('배송지가 저장되었는지');
  return false;
}
