import { isSeen } from './ViewObserver';

const frame = { x: 0, y: 100, width: 390, height: 600 };

test.each([
  ['whole in sight', { y: 200, height: 100 }, 1, true],
  ['half in sight, whole wanted', { y: 50, height: 100 }, 1, false],
  ['half in sight, half wanted', { y: 50, height: 100 }, 0.5, true],
  ['any bit of it', { y: 690, height: 100 }, 0, true],
  ['below the frame', { y: 701, height: 100 }, 0, false],
  ['without a height', { y: 300, height: 0 }, 1, true],
])('%s', (_name, place, ratio, expected) => {
  expect(isSeen({ x: 0, width: 100, ...place }, frame, ratio)).toBe(expected);
});
