import { createScrollStepHandler } from './createScrollStepHandler';

test.each([
  [3, 0],
  [4, 1],
  [100, 1],
])('after %d scroll events in one second, the number of `onStep` calls is %d', (events, steps) => {
  jest.useFakeTimers();
  const onStep = jest.fn();
  const countEvent = createScrollStepHandler(onStep);
  for (let event = 0; event < events; event++) countEvent();
  jest.advanceTimersByTime(950);
  expect(onStep).toHaveBeenCalledTimes(steps);
});
