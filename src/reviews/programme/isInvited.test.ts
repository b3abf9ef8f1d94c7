import { isInvited } from './isInvited';

const now = Date.parse('2024-03-10T12:00:00Z');
const daysAgo = (days: number) => new Date(now - days * 86_400_000).toISOString();

test.each([
  ['just invited', { eventDate: daysAgo(0) }, true],
  ['invited for tomorrow', { eventDate: daysAgo(-0.9) }, true],
  ['invited for later', { eventDate: daysAgo(-1) }, false],
  ['invited three days ago', { eventDate: daysAgo(3) }, false],
  ['never invited', {}, false],
  ['busy with a product', { eventDate: daysAgo(1), payedAt: daysAgo(5) }, false],
  ['done with one', { eventDate: daysAgo(1), payedAt: daysAgo(7) }, true],
])('a member who is %s', (_label, reviewExperienceInfo, expected) => {
  expect(isInvited({ reviewExperienceInfo }, now)).toBe(expected);
});
