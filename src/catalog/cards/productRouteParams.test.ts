/*
 * Checks how a pressed card and the parameters of its list are merged into the parameters of the
 * product page. The first test covers a product without a deal, the second one a deal and values
 * that the list overrides.
 */
import { productRouteParams } from './productRouteParams';

/**
 * Without a deal group, the regular price of 950 also serves as the displayed price.
 */
const product = {
  _id: 'item',
  variantGroups: { dealVariantGroup: null, originalVariantGroup: { minTeamPurchasePrice: 950 } },
  skuCatalogMeta: { skuCatalogId: 'catalogue', skuCatalogGroupId: 'group' },
};

test('passes the params and the search query of the list to the product page', () => {
  const list = {
    dealType: 'timeDeal',
    query: '신발',
    enteringComponent: 'CheckIn_Browsing_browsingMission',
    initialComponent: null,
    index: 3,
  };
  // The reward is 950 / 100 = 9.5, without rounding. `recoMeta` is undefined in the result, which
  // `toEqual` ignores.
  expect(
    productRouteParams({ ad: null, newRecoMeta: 'reco', sku: { _id: '12' }, product }, list),
  ).toEqual({
    itemId: 'item',
    itemInfo: {
      adInfo: null,
      newRecoMeta: 'reco',
      query: '신발',
      skuCatalogId: 'catalogue',
      skuCatalogGroupId: 'group',
      skuId: '12',
    },
    type: 'timeDeal',
    nonDealTeamPurchasePrice: 950,
    dailyCheckInRewardPrice: 9.5,
    query: '신발',
    enteringComponent: 'CheckIn_Browsing_browsingMission',
    initialComponent: 'CheckIn_Browsing_browsingMission',
    index: 3,
  });
});

test('takes the `itemId` from the list and the deal type from the product', () => {
  const deal = { type: 'TIME_DEAL' };
  const variantGroups = {
    dealVariantGroup: { minTeamPurchasePrice: 800 },
    originalVariantGroup: { minTeamPurchasePrice: 950 },
  };
  const list = { dealType: 'other', itemId: 'from the list', initialComponent: 'home' };
  // The reward follows the deal price, 800 / 100 = 8, while `nonDealTeamPurchasePrice` keeps the
  // regular 950.
  expect(productRouteParams({ product: { ...product, deal, variantGroups } }, list)).toMatchObject({
    itemId: 'from the list',
    type: 'TIME_DEAL',
    nonDealTeamPurchasePrice: 950,
    dailyCheckInRewardPrice: 8,
    initialComponent: 'home',
  });
});
