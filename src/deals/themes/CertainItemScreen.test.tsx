import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { ItemStore } from '../../stores/ItemStore';
import { signInForTest } from '../../stores/signInForTest';
import { ToastStore } from '../../stores/ToastStore';
import { CertainItemScreen } from './CertainItemScreen';

const backend = testBackend();
const open = (screenName: string, isFrom?: string) =>
  openScreen({ Home: null, CertainItemScreen, ProductDetailScreen: null }, 'CertainItemScreen', {
    screenName,
    isFrom,
  });

test('passes the deal type and the name of the list to the product page', async () => {
  await signInForTest(backend);
  const query =
    '{ legacyTheme(screenName: "cozyHome") { products(first: 12) { edges { node { _id title deal { type } } } } } }';
  const { data } = await backend.call('POST', '/bff/graphql', { query });
  const products = data.legacyTheme.products.edges.map(({ node }: { node: object }) => node);
  const index = products.findIndex((each: (typeof products)[0]) => each.deal);
  const { _id, title, deal } = products[index];
  await open('cozyHome');
  expect((await screen.findAllByText('포근한 집 만들기')).length).toBeGreaterThan(0);
  // This product is on the second page.
  await screen.findByText(products[11].title);
  const dealItem = screen.getByText(title);
  await act(async () => fireEvent.press(dealItem));
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    itemId: _id,
    type: deal.type,
    isFrom: 'CertainItemScreen_cozyHome',
    enteringComponent: 'CertainItemScreen_cozyHome',
    index,
  });
});

test('closes with a message if the event is over', async () => {
  await signInForTest(backend);
  await open('lastYear');
  await waitFor(() => expect(getScreenNames()).toEqual(['Home']));
  expect(ToastStore.toasts.map(({ content }) => content)).toEqual(['이벤트가 종료되었어요.']);
});

test('loads the list after a retry', async () => {
  await signInForTest(backend);
  const operation = 'ThemeProductsLoaderQuery';
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, status: 500, times: 1 });
  await open('groceryTopReviewItems', 'Grovio_outlet');
  const retryButton = await screen.findByText('다시 시도');
  await act(async () => fireEvent.press(retryButton));
  expect((await screen.findAllByText('주미보가 100% 보장')).length).toBeGreaterThan(0);
  expect(ItemStore.journeyBlock).toBe('Grovio_outlet');
});
