import { getHarvestVerificationParams } from './getHarvestVerificationParams';

test.each([
  ['on the last day before the rule', true, '2023-10-31T14:59:00Z'],
  ['when the rule began, at midnight in Korea', false, '2023-10-31T15:00:00Z'],
  ['at an unknown time', false, undefined],
])(
  'a crop planted %s can be harvested by a second account of the same person: %s',
  (_label, isFree, plantedAt) => {
    expect(getHarvestVerificationParams(plantedAt)).toMatchObject({
      benefitType: 'grovio',
      isNotAbusing: isFree,
    });
  },
);
