import { getHarvestVerificationParams } from './getHarvestVerificationParams';

test.each([
  [
    "doesn't apply to a crop planted on the day before the limit began",
    true,
    '2023-10-31T14:59:00Z',
  ],
  [
    'applies to a crop planted when the limit began, at midnight in Korea',
    false,
    '2023-10-31T15:00:00Z',
  ],
  ['applies to a crop without a known planting time', false, undefined],
])('the limit to one account per person %s', (_label, isFree, plantedAt) => {
  expect(getHarvestVerificationParams(plantedAt)).toMatchObject({
    benefitType: 'grovio',
    isNotAbusing: isFree,
  });
});
