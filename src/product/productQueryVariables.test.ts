import { productQueryVariables } from './productQueryVariables';

test('replaces missing params with defaults', () => {
  expect(productQueryVariables({ itemId: 'apple' })).toEqual({
    itemId: 'apple',
    dealType: null,
    useFallback: true,
    skuCatalogId: '',
    skuCatalogGroupId: null,
    selectedOptionId: null,
    isCPMItem: false,
  });
});

test.each([
  [
    'does not accept the price of another deal for a paid placement',
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'set-1' },
    true,
    false,
  ],
  [
    'accepts the price of another deal outside paid placements',
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'nonCPM' },
    false,
    true,
  ],
  [
    "doesn't accept the price of another deal for a cash back product",
    { cashbackItem: true },
    false,
    false,
  ],
])('%s', (_label, params, isCPMItem, useFallback) => {
  expect(productQueryVariables(params)).toMatchObject({ isCPMItem, useFallback });
});
