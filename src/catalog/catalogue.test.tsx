/*
 * Runs the product list against a test backend and checks what it requests and how it labels its
 * cards. `openList` shows the list and returns the labels, and `firstQuery` returns the first
 * GraphQL request that the backend received. Each test signs in before it opens a list.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/screensInTest';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { CatalogProductList } from './CatalogProductList';

const backend = testBackend();

interface CatalogRequest {
  query: string;
  variables: object;
}

async function openList(queryKey: string) {
  const List = () => (
    <CatalogProductList
      detailParams={{ isFrom: 'Home' }}
      largeCategoryId={3}
      mediumCategoryId={-1}
      queryKey={queryKey}
      queryVariables={{ enteringComponent: 'door' }}
    />
  );
  await openScreen({ List });
  // Waits for at least four cards, because the tests compare the first four labels.
  await waitFor(() => expect(screen.getAllByTestId('product-card').length).toBeGreaterThan(3));
  return screen.getAllByTestId('product-card').map(({ props }) => props.accessibilityLabel);
}
const firstQuery = async () =>
  (await backend.waitForRequests('/bff/graphql'))[0]!.body as CatalogRequest;
/**
 * Screen readers hear positions that start at 1, not at 0.
 */
const firstLabels = [1, 2, 3, 4].map((index) => `${index}번째 상품`);

test('tells screen readers the position of each product in the list', async () => {
  await signInForTest(backend);
  expect((await openList('run')).slice(0, 4)).toEqual(firstLabels);
});

test('sends the current `journeyBlock` when it requests products', async () => {
  await signInForTest(backend);
  // Has to come before the list is opened, since the value is sent with the request for products.
  ItemStore.setJourneyBlock('walk');
  await openList('run');
  expect((await firstQuery()).variables).toMatchObject({
    c1: 3,
    c2: -1,
    journeyBlock: 'walk',
    enteringComponent: 'door',
  });
});

test('skips a card whose product is null', async () => {
  await signInForTest(backend);
  await openList('run');
  // Repeats the list's own query to get a realistic response, in which only one product is then
  // removed.
  const { query, variables } = await firstQuery();
  const request = { query, variables: { ...variables, queryKey: 'gap' } };
  const body = await backend.call('POST', '/bff/graphql', request, AuthStore.token);
  body.data.legacyCatalog.cards.edges[0].node.product = null;
  // Registered before the second list opens, so that the altered response is ready for its
  // request.
  await backend.callLocalApi('rules', { path: '/bff/graphql', body, times: 1 });
  // Removes the first list, so that its cards can't be mistaken for those of the second.
  await screen.unmount();
  // The numbering still starts at 1 without a gap, so the skipped card doesn't count as a
  // position.
  expect((await openList('gap')).slice(0, 4)).toEqual(firstLabels);
});
