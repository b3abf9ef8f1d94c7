/*
 * Checks that a changed notification setting shows on the device before the backend has answered,
 * and that the backend then saves the same value. Each test compares the record in `UserStore`
 * first, awaits the requests, and then fetches the backend's own record.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import { setUpRequestSession } from '../setUpRequestSession';
import { startSessionForTest } from '../signInForTest';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

/** Reads the settings from the backend, because `UserStore` also shows changes that the backend hasn't saved. */
const fetchSettings = async () => (await BackendApis.loadUserInfo())?.data?.pushNotificationSetting;

test('changed settings are shown at once, and saved on the backend', async () => {
  await startSessionForTest(backend, {
    pushNotificationSetting: { receivingPushNotification: true },
  });
  await UserStore.loadUserInfo(true);
  // The three requests are started together, so none of them may overwrite what another one has
  // changed, on the device or on the backend.
  const results = [
    UserStore.setSmsNotificationSettings(true),
    UserStore.setPemziIsRunning(false),
    UserStore.setCheckInNotificationSettings(true, 10),
  ];
  const expected = {
    receivingPushNotification: true,
    receivingSmsNotification: true,
    pemziIsRunning: false,
    receivingCheckInNotification: true,
    receivingCheckInNotificationTime: 10,
  };
  // Checked before the requests are awaited, so this sees the values that are shown at once.
  expect(UserStore.userInfo.pushNotificationSetting).toEqual(expected);
  await Promise.all(results);
  expect(await fetchSettings()).toEqual(expected);
});

const switches = [
  ['receivingPushNotification', UserStore.setPushNotificationSettings],
  ['receivingAdsNotification', UserStore.setAdsNotificationSettings],
  ['receivingSmsNotification', UserStore.setSmsNotificationSettings],
  ['receivingNightNotification', UserStore.setNightNotificationSettings],
  ['receivingEmailNotification', UserStore.setEmailNotificationSettings],
  ['receivingPurchaseToast', UserStore.setPurchaseToastSettings],
  ['receivingGrovioNotification', UserStore.setGrovioNotificationSettings],
  ['receivingFollowAlarmNotification', UserStore.setFollowAlarmNotificationSettings],
] as const;

test('a setter changes only its own setting, on the device and on the backend', async () => {
  // With every listed setting off at the start, a setter that is paired with the wrong backend
  // call shows up as a second difference.
  const off = Object.fromEntries(switches.map(([name]) => [name, false]));
  for (const [name, changeSetting] of switches) {
    await startSessionForTest(backend, { pushNotificationSetting: off });
    await UserStore.loadUserInfo();
    const result = changeSetting(true);
    const expected = { ...off, [name]: true };
    // The request is still unawaited here. The backend is compared only after `result` has
    // resolved.
    expect(UserStore.userInfo.pushNotificationSetting).toEqual(expected);
    await result;
    expect(await fetchSettings()).toEqual(expected);
  }
});
