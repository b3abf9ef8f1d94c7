/*
 * Feeds a table of partial products to `toLegacyCharacteristic`, with and without a paid
 * placement, and checks the commission rate and deal type that come out. It calls the pure
 * function rather than the hook, so it needs no Relay environment or rendering.
 */
import { toLegacyCharacteristic } from './useGetLegacyCharacteristic';

const deal = { type: 'timeDeal', commissionRate: 0.1 };

test.each<[string, object, boolean, object]>([
  [
    'the agreed commission',
    { settlementPolicy: { commissionPercent: 12 } },
    false,
    { commissionRate: 0.12 },
  ],
  [
    'a commission of at most 5 % for a paid placement',
    { settlementPolicy: { commissionPercent: 12 } },
    true,
    { commissionRate: 0.05 },
  ],
  [
    'a lower agreed commission for a paid placement',
    { settlementPolicy: { commissionPercent: 3 } },
    true,
    { commissionRate: 0.03 },
  ],
  [
    'the commission of the deal',
    { deal, settlementPolicy: { commissionPercent: 0 } },
    false,
    { commissionRate: 0.1, dealType: 'timeDeal' },
  ],
  [
    'the type of `dealV2` if there is also a `deal`',
    { deal, dealV2: { dealType: 'HALF_DAY_DEAL_PART2' } },
    false,
    { dealType: 'halfDayDeal_part2' },
  ],
  [
    'no deal for a paid placement',
    { deal, dealV2: { dealType: 'TEN_MINUTE_DEAL' } },
    true,
    { dealType: null },
  ],
  [
    'an unknown deal type as it is',
    { dealV2: { dealType: 'MOON_DEAL' } },
    false,
    { dealType: 'MOON_DEAL' },
  ],
])('the order contains %s', (_, product, isCPMItem, expected) => {
  // `toMatchObject` compares just the fields a row names, so a row about the commission doesn't
  // pin `dealType` or `roas`.
  expect(toLegacyCharacteristic(product, isCPMItem)).toMatchObject(expected);
});
