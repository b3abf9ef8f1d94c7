import { getSnapAfterDrag } from './getSnapAfterDrag';

test.each([
  ['medium', -120, 0, 'large'],
  ['medium', -60, -2, 'large'],
  ['medium', -60, 0, 'medium'],
  ['medium', 150, 2.5, 'medium'],
  ['medium', 210, 2.5, 'close'],
  ['medium', 260, 0, 'close'],
  ['large', 90, 0, 'large'],
  ['large', 110, 0, 'medium'],
  ['large', 400, 0, 'medium'],
] as const)(
  'for a %s sheet that is dragged by %d at speed %d, returns %s',
  (from, dy, vy, expected) => {
    expect(getSnapAfterDrag(from, { dy, vy })).toBe(expected);
  },
);
