/*
 * Tests the timing, replacement, tap and swipe of the toast with fake timers. The tests play the
 * part of the system by calling the captured app state listener, and `plan` sets the backend's
 * next answer.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import {
  type GestureResponderEvent,
  PanResponder,
  type PanResponderGestureState,
} from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import * as appState from '../platform/appState';
import { InAppToast } from './InAppToast';

let changeTo: (state: 'active' | 'background') => unknown;
// Keeps the listener that the component registers on mount, so `changeTo` is usable only after
// `openScreen`.
jest.spyOn(appState, 'onAppStateChange').mockImplementation((listener) => {
  changeTo = listener;
  return () => {};
});
jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined);
const toastRequestSpy = jest.spyOn(BackendApis, 'getInAppToastInfo');
/**
 * The time difference is in seconds, whereas `pass` takes milliseconds.
 */
const plan = (timediff: number) =>
  toastRequestSpy.mockResolvedValue({
    status: 200,
    data: { timediff, description: '곧 시작돼요', pushBannerImage: '', screen: 'TimeDealScreen' },
  } as never);

beforeEach(async () => {
  jest.useFakeTimers();
  await openScreen({ Home: InAppToast, TimeDealScreen: null });
});
afterEach(() => jest.useRealTimers());

/**
 * The async variant also lets promises settle between timers, and `act` applies the resulting
 * state updates.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const banner = () => screen.queryByLabelText('곧 시작돼요');

test('shows a toast at its planned time and hides it after some seconds', async () => {
  plan(3);
  await act(() => changeTo('active'));
  await pass(2900);
  expect(banner()).toBeNull();
  await pass(200);
  expect(banner()).toBeTruthy();
  // The toast leaves after 5000 ms and a slide of 700 ms, so 6000 ms are enough.
  await pass(6000);
  expect(banner()).toBeNull();
});

test('a toast that replaces another one stays for its full time', async () => {
  plan(1);
  await act(() => changeTo('active'));
  await pass(1100);
  plan(4);
  await act(() => changeTo('active'));
  // The first toast appeared at 1.0 s. The second one is planned at 1.1 s and appears at 5.1 s,
  // before the first would have gone.
  await pass(4100);
  expect(banner()).toBeTruthy();
  // The clock is now at 8.7 s. The first toast's own end would have been at 6.7 s, while the
  // second one stays until 10.8 s.
  await pass(3500);
  expect(banner()).toBeTruthy();
  await pass(3000);
  expect(banner()).toBeNull();
});

test('a tap on the toast opens its screen', async () => {
  plan(1);
  await act(() => changeTo('active'));
  await pass(1100);
  await fireEvent.press(banner()!);
  expect(banner()).toBeNull();
  expect(navigationRef.getCurrentRoute()?.name).toBe('TimeDealScreen');
});

test.each([
  ['up disappears at once', -80, false],
  ['down stays visible', 80, true],
])('a toast that is swiped %s', async (_label, dy, isStillVisible) => {
  const create = jest.spyOn(PanResponder, 'create');
  plan(1);
  await act(() => changeTo('active'));
  // Lets the slide-in finish, which lasts from 1.0 s to 1.7 s.
  await pass(1800);
  // The release handler reads only `dy`, so the rest of the gesture can stay empty.
  const push = [{} as GestureResponderEvent, { dy } as PanResponderGestureState] as const;
  await act(() => create.mock.lastCall![0].onPanResponderRelease!(...push));
  await pass(500);
  expect(Boolean(banner())).toBe(isStillVisible);
});

// In the first case the move to the background cancels a timer that is already set. In the second
// case a difference of 0 sets no timer at all.
test.each([
  ['leaves the app before the planned time', 3, ['active', 'background']],
  ['returns only after the planned time', 0, ['active']],
] as const)('the toast stays hidden if the user %s', async (_label, timediff, states) => {
  plan(timediff);
  for (const state of states) await act(() => changeTo(state));
  await pass(10_000);
  expect(banner()).toBeNull();
});
