import { UserStore } from '../stores/UserStore';
import { isNotificationSettingOn, toggleNotificationSetting } from './toggleNotificationSetting';

const consent = 'receivingSmsNotification';
const createRequest = (status?: number) => async (isOn: boolean) => {
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: isOn } });
  return status === undefined ? undefined : { status };
};

test.each([
  ['keeps a changed setting that the backend accepts', 200, true],
  ['rolls back a changed setting that the backend refuses', 400, false],
  ['rolls back a changed setting if there is no response', undefined, false],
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

test.each([
  ['the first one is refused', [400, 200, 200]],
  ['the second one is no longer sent', [200, undefined, 200]],
])('saves the last of three quick changes even if %s', async (_case, statuses) => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  const requests = statuses.map((status) =>
    toggleNotificationSetting(consent, createRequest(status)),
  );
  expect(await Promise.all(requests)).toEqual([undefined, undefined, true]);
  expect(isNotificationSettingOn(consent)).toBe(true);
});
