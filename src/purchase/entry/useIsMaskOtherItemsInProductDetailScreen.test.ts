import { renderHook } from '@testing-library/react-native';
import { useIsMaskOtherItemsInProductDetailScreen } from './useIsMaskOtherItemsInProductDetailScreen';

test.each([
  ['hides other products for a harvest', { initialComponent: 'Grovio_Harvest' }, true],
  [
    'shows other products for an unknown origin that begins like a harvest',
    { initialComponent: 'Grovio_Harvest_2' },
    false,
  ],
  [
    'shows other products for a harvest in another spelling',
    { initialComponent: 'grovio_Harvest' },
    false,
  ],
  [
    'hides other products for an origin that begins with "grovio-"',
    { initialComponent: 'grovio-shop' },
    true,
  ],
  [
    'hides other products for an origin that contains "grovio-"',
    { initialComponent: 'my-grovio-shop' },
    true,
  ],
  [
    'hides other products for the last harvest',
    { initialComponent: 'Grovio_lastHarvestPurchase_0' },
    true,
  ],
  [
    'hides other products in the free store',
    { initialComponent: 'Home', enteringComponent: 'freeStore' },
    true,
  ],
  ['shows other products without an origin', {}, false],
])('%s', async (_label, entry, hidesOtherProducts) => {
  const { result } = await renderHook(() => useIsMaskOtherItemsInProductDetailScreen(entry));
  expect(result.current).toBe(hidesOtherProducts);
});
