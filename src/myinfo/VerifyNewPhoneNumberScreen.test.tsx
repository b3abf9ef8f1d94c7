import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import * as dialogs from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { OrderStore } from '../stores/OrderStore';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { VerifyNewPhoneNumberScreen } from './VerifyNewPhoneNumberScreen';

test('lets the user retry a failed change of the phone number', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  jest
    .spyOn(BackendApis, 'requestVerificationNumber')
    .mockResolvedValue({ existingUser: false } as never);
  const attemptLogin = jest
    .spyOn(BackendApis, 'attemptLogin')
    .mockResolvedValue({ status: 200 } as never);
  const updateUserPhoneNumber = jest.spyOn(BackendApis, 'updateUserPhoneNumber');
  const loadUserInfo = jest.spyOn(UserStore, 'loadUserInfo').mockResolvedValue(undefined as never);
  jest.spyOn(OrderStore, 'loadUserOrdersList').mockResolvedValue(undefined as never);
  jest.spyOn(OrderStore, 'loadUserOrderData').mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({ _id: 'me', phoneNumber: '01011112222' });
  await openScreen({ Home: null, VerifyNewPhoneNumberScreen }, 'VerifyNewPhoneNumberScreen');
  const type = (label: string, text: string) =>
    act(async () => fireEvent.changeText(screen.getByLabelText(label), text));

  await type('새 휴대폰 번호', '01011112222');
  await press('인증번호 받기');
  expect(alert.mock.lastCall?.[1]).toMatch(/현재 휴대폰 번호가 같습니다/);
  await type('새 휴대폰 번호', '01033334444');
  await press('인증번호 받기');
  await type('인증 번호', '1234');
  // The response contains a token, so the service hasn't checked the code.
  attemptLogin.mockResolvedValueOnce({ status: 200, data: { token: 'session' } } as never);
  await press(/^인증하기/);
  expect(alert.mock.lastCall?.[1]).toBe('잠시 후 다시 시도해주세요.');
  await press(/^인증하기/);
  expect(attemptLogin.mock.lastCall).toEqual(['me', '01033334444', '1234']);

  const lastToast = () => ToastStore.toasts.at(-1)?.content;
  updateUserPhoneNumber.mockResolvedValueOnce(undefined);
  await press('번호 업데이트하기');
  expect(lastToast()).toMatch(/번호가 변경되었는지 확인하지 못했어요/);
  const rejection = { success: false, message: '이미 쓰는 번호예요.' };
  updateUserPhoneNumber.mockResolvedValueOnce({ status: 200, data: rejection } as never);
  await press('번호 업데이트하기');
  expect(lastToast()).toBe('이미 쓰는 번호예요.');
  await press(/^인증하기/);
  updateUserPhoneNumber.mockResolvedValueOnce({ status: 200, data: { success: true } } as never);
  await press('번호 업데이트하기');
  await waitFor(() => expect(getScreenNames()).toEqual(['Home']));
  expect(UserStore.userInfo.phoneNumber).toBe('01033334444');
  expect(loadUserInfo).toHaveBeenCalledWith(true);
  for (const [...sent] of updateUserPhoneNumber.mock.calls)
    expect(sent.slice(0, 3)).toEqual(['01011112222', '01033334444', '1234']);
});
