import { inKorea } from './inKorea';

// What the engine of phones makes of a date cannot be read back as one.
beforeEach(() => void jest.spyOn(Date.prototype, 'toLocaleString').mockReturnValue('no date'));

test.each([
  ['an evening in London is the next morning', '2024-03-01T20:30:00Z', '2024-03-02 05:30'],
  ['a day alone begins at midnight', '2024-03-02', '2024-03-02 00:00'],
  ['what a courier writes', '2024-03-02 18:05:03', '2024-03-02 18:05'],
  ['what another courier writes', '2024.03.02 18:05', '2024-03-02 18:05'],
  ['a moment that is there already stays', inKorea('2024-03-01T20:30:00Z'), '2024-03-02 05:30'],
])('%s in Korea', (_, moment, shown) => {
  expect(inKorea(moment).format('YYYY-MM-DD HH:mm')).toBe(shown);
});

test('days are counted from midnight to midnight in Korea', () => {
  const day = (moment: string) => inKorea(moment).startOf('day');
  expect(day('2024-03-02T15:00:00Z').diff(day('2024-03-02T14:59:00Z'), 'day')).toBe(1);
  expect(day('2024-03-02T15:00:00Z').toISOString()).toBe('2024-03-02T15:00:00.000Z');
});
