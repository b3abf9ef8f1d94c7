import { screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/openScreen';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { CatalogProductList } from './CatalogProductList';

const backend = testBackend();

test('the products of a category are asked for on the buyer’s journey, and each says its place', async () => {
  await signInForTest(backend);
  ItemStore.setJourneyBlock('walk');
  const List = () => (
    <CatalogProductList
      detailParams={{ isFrom: 'Home' }}
      largeCategoryId={3}
      mediumCategoryId={-1}
      queryKey="run"
      queryVariables={{ enteringComponent: 'door' }}
    />
  );
  await openScreen({ List });
  await waitFor(() => expect(screen.getAllByTestId('product-card').length).toBeGreaterThan(3));
  const places = screen.getAllByTestId('product-card').map(({ props }) => props.accessibilityLabel);
  expect(places.slice(0, 4)).toEqual([1, 2, 3, 4].map((place) => `${place}번째 상품`));
  const heard = await backend.heard('/bff/graphql');
  const [asked] = heard.map(({ body }) => (body as { variables: object }).variables);
  expect(asked).toMatchObject({ c1: 3, c2: -1, journeyBlock: 'walk', enteringComponent: 'door' });
});
