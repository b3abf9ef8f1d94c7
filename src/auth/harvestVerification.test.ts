import { harvestVerification } from './harvestVerification';

test.each([
  ['on the last day before the rule', '2023-10-31T14:59:00Z', true],
  ['as the rule began, at midnight in Korea', '2023-10-31T15:00:00Z', false],
  ['nobody knows when', undefined, false],
])(
  'a crop that was planted %s may be harvested once without it: %p',
  (_when, plantedAt, isFree) => {
    expect(harvestVerification(plantedAt)).toMatchObject({
      benefitType: 'grovio',
      isNotAbusing: isFree,
    });
  },
);
