import { act } from '@testing-library/react-native';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import {
  type ScreenNavigationForPage,
  useScreenNavigationForPage,
} from './useScreenNavigationForPage';

test('opens a product once if the page requests it twice', async () => {
  let go: ScreenNavigationForPage;
  const Page = () => {
    go = useScreenNavigationForPage();
    return null;
  };
  await openScreen({ Page, ProductDetailScreen: null });
  const product = { screen: 'ProductDetailScreen', prop: { itemId: 'apple' } };
  await act(async () => {
    go.push(product);
    go.push(product);
  });
  expect(getScreenNames()).toEqual(['Page', 'ProductDetailScreen']);
});
