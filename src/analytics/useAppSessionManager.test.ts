import { renderHook } from '@testing-library/react-native';
import { appStateInTest } from '../platform/appStateInTest';
import { AppSessionCore } from './AppSessionCore';
import { useAppSessionManager } from './useAppSessionManager';

const minutes = (count: number) => count * 60_000;

test.each([
  ['continues the session after 29 minutes in the background', 29, true],
  ['starts a new session after 31 minutes in the background', 31, false],
])('%s', async (_label, awayMinutes, isSameSession) => {
  const changeAppState = appStateInTest();
  let now = Date.parse('2030-01-01T00:00:00Z');
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  const core = new AppSessionCore();
  renderHook(() => useAppSessionManager(core));
  const first = await core.getSessionId();
  now += minutes(45);
  changeAppState('background');
  now += minutes(awayMinutes);
  changeAppState('active');
  expect((await core.getSessionId()) === first).toBe(isSameSession);
});
