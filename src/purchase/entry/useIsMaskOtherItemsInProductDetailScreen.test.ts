/*
 * Renders the hook with different origins of the product page and checks whether other products
 * are hidden.
 */
import { renderHook } from '@testing-library/react-native';
import { useIsMaskOtherItemsInProductDetailScreen } from './useIsMaskOtherItemsInProductDetailScreen';

// The first rows show that case and a suffix matter: `Grovio_Harvest` counts as a harvest, but
// `grovio_Harvest` and `Grovio_Harvest_2` don't. The free store is recognised by
// `enteringComponent`, even though `initialComponent` is `Home`.
test.each([
  ['"Grovio_Harvest" hides other products', { initialComponent: 'Grovio_Harvest' }, true],
  ['"Grovio_Harvest_2" shows other products', { initialComponent: 'Grovio_Harvest_2' }, false],
  ['"grovio_Harvest" shows other products', { initialComponent: 'grovio_Harvest' }, false],
  ['"grovio-shop" hides other products', { initialComponent: 'grovio-shop' }, true],
  ['"my-grovio-shop" hides other products', { initialComponent: 'my-grovio-shop' }, true],
  [
    '"Grovio_lastHarvestPurchase_0" hides other products',
    { initialComponent: 'Grovio_lastHarvestPurchase_0' },
    true,
  ],
  [
    'the free store hides other products',
    { initialComponent: 'Home', enteringComponent: 'freeStore' },
    true,
  ],
  ['an unknown origin shows other products', {}, false],
])('the product page opened from %s', async (_label, entry, hidesOtherProducts) => {
  const { result } = await renderHook(() => useIsMaskOtherItemsInProductDetailScreen(entry));
  expect(result.current).toBe(hidesOtherProducts);
});
