/*
 * Feeds hand-made touch events straight into the hook's responder handlers and then reads back the
 * animated values. A gesture is a grant with the first event, a move for each later one and a
 * release with the last, so a gesture of one event is a tap.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import { usePhotoGestures } from './usePhotoGestures';

/**
 * PanResponder skips a move whose timestamp it has already handled, so each created event gets a
 * new one.
 */
let time = 1;
type Finger = [pageX: number, pageY: number];
const createTouchEvent = (...fingers: Finger[]) => {
  const touches = fingers.map(([pageX, pageY]) => ({ pageX, pageY }));
  const touchHistory = {
    touchBank: [],
    numberActiveTouches: 0,
    mostRecentTimeStamp: time++,
  };
  return {
    nativeEvent: { touches, ...touches[0] },
    touchHistory,
  } as unknown as GestureResponderEvent;
};

function open() {
  const { result } = renderHook(() =>
    usePhotoGestures({ count: 3, start: 0, width: 400, height: 800, onClose: () => {} }),
  );
  const { panHandlers, values } = result.current;
  const touch = (...steps: GestureResponderEvent[]) => {
    panHandlers.onResponderGrant?.(steps[0]!);
    for (const step of steps.slice(1)) panHandlers.onResponderMove?.(step);
    panHandlers.onResponderRelease?.(steps.at(-1)!);
  };
  const gesture = (...steps: GestureResponderEvent[]) => act(async () => touch(...steps));
  const readTransform = () =>
    Object.fromEntries(
      Object.entries(values).map(([name, value]) => [name, Number(JSON.stringify(value))]),
    );
  return { touch, gesture, readTransform };
}

test('two fingers zoom a photo, up to a limit', async () => {
  const { gesture, readTransform } = open();
  // The finger distance grows from 100 to 200, so the zoom is 2. The next pinch would give 2 * 400
  // / 100 = 8 and stops at 4.
  await gesture(createTouchEvent([150, 400], [250, 400]), createTouchEvent([100, 400], [300, 400]));
  expect(readTransform()).toMatchObject({ zoom: 2, page: 0 });
  await gesture(createTouchEvent([150, 400], [250, 400]), createTouchEvent([0, 400], [400, 400]));
  expect(readTransform().zoom).toBe(4);
});

test('a double tap zooms in, and another double tap zooms out', async () => {
  const { touch, gesture, readTransform } = open();
  const singleTouch = createTouchEvent([200, 400]);
  const tapTwice = () =>
    act(async () => {
      // Both taps run in one act call, so they fall within the 300 ms of a double tap.
      for (const _tapNumber of [1, 2]) touch(singleTouch);
    });
  await tapTwice();
  await gesture(singleTouch, createTouchEvent([200, 600]));
  expect(readTransform()).toMatchObject({ zoom: 2.5, x: 0, y: 200, page: 0, pull: 0 });
  // The drag of 690 from y = 200 would reach 890, but at zoom 2.5 the limit is 1.5 * 800 / 2 =
  // 600.
  await gesture(createTouchEvent([200, 100]), createTouchEvent([200, 790]));
  expect(readTransform().y).toBe(600);
  await tapTwice();
  await gesture(singleTouch, createTouchEvent([200, 450]));
  expect(readTransform()).toMatchObject({ zoom: 1, y: 0, pull: 50 });
});
