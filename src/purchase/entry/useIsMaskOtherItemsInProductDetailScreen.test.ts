import { renderHook } from '@testing-library/react-native';
import { useIsMaskOtherItemsInProductDetailScreen } from './useIsMaskOtherItemsInProductDetailScreen';

test.each([
  ['hides other products for "Grovio_Harvest"', { initialComponent: 'Grovio_Harvest' }, true],
  ['shows other products for "Grovio_Harvest_2"', { initialComponent: 'Grovio_Harvest_2' }, false],
  ['shows other products for "grovio_Harvest"', { initialComponent: 'grovio_Harvest' }, false],
  ['hides other products for "grovio-shop"', { initialComponent: 'grovio-shop' }, true],
  ['hides other products for "my-grovio-shop"', { initialComponent: 'my-grovio-shop' }, true],
  [
    'hides other products for "Grovio_lastHarvestPurchase_0"',
    { initialComponent: 'Grovio_lastHarvestPurchase_0' },
    true,
  ],
  [
    'hides other products in the free store',
    { initialComponent: 'Home', enteringComponent: 'freeStore' },
    true,
  ],
  ['shows other products without an origin', {}, false],
])('the product page %s', async (_label, entry, hidesOtherProducts) => {
  const { result } = await renderHook(() => useIsMaskOtherItemsInProductDetailScreen(entry));
  expect(result.current).toBe(hidesOtherProducts);
});
