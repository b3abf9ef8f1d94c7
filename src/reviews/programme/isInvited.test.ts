/*
 * Checks isInvited against one fixed time, so the results don't depend on the day the tests run.
 */
import { isInvited } from './isInvited';

const now = Date.parse('2024-03-10T12:00:00Z');
/**
 * Negative arguments give future times. daysAgo(-1) is exactly one day after `now`, which the
 * strict `<` in isInvited rejects, while daysAgo(-0.9) still passes.
 */
const daysAgo = (days: number) => new Date(now - days * 86_400_000).toISOString();

test.each([
  ['can take part on the event date', { eventDate: daysAgo(0) }, true],
  ['can take part less than a day before the event date', { eventDate: daysAgo(-0.9) }, true],
  ["can't take part a full day before the event date", { eventDate: daysAgo(-1) }, false],
  ["can't take part three days after the event date", { eventDate: daysAgo(3) }, false],
  ["can't take part without an invitation", {}, false],
  [
    "can't take part five days after a purchase in the program",
    { eventDate: daysAgo(1), payedAt: daysAgo(5) },
    false,
  ],
  [
    'can take part a week after a purchase in the program',
    { eventDate: daysAgo(1), payedAt: daysAgo(7) },
    true,
  ],
])('a member %s', (_label, reviewExperienceInfo, expected) => {
  expect(isInvited({ reviewExperienceInfo }, now)).toBe(expected);
});
