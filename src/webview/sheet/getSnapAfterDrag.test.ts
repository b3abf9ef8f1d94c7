/*
 * Checks the limits of distance and speed at which a released sheet changes size or closes.
 */
import { getSnapAfterDrag, type SheetSnap } from './getSnapAfterDrag';

test('the distance and speed of a drag decide the new size of a sheet', () => {
  const snapAfterDrag = (from: SheetSnap, dy: number, vy: number) =>
    getSnapAfterDrag(from, { dy, vy });
  expect(snapAfterDrag('medium', -120, 0)).toBe('large');
  expect(snapAfterDrag('medium', -60, -2)).toBe('large');
  expect(snapAfterDrag('medium', -60, 0)).toBe('medium');
  // Fast enough to close, but 150 is short of the 200 points that a fast drag needs.
  expect(snapAfterDrag('medium', 150, 2.5)).toBe('medium');
  expect(snapAfterDrag('medium', 210, 2.5)).toBe('close');
  expect(snapAfterDrag('medium', 260, 0)).toBe('close');
  expect(snapAfterDrag('large', 90, 0)).toBe('large');
  expect(snapAfterDrag('large', 110, 0)).toBe('medium');
  // A slow drag from `large` stops at `medium`, however long.
  expect(snapAfterDrag('large', 400, 0)).toBe('medium');
});
