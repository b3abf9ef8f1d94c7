/*
 * Checks the visibility calculation with plain rectangles, and then the throttled observer with
 * fake views whose positions the test can change. Fake timers control when the delayed check runs.
 */
import { isIntersecting, ViewObserver } from './ViewObserver';

afterEach(() => jest.useRealTimers());

/**
 * Covers y from 100 to 700.
 */
const frame = { x: 0, y: 100, width: 390, height: 600 };

// The view at y 50 shows 50 of its 100 units. Its visible area of 100 * 50 = 5000 reaches the
// 4999.5 needed for ratio 0.5, but not the 9999.5 needed for ratio 1.
test.each([
  ['visible if it is inside the frame', { y: 200, height: 100 }, 1, true],
  ['not visible if half of it is outside, with ratio 1', { y: 50, height: 100 }, 1, false],
  ['visible if half of it is outside, with ratio 0.5', { y: 50, height: 100 }, 0.5, true],
  ['visible if it overlaps the frame slightly, with ratio 0', { y: 690, height: 100 }, 0, true],
  ['not visible below the frame, with ratio 0', { y: 701, height: 100 }, 0, false],
  ['visible inside the frame even without a height', { y: 300, height: 0 }, 1, true],
])('a view is %s', (_name, bounds, ratio, expected) => {
  expect(isIntersecting({ x: 0, width: 100, ...bounds }, frame, ratio)).toBe(expected);
});

test('reports what is visible after a fast scroll, although the last events were throttled', async () => {
  jest.useFakeTimers();
  const frames = { frame, row: { ...frame, y: 900 } };
  const viewOf = (name: keyof typeof frames) =>
    ({
      measureInWindow(callback: (...bounds: number[]) => void) {
        const { x, y, width, height } = frames[name];
        callback(x, y, width, height);
      },
    }) as never;
  const reported: boolean[] = [];
  const observer = new ViewObserver();
  observer.setFrame(viewOf('frame'));
  const onEntry = ({ intersecting }: { intersecting: boolean }) => reported.push(intersecting);
  observer.observe({ view: viewOf('row'), ratio: 0.5, onEntry });
  const stop = observer.listen();
  // Lets the measurement promises settle, so that the row is reported at y 900 before it moves.
  await jest.advanceTimersByTimeAsync(0);
  frames.row.y = 100;
  // Falls into the throttle period that `listen` started, so the check runs only when the 100 ms
  // timer ends.
  observer.broadcast();
  await jest.advanceTimersByTimeAsync(200);
  stop();
  expect(reported).toEqual([false, true]);
});
