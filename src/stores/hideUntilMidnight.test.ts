/*
 * Fakes the clock at 21:30 on 31 December, so that the next midnight also changes the month and
 * the year.
 */
import { readStored } from '../platform/storage';
import { hideUntilMidnight } from './hideUntilMidnight';

test('stores the next midnight in local time', async () => {
  jest.useFakeTimers({
    now: new Date(2026, 11, 31, 21, 30),
    doNotFake: ['nextTick', 'setImmediate'],
  });
  hideUntilMidnight('sheet');
  expect(await readStored('sheet')).toBe(new Date(2027, 0, 1).toISOString());
  jest.useRealTimers();
});
