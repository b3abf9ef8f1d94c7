import { act, render } from '@testing-library/react-native';
import { UserStore } from '../stores/UserStore';
import { type DeferredBundle, DeferredBundleStore } from './DeferredBundleStore';
import { ProductPagePrerender } from './ProductPagePrerender';

test.each([
  ['renders the hidden skeleton once on the home screen', '추천', 1],
  ['renders no hidden skeleton if a product page is open', 'ProductDetailScreen', 0],
])('%s', async (_label, screenName, times) => {
  const renderPlaceholder = jest.fn(() => null);
  const rest = { preloadProductDetailScreen: () => renderPlaceholder } as unknown as DeferredBundle;
  jest.spyOn(DeferredBundleStore, 'load').mockResolvedValue(rest);
  UserStore.setCurrentScreenName(screenName);
  jest.useFakeTimers();
  render(<ProductPagePrerender />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(renderPlaceholder).toHaveBeenCalledTimes(times);
  jest.useRealTimers();
});
