import { isIntersecting, ViewObserver } from './ViewObserver';

afterEach(() => jest.useRealTimers());

const frame = { x: 0, y: 100, width: 390, height: 600 };

test.each([
  ['fully visible', { y: 200, height: 100 }, 1, true],
  ['half visible, with ratio 1', { y: 50, height: 100 }, 1, false],
  ['half visible, with ratio 0.5', { y: 50, height: 100 }, 0.5, true],
  ['barely visible, with ratio 0', { y: 690, height: 100 }, 0, true],
  ['below the frame', { y: 701, height: 100 }, 0, false],
  ['visible, but has no height', { y: 300, height: 0 }, 1, true],
])('isIntersecting for a view that is %s', (_name, bounds, ratio, expected) => {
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
  await jest.advanceTimersByTimeAsync(0);
  frames.row.y = 100;
  observer.broadcast();
  await jest.advanceTimersByTimeAsync(200);
  stop();
  expect(reported).toEqual([false, true]);
});
