/*
 * Checks how names are joined and which entries of an address book become contacts.
 */
import { buildFullName, toContacts } from './toContacts';

// A full name that is in both fields is used once, but only if it has more than two characters, so
// `Al` is repeated.
test.each([
  ['홍길동', '홍길동', '홍길동'],
  ['길동', '홍', '홍길동'],
  ['John', 'Smith', 'John Smith'],
  ['Al', 'Al', 'Al Al'],
])('given name %s and family name %s become %s', (givenName, familyName, name) => {
  expect(buildFullName(givenName, familyName)).toBe(name);
});

test("returns the first number of each contact, unless it's invalid or the user's own", () => {
  const createContact = (givenName: string, ...numbers: string[]) => ({
    givenName,
    familyName: '',
    phoneNumbers: numbers.map((number) => ({ number })),
  });
  // Two entries hold the user's own number in different notations. `가게` is dropped although its
  // second number is valid, because only the first one counts. The rest is sorted by name.
  const book = [
    createContact('하나', '+82 10-1234-5678'),
    createContact('나', '010-1111-2222'),
    createContact('내 번호', '+82 10-1111-2222'),
    createContact('가게', '없음', '02-123-4567'),
    createContact('두리'),
    createContact('가온', '010 3333 4444', '010 5555 6666'),
  ];
  expect(toContacts(book, '01011112222')).toEqual([
    { name: '가온', phoneNumber: '01033334444' },
    { name: '하나', phoneNumber: '821012345678' },
  ]);
});
