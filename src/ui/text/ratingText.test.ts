import { ratingText } from './ratingText';

test.each([
  [4.31, '4.4'],
  [0, '0.0'],
  // An average with a floating-point error.
  [(1.3 * 13) / 13, '1.3'],
])('formats %d as %s', (rating, text) => {
  expect(ratingText(rating)).toBe(text);
});
