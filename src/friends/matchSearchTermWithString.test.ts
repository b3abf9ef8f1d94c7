import { matchSearchTermWithString } from './matchSearchTermWithString';

test.each([
  ['010 1234', 'finds', true],
  ['홍 길', 'finds', true],
  ['홍 010', "doesn't find", false],
  ['kim', 'finds', true],
  ['1234', "doesn't find", false],
])('searches the name and the phone number of a contact for "%s"', (query, _label, isFound) => {
  expect(matchSearchTermWithString('홍길동 KIM', '01012345678', query)).toBe(isFound);
});
