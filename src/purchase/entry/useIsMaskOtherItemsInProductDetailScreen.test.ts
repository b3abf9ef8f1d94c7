import { renderHook } from '@testing-library/react-native';
import { useIsMaskOtherItemsInProductDetailScreen } from './useIsMaskOtherItemsInProductDetailScreen';

test.each([
  [{ initialComponent: 'Grovio_Harvest' }, true],
  [{ initialComponent: 'Grovio_Harvest_2' }, false],
  [{ initialComponent: 'grovio_Harvest' }, false],
  [{ initialComponent: 'grovio-shop' }, true],
  [{ initialComponent: 'my-grovio-shop' }, true],
  [{ initialComponent: 'Grovio_lastHarvestPurchase_0' }, true],
  [{ initialComponent: 'Home', enteringComponent: 'freeStore' }, true],
  [{}, false],
])('a page that was opened from %j hides other products: %s', async (entry, hidesOtherProducts) => {
  const { result } = await renderHook(() => useIsMaskOtherItemsInProductDetailScreen(entry));
  expect(result.current).toBe(hidesOtherProducts);
});
