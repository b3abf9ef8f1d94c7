import { Alert, Linking, type PermissionStatus, PermissionsAndroid, Platform } from 'react-native';
import { PermissionsUtils, provideLeaveNote } from './PermissionsUtils';

const check = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
const request = jest.spyOn(PermissionsAndroid, 'request');
const requestPosition = jest.spyOn(PermissionsAndroid, 'requestMultiple');
const dialog = jest.spyOn(Alert, 'alert');
const openSettings = jest.spyOn(Linking, 'openSettings').mockResolvedValue();
const noteLeaving = jest.fn();
provideLeaveNote(noteLeaving);

const pressing = (text: string) =>
  dialog.mockImplementationOnce((_title, _message, buttons) =>
    buttons?.find((button) => button.text === text)?.onPress?.(),
  );

beforeEach(() => {
  jest.clearAllMocks();
  Object.defineProperty(Platform, 'Version', { get: () => 34, configurable: true });
});

test('pictures need no permission: the user hands over each one', async () => {
  expect(await PermissionsUtils.checkImageLibraryPermission()).toEqual({ permission: 'granted' });
  for (const question of [dialog, check, request]) expect(question).not.toHaveBeenCalled();
  expect(noteLeaving).toHaveBeenCalled();
});

test('only a second refusal is one for good: it leads to the settings', async () => {
  const answerWith = async (answer: PermissionStatus) => {
    pressing('확인');
    request.mockResolvedValueOnce(answer);
    return PermissionsUtils.requestPhysicalPermissionOnAndroid();
  };
  pressing('취소');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('denied');
  expect(request).not.toHaveBeenCalled();
  // So the system calls it, too, when the user leaves its first question with the back key.
  expect(await answerWith('never_ask_again')).toBe('denied');
  expect(await answerWith('denied')).toBe('denied');
  expect(await answerWith('never_ask_again')).toBe('blocked');
  pressing('취소');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).not.toHaveBeenCalled();

  pressing('설정으로 이동');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(request).toHaveBeenCalledTimes(3);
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
