import { matchSearchTermWithString } from './matchSearchTermWithString';

test.each([
  ['010 1234', true],
  ['홍 길', true],
  ['홍 010', false],
  ['kim', true],
  ['1234', false],
])('whether the query %j finds the contact: %p', (query, isFound) => {
  expect(matchSearchTermWithString('홍길동 KIM', '01012345678', query)).toBe(isFound);
});
