import { formatPhoneNumber } from './formatPhoneNumber';

test.each([
  ['01012345678', '010-1234-5678'],
  ['0111234567', '011-123-4567'],
  ['', ''],
])('formats "%s" as "%s"', (number, expected) => {
  expect(formatPhoneNumber(number)).toBe(expected);
});
