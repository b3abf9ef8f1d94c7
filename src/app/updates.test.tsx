/*
 * Covers the two ways in which the app gets updated. `codePushManager` and `UpdateGate` compare
 * the installed version with two thresholds from the backend and send the user to the store.
 * `checkAndUpdateCodePush` downloads an update and restarts the app, either when the user returns
 * after a pause or after a dialog. Dialogs, restarts and the installed version are mocked, so the
 * tests only observe what was requested.
 */
import { waitFor } from '@testing-library/react-native';
import { AppConfig } from '../config/AppConfig';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import * as appRuntime from '../platform/appRuntime';
import * as device from '../platform/device';
import { alert } from '../platform/dialogs';
import * as links from '../platform/links';
import { answerDialog, press } from '../platform/pressInTest';
import * as updates from '../platform/updates';
import { checkAndUpdateCodePush } from './checkAndUpdateCodePush';
import { codePushManager } from './codePushManager';
import { TabsFocusStore } from './TabsFocusStore';
import { UpdateGate } from './UpdateGate';

jest.mock('../platform/dialogs');

const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue();
const restart = jest.spyOn(appRuntime, 'restartApp').mockResolvedValue();
const installed = jest.spyOn(device, 'nativeVersion');
/**
 * Versions are compared as numbers with two digits each for the minor and patch parts: 8.6.1 is
 * 80,601 and 8.10.2 is 81,002. A threshold includes its own version, so 80,601 applies to 8.6.1
 * but 80,600 doesn't. The first threshold blocks the app, and the second one only offers an
 * update.
 */
const requireVersions = (forceUpdateThreshold: number, mandatoryUpdateThreshold: number) =>
  jest
    .spyOn(BackendApis, 'getUpdateThreshold')
    .mockResolvedValue({ forceUpdateThreshold, mandatoryUpdateThreshold });

test('offers an optional update until the user declines it for this version', async () => {
  installed.mockReturnValue('8.6.1');
  requireVersions(80_600, 80_600);
  expect(await codePushManager()).toBe(false);
  expect(alert).not.toHaveBeenCalled();
  requireVersions(80_600, 80_601);
  expect(await codePushManager()).toBe(false);
  await answerDialog('업데이트하기');
  expect(openOutside).toHaveBeenCalledWith(AppConfig.storePage);
  // Going to the store doesn't count as declining, so the offer appears again.
  await codePushManager();
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(2));
  await answerDialog('다음에');
  await codePushManager();
  expect(alert).toHaveBeenCalledTimes(2);
  // The user declined the offer for 8.6.1 only, so another installed version is asked anew.
  installed.mockReturnValue('8.10.2');
  requireVersions(80_600, 81_002);
  await codePushManager();
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(3));
});

test('blocks a version that is too old', async () => {
  installed.mockReturnValue('8.6.1');
  requireVersions(80_601, 80_700);
  await openScreen({ Shop: UpdateGate });
  await press('지금 업데이트하기');
  expect(openOutside).toHaveBeenCalledWith(AppConfig.storePage);
  expect(alert).not.toHaveBeenCalled();
});

test('restarts for an update only while no other screen covers the tabs', async () => {
  const download = jest.spyOn(appRuntime, 'downloadUpdate').mockResolvedValue(true);
  const installUpdateSpy = jest
    .spyOn(updates, 'installUpdateOnResume')
    .mockImplementation(() => {});
  const updateRequestSpy = jest.spyOn(BackendApis, 'getCodePushVersion');
  // With `data: false` the update waits for a resume, and with `data: true` further down the app
  // asks the user to confirm a restart.
  updateRequestSpy.mockResolvedValue({ status: 200, data: false });
  await checkAndUpdateCodePush();
  const [[pauseMs, resumeCallback] = []] = installUpdateSpy.mock.calls;
  expect(pauseMs).toBe(10 * 60_000);
  // The tabs aren't focused yet, so resuming must not interrupt the screen that covers them.
  await resumeCallback!();
  expect(restart).not.toHaveBeenCalled();
  TabsFocusStore.setAreTabsFocused(true);
  await resumeCallback!();
  await waitFor(() => expect(restart).toHaveBeenCalledTimes(1));

  TabsFocusStore.setAreTabsFocused(false);
  updateRequestSpy.mockResolvedValue({ status: 200, data: true });
  // Two checks while the tabs are covered must lead to a single dialog, which appears as soon as
  // the tabs have the focus again.
  await checkAndUpdateCodePush();
  await checkAndUpdateCodePush();
  expect(alert).not.toHaveBeenCalled();
  TabsFocusStore.setAreTabsFocused(true);
  expect(alert).toHaveBeenCalledTimes(1);
  await answerDialog('확인');
  await waitFor(() => expect(restart).toHaveBeenCalledTimes(2));

  // Nothing was downloaded, so no second dialog appears even though the tabs are focused.
  download.mockResolvedValue(false);
  await checkAndUpdateCodePush();
  expect(alert).toHaveBeenCalledTimes(1);
});
