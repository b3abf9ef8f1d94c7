/*
 * Checks that spaces and letter case don't matter, and that "010" switches the search to the phone
 * number.
 */
import { matchSearchTermWithString } from './matchSearchTermWithString';

test.each([
  ['010 1234', 'finds', true],
  ['홍 길', 'finds', true],
  ['홍 010', "doesn't find", false],
  ['kim', 'finds', true],
  ['1234', "doesn't find", false],
])('searching for "%s" %s the contact', (query, _label, isFound) => {
  expect(matchSearchTermWithString('홍길동 KIM', '01012345678', query)).toBe(isFound);
});
