/*
 * Checks that integers and digit strings become ids, while empty, missing or other params give -1.
 */
import { parseCategoryId } from './categoryRoute';

test.each([
  [401, 401],
  ['401', 401],
  [0, 0],
  ['', -1],
  [null, -1],
  [undefined, -1],
  ['과일', -1],
  [[], -1],
])('parses %p as category %i', (given, id) => {
  expect(parseCategoryId(given)).toBe(id);
});
