import { productQueryVariables } from './productQueryVariables';

test('what the opener did not say is sent as nothing', () => {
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
])(
  '%j asks for the price of a paid placement: %s, or of any deal: %s',
  (params, isCPMItem, useFallback) => {
    expect(productQueryVariables(params)).toMatchObject({ isCPMItem, useFallback });
  },
);
