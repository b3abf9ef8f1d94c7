import { Alert, Linking, PermissionsAndroid, Platform } from 'react-native';
import { PermissionsUtils, provideLeaveNote } from './PermissionsUtils';

const { PERMISSIONS } = PermissionsAndroid;
let granted: string[] = [];
const check = jest
  .spyOn(PermissionsAndroid, 'check')
  .mockImplementation(async (name) => granted.includes(name));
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
  granted = [];
  Object.defineProperty(Platform, 'Version', { get: () => 34, configurable: true });
});

test('a granted permission shows no dialog', async () => {
  granted = [PERMISSIONS.READ_MEDIA_IMAGES];
  request.mockResolvedValueOnce('granted');
  expect(await PermissionsUtils.checkImageLibraryPermission()).toEqual({ permission: 'granted' });
  expect(dialog).not.toHaveBeenCalled();
  expect(noteLeaving).toHaveBeenCalled();
});

test('the user hears what the pictures are for before the system asks', async () => {
  pressing('취소');
  expect(await PermissionsUtils.checkImageLibraryPermission()).toEqual({ permission: 'denied' });
  expect(request).not.toHaveBeenCalled();

  pressing('확인');
  request.mockImplementationOnce(async () => {
    granted = [PERMISSIONS.READ_MEDIA_VISUAL_USER_SELECTED];
    return 'denied';
  });
  expect(await PermissionsUtils.checkImageLibraryPermission()).toEqual({ permission: 'limited' });
});

test('a permission refused for good leads to the settings, and counts as refused at once', async () => {
  pressing('확인');
  request.mockResolvedValueOnce('never_ask_again');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).not.toHaveBeenCalled();

  pressing('설정으로 이동');
  expect(await PermissionsUtils.requestPhysicalPermissionOnAndroid()).toBe('blocked');
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(request).toHaveBeenCalledTimes(1);
});

test('older systems have other permissions, or none', async () => {
  Object.defineProperty(Platform, 'Version', { get: () => 28, configurable: true });
  await PermissionsUtils.checkAndroidImageLibraryPermission();
  expect(check).toHaveBeenLastCalledWith(PERMISSIONS.READ_EXTERNAL_STORAGE);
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
