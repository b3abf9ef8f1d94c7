import { createScrollCounter } from './createScrollCounter';

test.each([
  [3, 0],
  [4, 1],
  [100, 1],
])('%d scroll events within a second call `onStep` %d times', (events, steps) => {
  jest.useFakeTimers();
  const onStep = jest.fn();
  const countEvent = createScrollCounter(onStep);
  for (let event = 0; event < events; event++) countEvent();
  jest.advanceTimersByTime(950);
  expect(onStep).toHaveBeenCalledTimes(steps);
});
