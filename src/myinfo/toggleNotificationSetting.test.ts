import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { isNotificationSettingOn, toggleNotificationSetting } from './toggleNotificationSetting';

const consent = 'receivingSmsNotification';
const createRequest = (status?: number) => async (isOn: boolean) => {
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: isOn } });
  return status === undefined ? undefined : { status };
};

test.each([
  ['taken', 200, true],
  ['refused', 500, false],
  ['never answered', undefined, false],
])('a consent that is %s', async (_label, status, isOn) => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  expect(await toggleNotificationSetting(consent, createRequest(status))).toBe(isOn);
  expect(isNotificationSettingOn(consent)).toBe(isOn);
});

test('a late refusal leaves what was chosen since', async () => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  const lateRejection = toggleNotificationSetting(consent, createRequest(500));
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: false } });
  await lateRejection;
  expect(isNotificationSettingOn(consent)).toBe(false);
});

test('of a consent that was turned three times, what the record says stands if the first was refused', async () => {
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
  loadUserInfo.mockRestore();
  expect(isNotificationSettingOn(consent)).toBe(true);
});
