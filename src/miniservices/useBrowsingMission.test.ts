/*
 * These tests drive the hook with fake timers and a mocked `claim`, so a mission's end time and
 * the backend's answer are both set by the test. Each hook test renders the hook with a mission
 * whose end time lies some seconds from now, advances the clock, and checks how often `claim` ran
 * or which status came out.
 */
import { act, renderHook } from '@testing-library/react-native';
import { alert } from '../platform/dialogs';
import { MissionStore } from '../stores/MissionStore';
import { hasBrowsingReward, useBrowsingMission } from './useBrowsingMission';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const claim = jest.fn();
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();
const mission = (seconds: number) => ({
  enteringComponent: 'Kesho_mission',
  isTimerOn: true,
  timeStamp: inSeconds(seconds),
});
/**
 * The async variant also lets pending promises settle between timers, and `act` applies the state
 * updates they cause.
 */
const advanceSeconds = (seconds: number) =>
  act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  MissionStore.setBrowsingMissionLeftSeconds(0);
  // The default answer pays the reward. `mockResolvedValueOnce` overrides it for one call only, so
  // a second claim in the same test succeeds.
  claim.mockResolvedValue({ status: 200 });
});
afterEach(() => jest.useRealTimers());

test("accepts a mission's end time as a number of milliseconds", () => {
  expect(hasBrowsingReward({ ...mission(0), timeStamp: Date.now() })).toBe(true);
});

test('claims once, when the time is up', async () => {
  const { result } = renderHook(() => useBrowsingMission(mission(10), claim));
  expect(MissionStore.browsingMissionLeftSeconds).toBe(10);
  // This is one second past the end time, and no claim is expected yet. By 41 seconds there must
  // be exactly one.
  await advanceSeconds(11);
  expect(claim).not.toHaveBeenCalled();
  await advanceSeconds(30);
  expect(claim).toHaveBeenCalledTimes(1);
  expect(result.current.status).toBe('paid');
});

test.each<[string, object | undefined, string, number]>([
  ['a lost response', undefined, 'failed', 1],
  ['a refusal', { status: 500 }, 'failed', 1],
  ['the answer that the reward was already paid today', { status: 202 }, 'already', 0],
  [
    'the answer that the event reward was already paid today',
    { status: 200, data: { success: false } },
    'already',
    0,
  ],
])('`claim` can be called again after %s', async (_label, response, claimResult, alerts) => {
  // An end time five seconds in the past makes the hook claim by itself, which uses up this
  // answer.
  claim.mockResolvedValueOnce(response);
  const { result } = renderHook(() => useBrowsingMission(mission(-5), claim));
  await advanceSeconds(2);
  expect(result.current.status).toBe(claimResult);
  expect(alert).toHaveBeenCalledTimes(alerts);
  await act(() => result.current.claim());
  expect(result.current.status).toBe('paid');
});

test.each([
  ['without a countdown', { ...mission(0), isTimerOn: false }],
  ['without an enteringComponent', { ...mission(0), enteringComponent: '' }],
  ['with an invalid end time', { ...mission(0), timeStamp: 'soon' }],
])('a mission %s claims nothing', async (_label, mission) => {
  renderHook(() => useBrowsingMission(mission, claim));
  await advanceSeconds(60);
  expect(claim).not.toHaveBeenCalled();
});
