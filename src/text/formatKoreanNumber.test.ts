import { formatKoreanNumber } from './formatKoreanNumber';

test.each([
  [999, '999'],
  [1000, '1천'],
  [1250, '1.3천'],
  [9999, '10천'],
  [10_000, '1만'],
  [12_345, '1.2만'],
  [1_234_567, '123.5만'],
])('formats %d as "%s"', (number, text) => {
  expect(formatKoreanNumber(number)).toBe(text);
});
