import { normalizePhoneNumber } from './normalizePhoneNumber';

test.each([
  ['010-1234-5678', '01012345678'],
  ['+82 10-1234-5678', '01012345678'],
  [' +82 (0)10 1234 5678', '01012345678'],
  ['\u202a(+82) 10-1234-5678', '01012345678'],
  ['0101234567890', '01012345678'],
])('normalizes "%s" to %s', (text, digits) => {
  expect(normalizePhoneNumber(text, 11)).toBe(digits);
});
