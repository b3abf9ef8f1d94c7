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
  [{ initialComponent: 'Grovio_quizAd', cpmAdSetId: 'set-1' }, true, false],
  [{ initialComponent: 'Grovio_quizAd', cpmAdSetId: 'nonCPM' }, false, true],
  [{ cashbackItem: true }, false, false],
])('%j sets isCPMItem to %s and useFallback to %s', (params, isCPMItem, useFallback) => {
  expect(productQueryVariables(params)).toMatchObject({ isCPMItem, useFallback });
});
