/*
 * Checks the point and food rewards of the same card side by side, for lists that reward either
 * kind. A deal lowers the price on which the reward is based, and an advertised product doubles
 * the points but not the food.
 */
import { useTypedGrovioFoodReward } from './useTypedGrovioFoodReward';
import { useTypedGrovioPointReward } from './useTypedGrovioPointReward';

// Returns the record itself instead of reading a Relay fragment, so plain objects can serve as
// fragment references. The rest of the library stays real.
jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  readInlineData: (_document: unknown, record: unknown) => record,
}));

const deal = { minTeamPurchasePrice: 7000 };
/**
 * Counts only in the rows whose deal is null; the other rows use the 7000 of the deal.
 */
const prices = { minTeamPurchasePrice: 25_000 };

test.each([
  ['a product in a deal', deal, false, '100', '10,000'],
  ['an advertised product in a deal', deal, true, '200', '10,000'],
  ['a product at its regular price', null, false, '400', '30,000'],
  ['an advertised product at its regular price', null, true, '800', '30,000'],
])('calculates the rewards for %s', (_, dealVariantGroup, isAdItem, won, grams) => {
  const variantGroups = { dealVariantGroup, originalVariantGroup: prices };
  const card = { ad: { isAdItem }, product: { variantGroups } } as never;
  const getRewardTexts = (isFrom: string) => [
    useTypedGrovioPointReward({ isFrom, catalogRef: card }),
    useTypedGrovioFoodReward({ isFrom, catalogCardRef: card }),
  ];
  // Both amounts are calculated whatever the list rewards. Only the two flags depend on `isFrom`.
  expect(getRewardTexts('CheckIn_Search_SearchResult')).toEqual([
    { pointRewardingScenario: true, grovioPointRewardText: won },
    { foodRewardingScenario: false, grovioFoodRewardText: grams },
  ]);
  expect(getRewardTexts('CheckIn_Browsing_browsingMission')).toMatchObject([
    { pointRewardingScenario: false },
    { foodRewardingScenario: true },
  ]);
});
