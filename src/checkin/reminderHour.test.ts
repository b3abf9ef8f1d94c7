import { formatReminderHour, toHourOfDay, toTwelveHourClock } from './reminderHour';

test.each([
  ['9', '9 without AM or PM', { hourText: '9' }],
  ['12', '12 without AM or PM', { hourText: '12' }],
  ['15', '3 PM', { hourText: '3', amPm: '오후' }],
  ['24', '12 AM', { hourText: '12', amPm: '오전' }],
  ['30', 'an invalid hour', undefined],
])('parses "%s" as %s', (digits, _label, parsedHour) =>
  expect(toTwelveHourClock(digits)).toEqual(parsedHour),
);

test.each([
  ['9', '오후', 21, '오후 9시'],
  ['9', '오전', 9, '오전 9시'],
  ['12', '오후', 12, '오후 12시'],
  ['12', '오전', 0, '오전 0시'],
] as const)(
  'converts %s %s to the hour %i, and formats that hour as "%s"',
  (hourText, amPm, hour, text) => {
    expect(toHourOfDay(hourText, amPm)).toBe(hour);
    expect(formatReminderHour(hour)).toBe(text);
  },
);
