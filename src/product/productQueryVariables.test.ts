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
    'requests no fallback price for an advertised product',
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'set-1' },
    true,
    false,
  ],
  [
    "requests a fallback price for a product that isn't advertised",
    { initialComponent: 'Grovio_quizAd', cpmAdSetId: 'nonCPM' },
    false,
    true,
  ],
  ['requests no fallback price for a product with cash back', { cashbackItem: true }, false, false],
])('%s', (_label, params, isCPMItem, useFallback) => {
  expect(productQueryVariables(params)).toMatchObject({ isCPMItem, useFallback });
});
