import { act, fireEvent, screen } from '@testing-library/react-native';

/**
 * For tests only: from now on the clock stands still, and countdowns with it, until `passSeconds` moves them. Everything
 * else takes the time that it needs.
 */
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

/** Waits for a text, as `findAllByText` does, which counts by the clock that stands still. */
export async function findTextsWithFrozenClock(text: string | RegExp) {
  for (
    let waitedMs = 0;
    waitedMs < timeoutMs && !screen.queryAllByText(text).length;
    waitedMs += stepMs
  )
    await act(() => new Promise((done) => setTimeout(done, stepMs)));
  return screen.getAllByText(text);
}

/** Scrolls the list around a text by a second, which is over at once, as is the rest that follows. */
export function scrollForASecond(textInList: ReturnType<typeof screen.getByText>) {
  const timers = jest.spyOn(global, 'setTimeout');
  timers.mockImplementation(((callback: () => void) => setImmediate(callback)) as never);
  fireEvent.scroll(textInList, { nativeEvent: { contentOffset: { y: 100 } } });
  timers.mockRestore();
}
