/*
 * Checks the order of the links, with each letter standing for one link.
 */
import { arrangeQuickLinks } from './arrangeQuickLinks';

// In the third case, `L` takes tenth place and moves `z` back to the eleventh.
test.each([
  ['column by column', 'ab', 'xy', {}, 'axby'],
  ['with `filler` if the number of links is odd', 'abc', 'xy', {}, 'axbycF'],
  ['with `live` in tenth place', 'abcde', 'vwxyz', { live: 'L', last: 'Z' }, 'avbwcxdyeLzZ'],
  ['with `live` at the end if there are fewer than ten links', 'a', '', { live: 'L' }, 'aFL'],
])('arranges the links %s', (_label, first, second, more, order) => {
  const rows = { first: [...first], second: [...second], filler: 'F' };
  expect(arrangeQuickLinks({ ...rows, ...more }).join('')).toBe(order);
});
