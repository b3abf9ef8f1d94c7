import { isInvited } from './isInvited';

const now = Date.parse('2024-03-10T12:00:00Z');
const daysAgo = (days: number) => new Date(now - days * 86_400_000).toISOString();

test.each([
  ['was just invited', { eventDate: daysAgo(0) }, true],
  ['is invited for tomorrow', { eventDate: daysAgo(-0.9) }, true],
  ['is invited for a later day', { eventDate: daysAgo(-1) }, false],
  ['was invited three days ago', { eventDate: daysAgo(3) }, false],
  ['was never invited', {}, false],
  [
    'bought a product of the programme five days ago',
    { eventDate: daysAgo(1), payedAt: daysAgo(5) },
    false,
  ],
  [
    'bought a product of the programme a week ago',
    { eventDate: daysAgo(1), payedAt: daysAgo(7) },
    true,
  ],
])('checks whether a member can take part who %s', (_label, reviewExperienceInfo, expected) => {
  expect(isInvited({ reviewExperienceInfo }, now)).toBe(expected);
});
