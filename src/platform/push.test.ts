import { OneSignal } from 'react-native-onesignal';
import { isPushPermitted, signInToPush, signOutOfPush, startPush } from './push';

test("doesn't call the SDK in a build without an application id", async () => {
  startPush('', () => {});
  signInToPush('user');
  signOutOfPush();
  expect(await isPushPermitted()).toBe(false);
  expect(OneSignal.login).not.toHaveBeenCalled();
  expect(OneSignal.logout).not.toHaveBeenCalled();
});
