import { arrangeQuickLinks } from './arrangeQuickLinks';

test.each([
  ['ab', 'xy', {}, 'axby'],
  ['abc', 'xy', {}, 'axbycF'],
  ['abcde', 'vwxyz', { live: 'L', last: 'Z' }, 'avbwcxdyeLzZ'],
  ['a', '', { live: 'L' }, 'aFL'],
])('arranges %s above %s with %j as %s', (first, second, more, order) => {
  const rows = { first: [...first], second: [...second], filler: 'F' };
  expect(arrangeQuickLinks({ ...rows, ...more }).join('')).toBe(order);
});
