import { act, fireEvent, screen } from '@testing-library/react-native';

/** For tests: freezes `Date` and intervals until `passSeconds`. `setTimeout` and requests still run normally. */
export const freezeClock = () =>
  jest.useFakeTimers({
    doNotFake: [
      'setTimeout',
      'clearTimeout',
      'setImmediate',
      'clearImmediate',
      'nextTick',
      'queueMicrotask',
      'performance',
      'hrtime',
    ],
  });

export const passSeconds = (seconds: number) =>
  act(async () => jest.advanceTimersByTime(seconds * 1000));

const stepMs = 20;
const timeoutMs = 20_000;

/** `findAllByText` would check only once, because it polls with `setInterval`, which is frozen. */
export async function findTextsWithFrozenClock(text: string | RegExp) {
  for (
    let waitedMs = 0;
    waitedMs < timeoutMs && !screen.queryAllByText(text).length;
    waitedMs += stepMs
  )
    await act(() => new Promise((done) => setTimeout(done, stepMs)));
  return screen.getAllByText(text);
}

/** Simulates a second of scrolling without waiting. */
export function scrollForASecond(textInList: ReturnType<typeof screen.getByText>) {
  const timers = jest.spyOn(global, 'setTimeout');
  timers.mockImplementation(((callback: () => void) => setImmediate(callback)) as never);
  fireEvent.scroll(textInList, { nativeEvent: { contentOffset: { y: 100 } } });
  timers.mockRestore();
}
