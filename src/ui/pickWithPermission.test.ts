import * as dialogs from '../platform/dialogs';
import * as links from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { UserStore } from '../stores/UserStore';
import { pickWithPermission } from './pickWithPermission';

test.each([
  ['all pictures are open', 'granted', undefined, 'picked', false],
  ['some are, which will do', 'limited', '제한된 권한으로 계속 진행하기', 'picked', false],
  ['some are, and more are wanted', 'limited', '더 많은 사진 설정하기', undefined, true],
  ['none are, and shall be', 'denied', '설정하기', undefined, true],
  ['none are', 'denied', '다음에', undefined, false],
])('who chooses a picture while %s', async (_label, permission, pressed, picked, opensSettings) => {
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
    // Coming back from the pictures is no return to the shop.
    expect(UserStore.isBackgroundForNecessaryUtils).toBe(true);
    return 'picked';
  };
  expect(await pickWithPermission(open)).toBe(picked);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
  expect(settings).toHaveBeenCalledTimes(opensSettings ? 1 : 0);
});
