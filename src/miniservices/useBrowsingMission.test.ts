import { act, renderHook } from '@testing-library/react-native';
import { alert } from '../platform/dialogs';
import { MissionStore } from '../stores/MissionStore';
import { isCounted, useBrowsingMission } from './useBrowsingMission';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const claim = jest.fn();
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();
const mission = (seconds: number) => ({
  enteringComponent: 'Kesho_mission',
  isTimerOn: true,
  timeStamp: inSeconds(seconds),
});
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  MissionStore.setBrowsingMissionLeftSeconds(0);
  claim.mockResolvedValue({ status: 200 });
});
afterEach(() => jest.useRealTimers());

test('the end can be a number, too', () => {
  expect(isCounted({ ...mission(0), timeStamp: Date.now() })).toBe(true);
});

test('claims once, when the time is over', async () => {
  const { result } = renderHook(() => useBrowsingMission(mission(10), claim));
  expect(MissionStore.browsingMissionLeftSeconds).toBe(10);
  await pass(11);
  expect(claim).not.toHaveBeenCalled();
  await pass(30);
  expect(claim).toHaveBeenCalledTimes(1);
  expect(result.current).toBe(true);
});

test('says that a reward was not booked, and asks again on a press', async () => {
  claim.mockResolvedValueOnce(undefined);
  const { result } = renderHook(() => useBrowsingMission(mission(-5), claim));
  await pass(2);
  expect(result.current).toBe(false);
  await act(async () => jest.mocked(alert).mock.calls[0]![2]!.at(-1)!.onPress!());
  expect(result.current).toBe(true);
});

test.each([
  ['without a countdown', { ...mission(0), isTimerOn: false }],
  ['without a name', { ...mission(0), enteringComponent: '' }],
  ['without a time', { ...mission(0), timeStamp: 'soon' }],
])('a mission %s claims nothing', async (_case, given) => {
  renderHook(() => useBrowsingMission(given, claim));
  await pass(60);
  expect(claim).not.toHaveBeenCalled();
});
