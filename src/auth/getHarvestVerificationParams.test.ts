import { getHarvestVerificationParams } from './getHarvestVerificationParams';

test.each([
  ['on the last day before the rule', true, '2023-10-31T14:59:00Z'],
  ['as the rule began, at midnight in Korea', false, '2023-10-31T15:00:00Z'],
  ['nobody knows when', false, undefined],
])(
  'a crop that was planted %s may be harvested once by who has not proved who they are: %s',
  (_label, isFree, plantedAt) => {
    expect(getHarvestVerificationParams(plantedAt)).toMatchObject({
      benefitType: 'grovio',
      isNotAbusing: isFree,
    });
  },
);
