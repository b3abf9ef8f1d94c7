import { getHarvestVerificationParams } from './getHarvestVerificationParams';

test.each([
  ["doesn't apply to a crop planted in October 2023", true, '2023-10-31T14:59:00Z'],
  ['applies to a crop planted in November 2023 (Korean time)', false, '2023-10-31T15:00:00Z'],
  ['applies to a crop without a known planting time', false, undefined],
])('the limit of one account per person %s', (_label, isFree, plantedAt) => {
  expect(getHarvestVerificationParams(plantedAt)).toMatchObject({
    benefitType: 'grovio',
    isNotAbusing: isFree,
  });
});
