import { formatReminderHour, hourOfDay, parseHour } from './reminderHour';

test.each([
  ['9', { shown: '9' }],
  ['12', { shown: '12' }],
  ['15', { shown: '3', half: '오후' }],
  ['24', { shown: '12', half: '오전' }],
  ['30', undefined],
])('typed %s', (digits, read) => expect(parseHour(digits)).toEqual(read));

test.each([
  ['9', '오후', 21, '오후 9시'],
  ['9', '오전', 9, '오전 9시'],
  ['12', '오후', 12, '오후 12시'],
  ['12', '오전', 0, '오전 0시'],
] as const)('%s %s', (shown, half, hour, text) => {
  expect(hourOfDay(shown, half)).toBe(hour);
  expect(formatReminderHour(hour)).toBe(text);
});
