import { OneSignal } from 'react-native-onesignal';
import { isPushPermitted, signInToPush, signOutOfPush, startPush } from './push';

test('a build without an application id leaves the SDK alone, which would end the application', async () => {
  startPush('', () => {});
  signInToPush('user');
  signOutOfPush();
  expect(await isPushPermitted()).toBe(false);
  expect(OneSignal.login).not.toHaveBeenCalled();
  expect(OneSignal.logout).not.toHaveBeenCalled();
});
