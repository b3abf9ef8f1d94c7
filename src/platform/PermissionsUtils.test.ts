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
  await AsyncStorage.clear();
  Object.defineProperty(Platform, 'Version', { get: () => 34, configurable: true });
});

test('pictures need no permission: the user hands over each one', async () => {
  expect(await PermissionsUtils.checkImageLibraryPermission()).toEqual({ permission: 'granted' });
  for (const question of [dialog, check, request]) expect(question).not.toHaveBeenCalled();
  expect(noteLeaving).toHaveBeenCalled();
});

const { now } = performance;
let passedMs = 0;
jest.spyOn(performance, 'now').mockImplementation(() => now.call(performance) + passedMs);
/** The system takes a moment by itself, and whoever reads its question takes longer. */
const resolveAfter = (status: PermissionStatus, afterMs: number) =>
  request.mockImplementationOnce(async () => {
    passedMs += afterMs;
    return status;
  });

test('only a second refusal is one for good: it leads to the settings', async () => {
  const respondWith = async (status: PermissionStatus) => {
    pressing('확인');
    resolveAfter(status, 2000);
    return PermissionsUtils.requestPhysicalPermissionOnAndroid();
  };
  pressing('취소');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('denied');
  expect(request).not.toHaveBeenCalled();
  // So the system calls it, too, when the user leaves its question with the back key.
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

test('who had refused for good in an earlier version is led to the settings at once', async () => {
  pressing('확인');
  pressing('설정으로 이동');
  resolveAfter('never_ask_again', 300);
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).toHaveBeenCalledTimes(1);

  // The farm leads there by itself.
  resolveAfter('never_ask_again', 300);
  expect(await PermissionsUtils.requestContactsPermissionForGganbu()).toBe('blocked');
});

test('whoever leaves the first question in a hurry is asked again', async () => {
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

test('nor does a slow phone that refuses without a question keep anybody from the settings', async () => {
  for (const status of ['denied', 'blocked']) {
    resolveAfter('never_ask_again', 2000);
    expect(await PermissionsUtils.checkContactsPermission()).toBe(status);
  }
});

test('older systems have other permissions, or none', async () => {
  Object.defineProperty(Platform, 'Version', { get: () => 28, configurable: true });
  expect(await PermissionsUtils.checkAndroidBgLocationPermission()).toBe('unavailable');
  expect(await PermissionsUtils.checkPemziPermission()).toEqual({
    notiPermission: 'granted',
    physicalPermission: 'granted',
  });
});

test('a location request without consent asks the system nothing', async () => {
  pressing('거부');
  expect(await PermissionsUtils.requestLocationPermission()).toBe('denied');
  expect(requestPosition).not.toHaveBeenCalled();
  pressing('동의');
  requestPosition.mockRejectedValueOnce(new Error('no window'));
  expect(await PermissionsUtils.requestLocationPermission()).toBeUndefined();
});

test('the walking service learns of each permission by itself, and the phone book is asked for once', async () => {
  const { ACTIVITY_RECOGNITION, POST_NOTIFICATIONS, READ_CONTACTS } =
    PermissionsAndroid.PERMISSIONS;
  check.mockImplementation(async (name) => name === ACTIVITY_RECOGNITION);
  request.mockResolvedValue('denied');
  expect(await PermissionsUtils.checkPemziPermission()).toEqual({
    notiPermission: 'denied',
    physicalPermission: 'granted',
  });
  request.mockResolvedValue('granted');
  expect(await PermissionsUtils.checkContactPermissionV2()).toBe('granted');
  check.mockResolvedValue(true);
  expect(await PermissionsUtils.checkContactPermissionV2()).toBe('granted');
  expect(request.mock.calls).toEqual([[POST_NOTIFICATIONS], [READ_CONTACTS]]);
  check.mockResolvedValue(false);
});
