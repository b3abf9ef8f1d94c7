/*
 * Covers the two functions behind the card form: one spreads entered digits over the eight fields
 * and picks the next focus, the other counts how many parts are complete. Both work on plain
 * arrays of texts, so no component is rendered.
 */
import { countCompletedSteps, emptyCard, fillCardField } from './cardFields';

/**
 * Fills up the missing fields with empty texts, so that the array has eight entries: `card('123')`
 * is '123' followed by seven empty ones.
 */
const card = (...texts: string[]) =>
  emptyCard.map((empty, fieldIndex) => texts[fieldIndex] ?? empty);

// The last column is the field to focus. `undefined` leaves the focus alone, because the field
// isn't full or was full before; -1 means that no later field has room. A paste of more than 12
// digits counts as a whole number and starts at the first field, even when pasted into the third.
// With 15 digits the fourth field gets '123', so the focus goes there.
test.each([
  ['a digit is typed', card('123'), 0, '1234', card('1234'), 1],
  ['too many digits are typed', card('1234', '5678'), 0, '12345', card('1234', '5678'), undefined],
  [
    'a whole card number is pasted',
    card(),
    0,
    '5409-1234 5678-4321',
    card('5409', '1234', '5678', '4321'),
    4,
  ],
  [
    'a whole card number is pasted into a later group',
    card('1'),
    2,
    '5409123456784321',
    card('5409', '1234', '5678', '4321'),
    4,
  ],
  [
    'the pasted card number has 15 digits',
    card(),
    0,
    '371234567890123',
    card('3712', '3456', '7890', '123'),
    3,
  ],
  ['two groups are pasted', card('5409'), 1, '12345678', card('5409', '1234', '5678'), 3],
  ['month and year are entered at once', card(), 4, '12/2030', card('', '', '', '', '12', '30'), 6],
  ['autofill enters a year with four digits', card(), 5, '2030', card('', '', '', '', '', '30'), 6],
  [
    'a business number is pasted',
    card(),
    7,
    '123-45-67890',
    [...card().slice(1), '1234567890'],
    -1,
  ],
  ['a digit is deleted', card('1234'), 0, '123', card('123'), undefined],
])(
  'returns the correct card fields and focus when %s',
  (_label, previousCard, fieldIndex, text, after, next) => {
    expect(fillCardField(previousCard, fieldIndex, text)).toEqual({ card: after, next });
  },
);

// Counting stops at the first unfinished part. The number is complete once its fourth field has
// three digits, so '43' gives 0 and '432' gives 1. Year and password need one digit, the birth
// date six.
test.each([
  [0, 'the card number lacks two digits', card('5409', '1234', '5678', '43')],
  [1, 'the card number has 15 digits', card('5409', '1234', '5678', '432')],
  [2, 'a digit of the year is entered', card('5409', '1234', '5678', '4321', '12', '3')],
  [3, 'a digit of the password is entered', card('5409', '1234', '5678', '4321', '12', '30', '1')],
  [
    4,
    'the birth date is entered',
    card('5409', '1234', '5678', '4321', '12', '30', '12', '790502'),
  ],
])('counts %i complete parts of the form when %s', (step, _label, texts) => {
  expect(countCompletedSteps(texts)).toBe(step);
});
