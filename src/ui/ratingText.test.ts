import { ratingText } from './ratingText';

test.each([
  [4.31, '4.4'],
  [0, '0.0'],
  // An average that was multiplied by the number of reviews on its way.
  [(1.3 * 13) / 13, '1.3'],
])('%d reads %s', (rating, text) => {
  expect(ratingText(rating)).toBe(text);
});
