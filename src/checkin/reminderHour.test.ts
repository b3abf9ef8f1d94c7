import { formatReminderHour, parseHour, toHourOfDay } from './reminderHour';

test.each([
  ['9', { hourText: '9' }],
  ['12', { hourText: '12' }],
  ['15', { hourText: '3', amPm: '오후' }],
  ['24', { hourText: '12', amPm: '오전' }],
  ['30', undefined],
])('parses "%s" as %j', (digits, parsedHour) => expect(parseHour(digits)).toEqual(parsedHour));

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
