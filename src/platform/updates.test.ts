import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';
import { AppState, type AppStateStatus } from 'react-native';
import { downloadUpdate, restartApp } from './appRuntime';
import { appStateInTest } from './appStateInTest';
import { installUpdateOnResume } from './updates';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: jest.fn() }));
jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: jest.fn(),
  fetchUpdateAsync: jest.fn(),
  reloadAsync: jest.fn(async () => {}),
}));

const none = { isAvailable: false, isNew: false, isRollBackToEmbedded: false };
test.each([
  ['no restart is needed without an update', none, false],
  [
    'no restart is needed for an update that is already installed',
    { ...none, isAvailable: true },
    false,
  ],
  ['a restart is needed for a newer bundle', { ...none, isAvailable: true, isNew: true }, true],
  [
    'a restart is needed for a rollback to the installed bundle',
    { ...none, isRollBackToEmbedded: true },
    true,
  ],
])('%s', async (_label, checkResult, isUpdate) => {
  jest.mocked(Updates.checkForUpdateAsync).mockResolvedValue(checkResult as never);
  jest.mocked(Updates.fetchUpdateAsync).mockResolvedValue(checkResult as never);
  expect(await downloadUpdate()).toBe(isUpdate);
});

test('restarts the app even during a download or if `reloadAsync` fails', async () => {
  await restartApp();
  expect(Updates.reloadAsync).toHaveBeenCalledTimes(1);
  expect(reloadAppAsync).not.toHaveBeenCalled();

  jest.mocked(Updates.reloadAsync).mockRejectedValueOnce(new Error('no launched update'));
  await restartApp();
  expect(reloadAppAsync).toHaveBeenCalledTimes(1);

  let endDownload = (_answer: never) => {};
  jest.mocked(Updates.checkForUpdateAsync).mockReturnValueOnce(
    new Promise((resolve) => {
      endDownload = resolve;
    }),
  );
  const download = downloadUpdate();
  await restartApp();
  expect(Updates.reloadAsync).toHaveBeenCalledTimes(2);
  expect(reloadAppAsync).toHaveBeenCalledTimes(2);
  endDownload(none as never);
  await download;
});

test('restarts for an update after one long absence, but not after several short ones', () => {
  const changeAppState = appStateInTest();
  const now = jest.spyOn(Date, 'now');
  const restart = jest.fn();
  const changeAppStateAt = (minute: number, state: AppStateStatus) => {
    now.mockReturnValue(minute * 60_000);
    changeAppState(state);
  };

  // Repeated calls must not add more listeners.
  for (let check = 0; check < 3; check++) installUpdateOnResume(10 * 60_000, restart);
  expect(AppState.addEventListener).toHaveBeenCalledTimes(1);

  changeAppStateAt(1, 'background');
  changeAppStateAt(6, 'active');
  changeAppStateAt(7, 'background');
  changeAppStateAt(12, 'active');
  expect(restart).not.toHaveBeenCalled();
  changeAppStateAt(20, 'inactive');
  changeAppStateAt(21, 'background');
  changeAppStateAt(30, 'active');
  expect(restart).toHaveBeenCalledTimes(1);
  changeAppStateAt(31, 'background');
  changeAppStateAt(32, 'active');
  expect(restart).toHaveBeenCalledTimes(1);
});
