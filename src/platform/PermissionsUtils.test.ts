import AsyncStorage from '@react-native-async-storage/async-storage';
import { Alert, Linking, type PermissionStatus, PermissionsAndroid, Platform } from 'react-native';
import { PermissionsUtils, setSystemDialogListener } from './PermissionsUtils';

const check = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
const request = jest.spyOn(PermissionsAndroid, 'request');
const requestPosition = jest.spyOn(PermissionsAndroid, 'requestMultiple');
const dialog = jest.spyOn(Alert, 'alert');
const openSettings = jest.spyOn(Linking, 'openSettings').mockResolvedValue();
const noteLeaving = jest.fn();
setSystemDialogListener(noteLeaving);

const pressing = (text: string) =>
  dialog.mockImplementationOnce((_title, _message, buttons) =>
    buttons?.find((button) => button.text === text)?.onPress?.(),
  );

beforeEach(async () => {
  jest.clearAllMocks();
  for (const mock of [request, requestPosition, dialog]) mock.mockReset();
  check.mockReset().mockResolvedValue(false);
  await AsyncStorage.clear();
  Object.defineProperty(Platform, 'Version', { get: () => 34, configurable: true });
});

test("grants access to photos without a request, because the system's photo picker needs no permission", async () => {
  expect(await PermissionsUtils.checkImageLibraryPermission()).toEqual({ permission: 'granted' });
  for (const question of [dialog, check, request]) expect(question).not.toHaveBeenCalled();
  expect(noteLeaving).toHaveBeenCalled();
});

const { now } = performance;
let passedMs = 0;
jest.spyOn(performance, 'now').mockImplementation(() => now.call(performance) + passedMs);
/** Mocks the system's response after `afterMs`. A very fast response means that the system has shown no dialog. */
const resolveAfter = (status: PermissionStatus, afterMs: number) =>
  request.mockImplementationOnce(async () => {
    passedMs += afterMs;
    return status;
  });

test('reports "blocked" and offers the system settings only after repeated refusals', async () => {
  const respondWith = async (status: PermissionStatus) => {
    pressing('확인');
    resolveAfter(status, 2000);
    return PermissionsUtils.requestPhysicalPermissionOnAndroid();
  };
  pressing('취소');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('denied');
  expect(request).not.toHaveBeenCalled();
  // The system also responds with "never_ask_again" if the user closes its dialog with the back key.
  expect(await respondWith('never_ask_again')).toBe('denied');
  expect(await respondWith('denied')).toBe('denied');
  expect(await respondWith('never_ask_again')).toBe('blocked');
  pressing('취소');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).not.toHaveBeenCalled();

  pressing('설정으로 이동');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(request).toHaveBeenCalledTimes(3);
});

test('offers the system settings if the system refuses a request without showing a dialog', async () => {
  pressing('확인');
  pressing('설정으로 이동');
  resolveAfter('never_ask_again', 300);
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).toHaveBeenCalledTimes(1);

  // Shows no dialog about the system settings, because `uploadFarmContacts` shows one.
  resolveAfter('never_ask_again', 300);
  expect(await PermissionsUtils.requestContactsPermissionForGganbu()).toBe('blocked');
  expect(dialog).toHaveBeenCalledTimes(2);
});

test('a permission that was wrongly reported as blocked can be requested again', async () => {
  for (const [status, afterMs, result] of [
    ['never_ask_again', 500, 'blocked'],
    ['granted', 2000, 'granted'],
  ] as const) {
    pressing('확인');
    if (result === 'blocked') pressing('취소');
    resolveAfter(status, afterMs);
    expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe(result);
  }
});

test('reports "blocked" when the user has refused twice', async () => {
  for (const status of ['denied', 'blocked']) {
    resolveAfter('never_ask_again', 2000);
    expect(await PermissionsUtils.checkContactsPermission()).toBe(status);
  }
});

test('on Android 9, background location is unavailable, and notifications and activity need no permission', async () => {
  Object.defineProperty(Platform, 'Version', { get: () => 28, configurable: true });
  expect(await PermissionsUtils.checkAndroidBgLocationPermission()).toBe('unavailable');
  expect(await PermissionsUtils.checkPemziPermission()).toEqual({
    notiPermission: 'granted',
    physicalPermission: 'granted',
  });
});

test('requests the location permission only after consent', async () => {
  pressing('거부');
  expect(await PermissionsUtils.requestLocationPermission()).toBe('denied');
  expect(requestPosition).not.toHaveBeenCalled();
  pressing('동의');
  requestPosition.mockRejectedValueOnce(new Error('no window'));
  expect(await PermissionsUtils.requestLocationPermission()).toBeUndefined();
  expect(requestPosition).toHaveBeenCalledTimes(1);
});

const { ACTIVITY_RECOGNITION, POST_NOTIFICATIONS, READ_CONTACTS } = PermissionsAndroid.PERMISSIONS;

test('for the pedometer, requests only the permission for notifications', async () => {
  request.mockResolvedValue('denied');
  expect(await PermissionsUtils.checkPemziPermission()).toEqual({
    notiPermission: 'denied',
    physicalPermission: 'denied',
  });
  expect(request.mock.calls).toEqual([[POST_NOTIFICATIONS]]);
  check.mockImplementation(async (name) => name === ACTIVITY_RECOGNITION);
  expect(await PermissionsUtils.checkPemziPermission()).toMatchObject({
    physicalPermission: 'granted',
  });
});

test("requests the contacts permission only if it isn't granted yet", async () => {
  request.mockResolvedValue('granted');
  expect(await PermissionsUtils.checkContactPermissionV2()).toBe('granted');
  check.mockResolvedValue(true);
  expect(await PermissionsUtils.checkContactPermissionV2()).toBe('granted');
  expect(request.mock.calls).toEqual([[READ_CONTACTS]]);
});
