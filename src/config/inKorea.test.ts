/*
 * Checks that 20:30 UTC becomes 05:30 the next day.
 */
import { inKorea } from './inKorea';

test('an evening in London is the next morning in Korea', () => {
  expect(inKorea('2024-03-01T20:30:00Z').format('YYYY-MM-DD HH:mm')).toBe('2024-03-02 05:30');
});
