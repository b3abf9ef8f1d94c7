import { act, render } from '@testing-library/react-native';
import { UserStore } from '../stores/UserStore';
import { ProductPageRehearsal } from './ProductPageRehearsal';
import { type RestOfShop, RestOfShopStore } from './RestOfShopStore';

test.each([
  ['추천', 1],
  ['ProductDetailScreen', 0],
])('on the screen %s a product page is rehearsed %i times', async (screenName, times) => {
  const draw = jest.fn(() => null);
  const rest = { prepareProductDetailScreen: () => draw } as unknown as RestOfShop;
  jest.spyOn(RestOfShopStore, 'load').mockResolvedValue(rest);
  UserStore.setCurrentScreenName(screenName);
  jest.useFakeTimers();
  render(<ProductPageRehearsal />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(draw).toHaveBeenCalledTimes(times);
  jest.useRealTimers();
});
