import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { changeConsent, hasConsented } from './changeConsent';

const consent = 'receivingSmsNotification';
const send = (status?: number) => async (wanted: boolean) => {
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: wanted } });
  return status === undefined ? undefined : { status };
};

test.each([
  ['taken', 200, true],
  ['refused', 500, false],
  ['never answered', undefined, false],
])('a consent that is %s', async (_case, status, isOn) => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  expect(await changeConsent(consent, send(status))).toBe(isOn);
  expect(hasConsented(consent)).toBe(isOn);
});

test('a late refusal leaves what was chosen since', async () => {
  UserStore.changeUserInfo({ pushNotificationSetting: {} });
  const late = changeConsent(consent, send(500));
  UserStore.changeUserInfo({ pushNotificationSetting: { [consent]: false } });
  await late;
  expect(hasConsented(consent)).toBe(false);
});

test('of a consent that was turned three times, what the record says stands if the first was refused', async () => {
  const record = (isOn: boolean) => ({
    ...UserStore.userInfo,
    _id: 'me',
    pushNotificationSetting: { [consent]: isOn },
  });
  UserStore.changeUserInfo(record(false));
  const load = jest.spyOn(BackendApis, 'loadUserInfo');
  load.mockImplementation(async () => ({ status: 200, data: record(true) }));
  await Promise.all([400, 200, 200].map((status) => changeConsent(consent, send(status))));
  load.mockRestore();
  expect(hasConsented(consent)).toBe(true);
});
