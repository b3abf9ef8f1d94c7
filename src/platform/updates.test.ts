import * as Updates from 'expo-updates';
import { AppState, type AppStateStatus } from 'react-native';
import { downloadUpdate, restartApp } from './appRuntime';
import { appStateInTest } from './appStateInTest';
import { installUpdateAfterPause } from './updates';

jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: jest.fn(),
  fetchUpdateAsync: jest.fn(),
  reloadAsync: jest.fn(async () => {}),
}));

test('only a bundle that is there, and newer than the present one, counts as an update', async () => {
  const answers = [];
  for (const [isAvailable, isNew] of [
    [false, true],
    [true, false],
    [true, true],
  ]) {
    jest.mocked(Updates.checkForUpdateAsync).mockResolvedValue({ isAvailable } as never);
    jest.mocked(Updates.fetchUpdateAsync).mockResolvedValue({ isNew } as never);
    answers.push(await downloadUpdate());
  }
  expect(answers).toEqual([false, false, true]);
  await restartApp();
  expect(Updates.reloadAsync).toHaveBeenCalledTimes(1);
});

test('an update starts after one long pause, not after several short ones', () => {
  const tellState = appStateInTest();
  const now = jest.spyOn(Date, 'now');
  const restart = jest.fn();
  const tellStateAt = (minute: number, state: AppStateStatus) => {
    now.mockReturnValue(minute * 60_000);
    tellState(state);
  };

  // Every return to the application checks for an update anew.
  for (let check = 0; check < 3; check++) installUpdateAfterPause(10 * 60_000, restart);
  expect(AppState.addEventListener).toHaveBeenCalledTimes(1);

  tellStateAt(1, 'background');
  tellStateAt(6, 'active');
  tellStateAt(7, 'background');
  tellStateAt(12, 'active');
  expect(restart).not.toHaveBeenCalled();
  tellStateAt(20, 'inactive');
  tellStateAt(21, 'background');
  tellStateAt(30, 'active');
  expect(restart).toHaveBeenCalledTimes(1);
  // It could not be then.
  tellStateAt(31, 'background');
  tellStateAt(32, 'active');
  expect(restart).toHaveBeenCalledTimes(1);
});
