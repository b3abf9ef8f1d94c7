import { waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { isNotificationSettingOn, toggleNotificationSetting } from './toggleNotificationSetting';

const consent = 'receivingSmsNotification';
const createRequest = (status: number) => async (isOn: boolean) => {
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: isOn } });
  return { status };
};

test.each([
  ['keeps a changed setting that the backend accepts', 200, true],
  ['rolls back a changed setting that the backend refuses', 400, false],
])('%s', async (_label, status, isOn) => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  expect(await toggleNotificationSetting(consent, createRequest(status))).toBe(isOn);
  expect(isNotificationSettingOn(consent)).toBe(isOn);
});

test("a refused change doesn't undo a later change", async () => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  const lateRejection = toggleNotificationSetting(consent, createRequest(400));
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: false } });
  await lateRejection;
  expect(UserStore.userInfo.pushNotificationSetting).toEqual({ [consent]: false });
});

test('reloads the setting if the first of three quick changes is refused', async () => {
  const record = (isOn: boolean) => ({
    ...UserStore.userInfo,
    _id: 'me',
    pushNotificationSetting: { [consent]: isOn },
  });
  UserStore.changeUserInfo(record(false));
  const loadUserInfo = jest.spyOn(BackendApis, 'loadUserInfo');
  loadUserInfo.mockImplementation(async () => ({ status: 200, data: record(true) }));
  await Promise.all(
    [400, 200, 200].map((status) => toggleNotificationSetting(consent, createRequest(status))),
  );
  await waitFor(() => expect(isNotificationSettingOn(consent)).toBe(true));
  loadUserInfo.mockRestore();
});
