import * as dialogs from '../../platform/dialogs';
import * as links from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { UserStore } from '../../stores/UserStore';
import { pickWithPermission } from './pickWithPermission';

test.each([
  ['opens the picker if access is granted', 'granted', undefined, 'picked', false],
  [
    'opens the picker if access is limited and the user continues',
    'limited',
    '제한된 권한으로 계속 진행하기',
    'picked',
    false,
  ],
  [
    'opens the settings if access is limited and the user wants to add photos',
    'limited',
    '더 많은 사진 설정하기',
    undefined,
    true,
  ],
  [
    'opens the settings if access is denied and the user agrees',
    'denied',
    '설정하기',
    undefined,
    true,
  ],
  ['opens nothing if access is denied and the user cancels', 'denied', '다음에', undefined, false],
])('%s', async (_label, permission, pressed, picked, opensSettings) => {
  const settings = jest.spyOn(links, 'openAppSettings').mockReset();
  jest
    .spyOn(PermissionsUtils, 'checkImageLibraryPermission')
    .mockResolvedValue({ permission } as never);
  jest.spyOn(dialogs, 'alert').mockImplementation((_title, _message, buttons) => {
    const button = buttons?.find(({ text }) => text === pressed);
    expect(button).toBeDefined();
    button?.onPress?.();
  });
  const open = async () => {
    // Returning from the picker must not count as resuming the app.
    expect(UserStore.isBackgroundForNecessaryUtils).toBe(true);
    return 'picked';
  };
  expect(await pickWithPermission(open)).toBe(picked);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
  expect(settings).toHaveBeenCalledTimes(opensSettings ? 1 : 0);
});
