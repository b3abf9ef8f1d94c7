import { act, renderHook } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import { usePhotoGestures } from './usePhotoGestures';

let time = 1;
type Finger = [pageX: number, pageY: number];
const eventOf = (...fingers: Finger[]) => {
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
  const read = () =>
    Object.fromEntries(
      Object.entries(values).map(([name, value]) => [name, Number(JSON.stringify(value))]),
    );
  return { touch, gesture, read };
}

test('two fingers enlarge a photo as far as they move apart, but not without end', async () => {
  const { gesture, read } = open();
  await gesture(eventOf([150, 400], [250, 400]), eventOf([100, 400], [300, 400]));
  expect(read()).toMatchObject({ zoom: 2, page: 0 });
  await gesture(eventOf([150, 400], [250, 400]), eventOf([0, 400], [400, 400]));
  expect(read().zoom).toBe(4);
});

test('two quick taps enlarge what lies under them, which can then be moved to its edge, and two more end that', async () => {
  const { touch, gesture, read } = open();
  const at = eventOf([200, 400]);
  const tapTwice = () =>
    act(async () => {
      for (const _tap of [1, 2]) touch(at);
    });
  await tapTwice();
  await gesture(at, eventOf([200, 600]));
  expect(read()).toMatchObject({ zoom: 2.5, x: 0, y: 200, page: 0, pull: 0 });
  await gesture(eventOf([200, 100]), eventOf([200, 790]));
  expect(read().y).toBe(600);
  await tapTwice();
  await gesture(at, eventOf([200, 450]));
  expect(read()).toMatchObject({ zoom: 1, y: 0, pull: 50 });
});
