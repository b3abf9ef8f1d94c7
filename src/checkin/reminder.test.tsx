import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen, waitForScreen } from '../navigation/screensInTest';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { CheckInPushSettingScreen } from './CheckInPushSettingScreen';
import { CheckInSettingScreen } from './CheckInSettingScreen';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();
const path = '/users/check-in-push-settings';

beforeEach(() => signInForTest(backend));

test("typing the hour 15 selects PM, and an invalid hour isn't saved", async () => {
  await openScreen({ CheckInPushSettingScreen, CheckInSettingScreen: null });
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('시작 시간'), text);
  type('8');
  type('30');
  await press('수정 완료');
  expect(await backend.callLocalApi(`requests?path=${path}`)).toEqual([]);
  type('15');
  screen.getByRole('radio', { name: '오후', checked: true });
  await press('수정 완료');
  const [saved] = await backend.waitForRequests(path);
  expect(saved!.body).toMatchObject({ checkInNotificationTime: 15 });
  await waitForScreen('CheckInSettingScreen', { checkInAlarmConsent: true, checkInAlarmTime: 15 });
});

test("shows an alert and stays on the screen if the reminder can't be saved", async () => {
  await backend.callLocalApi('rules', { path, body: { status: 500 } });
  await openScreen({ CheckInSettingScreen, CheckInPushSettingSuccessScreen: null });
  await press('출석체크 알림 받기');
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  await waitFor(() =>
    expect(UserStore.userInfo.pushNotificationSetting?.receivingCheckInNotification).not.toBe(true),
  );
  expect(getScreenNames()).toEqual(['CheckInSettingScreen']);
});

test("a stale response doesn't hide a new reminder", async () => {
  const status = '/users/check-in-push-status';
  await backend.callLocalApi('rules', {
    path: status,
    body: { data: { pushNotificationSetting: {} } },
  });
  await UserStore.loadCheckInNotificationSettings();
  await UserStore.setCheckInNotificationSettings(true, 20);
  await openScreen({ CheckInSettingScreen });
  await act(() => UserStore.loadCheckInNotificationSettings());
  screen.getByText('매일 20시');
});

test("doesn't navigate if the user has opened another screen before the response", async () => {
  let respond = (_response: object) => {};
  jest.spyOn(UserStore, 'setCheckInNotificationSettings').mockReturnValueOnce(
    new Promise((resolve) => {
      respond = resolve as typeof respond;
    }),
  );
  await openScreen({
    CheckInSettingScreen,
    CheckInPushSettingSuccessScreen: null,
    OrderMain: null,
  });
  fireEvent.press(await screen.findByText('출석체크 알림 받기'));
  act(() => navigationRef.dispatch(StackActions.push('OrderMain')));
  await act(async () => respond({ status: 200 }));
  expect(getScreenNames()).toEqual(['CheckInSettingScreen', 'OrderMain']);
});
