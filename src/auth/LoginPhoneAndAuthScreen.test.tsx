/*
 * Plays the phone sign-in on the rendered screen, with the code request and the login request
 * mocked. The tests cover a response that comes too late, the handover of a new user to the
 * sign-up form, the two countdowns, and a second attempt at the birth date. `existingUser` in the
 * mocked code response decides whether a verified code leads to the form or to the birth date.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { answerDialog, press } from '../platform/pressInTest';
import { LoginPhoneAndAuthScreen } from './LoginPhoneAndAuthScreen';

const requestVerificationNumber = jest.spyOn(BackendApis, 'requestVerificationNumber');
const attemptLogin = jest.spyOn(BackendApis, 'attemptLogin');
// One test switches to fake timers. Restoring them here works even if that test fails halfway, so
// the following tests aren't affected.
afterEach(() => jest.useRealTimers());
const newUserResponse = { existingUser: false, limited: false };

const open = (params: object = {}) =>
  openScreen(
    { Home: null, LoginPhoneAndAuthScreen, LoginDetailInfoInputScreen: null },
    'LoginPhoneAndAuthScreen',
    params,
  );
const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text);

test('ignores the response to a code request if the user has changed the number', async () => {
  // Keeps the `resolve` function of the pending request, so that the test decides when the
  // response arrives. The empty function is just a start value.
  let respond = (_response: typeof newUserResponse) => {};
  requestVerificationNumber.mockReturnValue(new Promise((resolve) => (respond = resolve)));
  await open();
  type('휴대폰 번호', '01098765432');
  fireEvent.press(screen.getByText('인증번호 받기'));
  // Changes the last digit while the request is pending, so the response below belongs to a number
  // that is no longer in the field.
  type('휴대폰 번호', '01098765431');
  await act(async () => respond(newUserResponse));
  expect(screen.queryByLabelText('인증 번호')).toBeNull();
  // `getByText` throws if the text is missing, so this line is a check too: the user can request a
  // code for the new number.
  screen.getByText('인증번호 받기');
});

test('passes the verified number and the link params of a new user to the sign-up form', async () => {
  requestVerificationNumber.mockResolvedValue(newUserResponse);
  // Status 200 without a token means that the code is right. `as never` allows a response without
  // the other fields.
  attemptLogin.mockResolvedValue({ status: 200 } as never);
  const link = { origin: 'Shorts', dynamicLinkParams: { shareType: 'itemShare' } };
  await open({ userName: '새 회원', ...link });
  type('휴대폰 번호', '01098765432');
  await press('인증번호 받기');
  // Three digits are refused on the device, which is why no login request may follow.
  type('인증 번호', '123');
  await press(/^인증하기/);
  expect(attemptLogin).not.toHaveBeenCalled();
  type('인증 번호', '1234');
  await press(/^인증하기/);
  // Leaves out the user ID. The exact comparison also shows that no birth date was passed, because
  // that would be one more element.
  expect(attemptLogin.mock.lastCall!.slice(1)).toEqual(['01098765432', '1234']);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'LoginDetailInfoInputScreen',
    params: { userName: '새 회원', phoneNumber: '01098765432', ...link },
  });
});

test('a code expires after three minutes, and another code can be requested after 30 seconds', async () => {
  requestVerificationNumber.mockResolvedValue(newUserResponse);
  await open();
  // Installed after the screen has opened but before the code is requested, so both countdowns run
  // on the fake clock.
  jest.useFakeTimers();
  const advanceSeconds = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
  type('휴대폰 번호', '010-9876-5432');
  await press('인증번호 받기');
  // The number was typed with hyphens, but the request must contain digits only.
  expect(requestVerificationNumber.mock.lastCall![0]).toBe('01098765432');
  screen.getByText('전송됨 0:30');
  screen.getByText('인증하기 (3:00 남음)');
  // After 25 seconds, 30 - 25 leaves 0:05 until another request, and 180 - 25 = 155 seconds is
  // 2:35 for the code. The next 5 seconds end the first countdown, and 150 more reach 180 in
  // total, when the code expires.
  advanceSeconds(25);
  screen.getByText('전송됨 0:05');
  screen.getByText('인증하기 (2:35 남음)');
  advanceSeconds(5);
  screen.getByText('재전송');
  advanceSeconds(150);
  screen.getByText('인증시간이 만료되었습니다.');
});

test('the user can enter the birth date again after requesting another code', async () => {
  requestVerificationNumber.mockResolvedValue({ existingUser: true, limited: false });
  const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  await open();
  const verifyCode = async () => {
    // Queued for a single call, so that the request with the birth date can get a different
    // response.
    attemptLogin.mockResolvedValueOnce({ status: 200 } as never);
    await press('인증번호 받기');
    type('인증 번호', '1234');
    // Not `press`, which would wait until the dialog is answered.
    await act(async () => void fireEvent.press(screen.getByText(/^인증하기/)));
    await answerDialog('확인');
  };
  type('휴대폰 번호', '01011112222');
  await verifyCode();
  attemptLogin.mockResolvedValueOnce({ status: 410 } as never);
  // Typing the eighth digit sends the request, so there is no button to press.
  await act(async () => type('생년월일 확인', '19870123'));
  expect(alertSpy.mock.lastCall![1]).toContain('새 인증번호를 받아주세요');
  await answerDialog('확인');
  await verifyCode();
  // The old date must be gone: if it were still there, the user would have no last digit to type,
  // and typing that digit is what sends the date.
  expect(screen.getByLabelText('생년월일 확인').props.value).toBe('');
});
