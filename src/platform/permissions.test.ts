import AsyncStorage from '@react-native-async-storage/async-storage';
import { PermissionsAndroid, Platform } from 'react-native';
import appConfig from '../../app.config';
import { appStateInTest } from './appStateInTest';
import { checkPermission, type DevicePermission, requestPermission } from './permissions';

const { PERMISSIONS } = PermissionsAndroid;

test('requests one permission at a time, and deduplicates equal requests', async () => {
  const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION } = PERMISSIONS;
  const resolvers: (() => void)[] = [];
  const request = jest
    .spyOn(PermissionsAndroid, 'request')
    .mockImplementation(() => new Promise((resolve) => resolvers.push(() => resolve('granted'))));
  const requestPosition = jest.spyOn(PermissionsAndroid, 'requestMultiple').mockResolvedValue({
    [ACCESS_COARSE_LOCATION]: 'granted',
    [ACCESS_FINE_LOCATION]: 'denied',
  } as never);
  const questions = [
    requestPermission('contacts'),
    requestPermission('location'),
    requestPermission('contacts'),
  ];
  await new Promise(process.nextTick);
  expect(request.mock.calls).toEqual([[PERMISSIONS.READ_CONTACTS]]);
  expect(requestPosition).not.toHaveBeenCalled();

  resolvers[0]!();
  expect(await Promise.all(questions)).toEqual(['granted', 'granted', 'granted']);
  expect(request).toHaveBeenCalledTimes(1);
  expect(requestPosition).toHaveBeenCalledWith([ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION]);
});

test('sends the next request even if the system never responds to the previous one', async () => {
  jest.useFakeTimers();
  const changeAppState = appStateInTest();
  const check = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  const request = jest.spyOn(PermissionsAndroid, 'request');
  request.mockReturnValueOnce(new Promise(() => {})).mockResolvedValue('granted');
  const questions = [requestPermission('contacts'), requestPermission('activity')];
  await jest.advanceTimersByTimeAsync(0);
  changeAppState('active');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await Promise.all(questions)).toEqual(['denied', 'granted']);
  check.mockRestore();
  jest.useRealTimers();
});

test("returns a refusal even if it can't be stored", async () => {
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied');
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('full'));
  expect(await requestPermission('contacts')).toBe('denied');
});

test('forgets a permanent refusal once the permission is granted', async () => {
  const check = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  const request = jest.spyOn(PermissionsAndroid, 'request');
  for (const result of ['denied', 'never_ask_again'] as const) {
    request.mockResolvedValueOnce(result);
    await requestPermission('contacts');
  }
  expect(await checkPermission('contacts')).toBe('blocked');

  check.mockResolvedValueOnce(true);
  expect(await checkPermission('contacts')).toBe('granted');
  expect(await checkPermission('contacts')).toBe('denied');
});

test.each<[DevicePermission, number, ...Awaited<ReturnType<typeof checkPermission>>[]]>([
  ['activity', 29, 'granted', 'denied'],
  ['backgroundLocation', 29, 'unavailable', 'denied'],
  ['notifications', 33, 'granted', 'denied'],
])('the permission for %s exists since API level %i', async (permission, since, before, now) => {
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  const resolvers = [];
  for (const version of [since - 1, since]) {
    Object.defineProperty(Platform, 'Version', { get: () => version, configurable: true });
    resolvers.push(await checkPermission(permission));
  }
  expect(resolvers).toEqual([before, now]);
});

test.each([28, 34])(
  'at Android API level %i, all requested permissions are declared in the app config',
  async (apiLevel) => {
    Object.defineProperty(Platform, 'Version', { get: () => apiLevel, configurable: true });
    const check = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
    // `backgroundLocation` is missing here, because the app never requests this permission.
    const isRequested: Record<Exclude<DevicePermission, 'backgroundLocation'>, true> = {
      photos: true,
      contacts: true,
      activity: true,
      motion: true,
      location: true,
      notifications: true,
    };
    for (const permission of Object.keys(isRequested))
      await checkPermission(permission as DevicePermission);
    const declared = appConfig.android.permissions.map((name) => `android.permission.${name}`);
    const checked = check.mock.calls.map(([name]) => name);
    // The app requests the exact location together with the approximate location.
    expect(declared).toEqual(
      expect.arrayContaining([...checked, PERMISSIONS.ACCESS_FINE_LOCATION]),
    );
  },
);
