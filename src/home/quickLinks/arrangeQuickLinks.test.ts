import { arrangeQuickLinks } from './arrangeQuickLinks';

test.each([
  ['column by column', 'ab', 'xy', {}, 'axby'],
  ['with a filler if their number is odd', 'abc', 'xy', {}, 'axbycF'],
  ['with the live link in tenth place', 'abcde', 'vwxyz', { live: 'L', last: 'Z' }, 'avbwcxdyeLzZ'],
  ['with the live link at the end if there are fewer than ten', 'a', '', { live: 'L' }, 'aFL'],
])('arranges the links %s', (_label, first, second, more, order) => {
  const rows = { first: [...first], second: [...second], filler: 'F' };
  expect(arrangeQuickLinks({ ...rows, ...more }).join('')).toBe(order);
});
