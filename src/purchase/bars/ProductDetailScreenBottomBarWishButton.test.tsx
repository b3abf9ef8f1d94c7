import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';
import { Text } from 'react-native';
import { graphql, RelayEnvironmentProvider, useLazyLoadQuery } from 'react-relay';
import { type ConcreteRequest, commitMutation, type Environment, fetchQuery } from 'relay-runtime';
import { fixtureProducts } from '../../../backend/seeds/productList';
import { setDateOffset } from '../../../backend/setDateOffset';
import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import { createEnvironment } from '../../net/relayEnvironment';
import { replicaLagMs } from '../../net/timeouts';
import { useUpdateVisitedProductInfo } from '../../product/useUpdateVisitedProductInfo';
import { AuthStore } from '../../stores/AuthStore';
import { setUpRequestSession } from '../../stores/setUpRequestSession';
import { startSessionForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import questionMutation from '../../support/__generated__/useCreateProductQuestionMutation.graphql';
import type { PagedList } from '../../ui/lists/PagedList';
import wishListQuery from '../../wishes/__generated__/WishProductsLoaderQuery.graphql';
import { useRecentlyViewedProducts } from '../../wishes/RecentViewedProductsLoader';
import { useToggleProductWishBridge } from '../../wishes/useToggleProductWishBridge';
import { useUpdateVisitedProductInfoBridge } from '../../wishes/useUpdateVisitedProductInfoBridge';
import { useWishProducts } from '../../wishes/WishProductsLoader';
import pageQuery, {
  type ProductDetailScreenBottomBarWishButtonTestQuery,
} from './__generated__/ProductDetailScreenBottomBarWishButtonTestQuery.graphql';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';

const backend = testBackend();
beforeAll(setUpRequestSession);
afterEach(() => setDateOffset(0));

let environment: Environment;
const signIn = () =>
  act(async () => {
    const user = await startSessionForTest(backend);
    environment.commitUpdate((store) => store.getRoot().invalidateRecord());
    UserStore.changeUserInfo(user);
  });
beforeEach(async () => {
  environment = createEnvironment();
  await signIn();
});

function Product({ itemId }: { itemId: string }) {
  const { product } = useLazyLoadQuery<ProductDetailScreenBottomBarWishButtonTestQuery>(
    graphql`
      query ProductDetailScreenBottomBarWishButtonTestQuery($itemId: String!) {
        product(_id: $itemId) {
          ...ProductDetailScreenBottomBarWishButton_Product
          ...useUpdateVisitedProductInfo_Product
        }
      }
    `,
    { itemId },
    { fetchPolicy: 'network-only' },
  );
  useUpdateVisitedProductInfo(product!);
  return <ProductDetailScreenBottomBarWishButton productRef={product!} />;
}

const nameOf = (_id: string) =>
  Object.entries(fixtureProducts).find(([, each]) => each._id === _id)![0];

const text = ({ items, state }: PagedList<{ _id: string }>) =>
  items ? items.map(({ _id }) => nameOf(_id)).join(' ') || 'nothing' : state;
const Lists = observer(() => (
  <>
    <Text>wished: {text(useWishProducts())}</Text>
    <Text>viewed: {text(useRecentlyViewedProducts())}</Text>
  </>
));

const page = (name: keyof typeof fixtureProducts, hasLists = true) => (
  <RelayEnvironmentProvider environment={environment}>
    <Suspense>
      {hasLists && <Lists />}
      <Product key={name} itemId={fixtureProducts[name]._id} />
    </Suspense>
  </RelayEnvironmentProvider>
);
const waitForText = (text: string) => waitFor(() => screen.getByText(text));
const heart = () => screen.getByRole('checkbox', { name: '찜하기' });
const isHeartFull = () => heart().props.accessibilityState.checked;
const mutations = async () =>
  (await backend.callLocalApi('requests?path=/bff/graphql')).filter(
    ({ body }: { body: { query: string } }) => body.query.startsWith('mutation'),
  );

const refetchPage = () =>
  act(async () => {
    await fetchQuery(environment, pageQuery, { itemId: fixtureProducts.longTitle._id }).toPromise();
  });

const countResponses = async () =>
  (await mutations()).filter(({ status }: { status?: number }) => status).length;
const pressAndWait = async () => {
  const previousCount = await countResponses();
  fireEvent.press(heart());
  await waitFor(async () => expect(await countResponses()).toBe(previousCount + 1));
  await act(async () => {});
};

test('a tap on the heart changes the heart at once, and also updates a loaded wish list', async () => {
  render(page('longTitle'));
  await waitForText('wished: nothing');
  for (const full of [true, false, true]) {
    fireEvent.press(heart());
    expect(isHeartFull()).toBe(full);
  }
  await waitFor(async () => expect(await countResponses()).toBe(3));
  await waitForText('wished: longTitle');
  expect(isHeartFull()).toBe(true);

  screen.rerender(page('soldOut'));
  await waitFor(() => expect(isHeartFull()).toBe(false));
  fireEvent.press(heart());
  await waitForText('wished: soldOut longTitle');
  await refetchPage();
  await waitForText('wished: soldOut longTitle');

  fireEvent.press(heart());
  expect(isHeartFull()).toBe(false);
  await waitForText('wished: longTitle');
  await waitFor(async () => expect(await countResponses()).toBe(5));
  await act(async () => {});
  expect(isHeartFull()).toBe(false);

  await signIn();
  await waitForText('wished: nothing');
});

test("stale responses don't revert a changed wish", async () => {
  const itemId = fixtureProducts.longTitle._id;
  const reads: [ConcreteRequest, object][] = [
    [pageQuery, { itemId }],
    [wishListQuery, {}],
  ];
  const simulateReplicaLag = async () => {
    const rules = [];
    for (const [{ params }, variables] of reads) {
      const question = { query: params.text, variables };
      const body = await backend.call('POST', '/bff/graphql', question, AuthStore.token);
      rules.push({ path: '/bff/graphql', operation: params.name, body });
    }
    await backend.clearRules();
    for (const rule of rules) await backend.callLocalApi('rules', rule);
  };
  const refetchProduct = () =>
    act(async () => {
      for (const [query, variables] of reads)
        await fetchQuery(environment, query, variables).toPromise();
    });

  render(page('longTitle', false));
  await waitFor(heart);
  await simulateReplicaLag();
  await pressAndWait();
  screen.rerender(page('longTitle'));
  await waitForText('wished: longTitle');
  await refetchProduct();
  expect(isHeartFull()).toBe(true);

  await backend.clearRules();
  await simulateReplicaLag();
  await pressAndWait();
  await refetchProduct();
  expect(isHeartFull()).toBe(false);
  await waitForText('wished: nothing');

  setDateOffset(replicaLagMs);
  await refetchProduct();
  expect(isHeartFull()).toBe(true);
  await waitForText('wished: longTitle');
});

test("a refused change to one product of the wish list doesn't affect the other products", async () => {
  const updater = jest.fn();
  const readProduct = (name: 'longTitle' | 'soldOut', wished: boolean) =>
    act(async () => {
      const itemId = fixtureProducts[name]._id;
      const { params } = pageQuery;
      const question = { query: params.text, variables: { itemId } };
      const body = await backend.call('POST', '/bff/graphql', question, AuthStore.token);
      body.data.product.wished = wished;
      await backend.callLocalApi('rules', {
        path: '/bff/graphql',
        operation: params.name,
        body,
        times: 1,
      });
      await fetchQuery(environment, pageQuery, { itemId }).toPromise();
    });
  for (const name of ['soldOut', 'longTitle'] as const) {
    render(page(name, false));
    await waitFor(heart);
    await pressAndWait();
    await readProduct(name, false);
    expect(isHeartFull()).toBe(true);
    if (name === 'soldOut') screen.unmount();
  }
  // Another device has already removed the wish.
  const body = { data: { deleteWishProduct: { __typename: 'WishProductErrorResponse' } } };
  const operation = 'useDeleteWishProductMutation';
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, body, times: 1 });
  await pressAndWait();
  await readProduct('longTitle', false);
  expect(isHeartFull()).toBe(false);
  screen.rerender(page('soldOut', false));
  await waitFor(heart);
  // The failure of an unrelated request must not change the wish.
  const variables = { input: { productId: fixtureProducts.soldOut._id, text: '' } };
  await act(
    () =>
      new Promise((onCompleted) =>
        commitMutation(environment, {
          mutation: questionMutation,
          variables,
          onCompleted,
          updater,
        }),
      ),
  );
  expect(updater).toHaveBeenCalled();
  await readProduct('soldOut', false);
  expect(isHeartFull()).toBe(true);
});

test("the heart icon matches the backend's data after a refetch", async () => {
  const lostResponse = {
    path: '/bff/graphql',
    operation: 'useDeleteWishProductMutation',
    lose: true,
  };
  render(page('longTitle', false));
  await waitFor(heart);
  await pressAndWait();
  await backend.callLocalApi('rules', lostResponse);
  fireEvent.press(heart());
  expect(isHeartFull()).toBe(false);
  await waitFor(() => expect(isHeartFull()).toBe(true));
  await refetchPage();
  expect(isHeartFull()).toBe(false);

  await backend.callLocalApi('rules', { path: '/bff/graphql', hold: true, times: 1 });
  fireEvent.press(heart());
  await backend.waitUntilHeld('/bff/graphql');
  await act(async () => {
    await startSessionForTest(backend);
    await UserStore.loadUserInfo();
  });
  await backend.clearRules();
  await waitFor(async () => expect(await countResponses()).toBe(3));
  await act(async () => {});
  await refetchPage();
  expect(isHeartFull()).toBe(false);
});

test.each([
  ['is refused', 'linkOnly', {}],
  ['gets no response', 'brandDeal', { drop: true }],
] as const)('rolls back a wish if the request %s', async (_label, name, rule) => {
  if ('drop' in rule)
    await backend.callLocalApi('rules', {
      path: '/bff/graphql',
      operation: 'useCreateWishProductMutation',
      times: 1,
      ...rule,
    });
  render(page(name));
  await waitFor(heart);
  fireEvent.press(heart());
  expect(isHeartFull()).toBe(true);
  await waitFor(() => expect(isHeartFull()).toBe(false));
  expect(screen.getByText(/^wished/)).toHaveTextContent('wished: nothing');
});

test('web pages in the app can add products to the wish list and to the list of recently viewed products', async () => {
  let wish: ReturnType<typeof useToggleProductWishBridge> | undefined;
  let updateVisited: ReturnType<typeof useUpdateVisitedProductInfoBridge> | undefined;
  const HostedPage = () => {
    wish = useToggleProductWishBridge();
    updateVisited = useUpdateVisitedProductInfoBridge();
    return null;
  };
  render(
    <RelayEnvironmentProvider environment={environment}>
      <HostedPage />
      <Suspense>
        <Lists />
      </Suspense>
    </RelayEnvironmentProvider>,
  );
  await waitForText('wished: nothing');
  act(() => {
    for (const name of ['longTitle', 'soldOut', 'brandDeal'] as const)
      wish!({ productId: fixtureProducts[name]._id });
  });
  await waitForText('wished: brandDeal soldOut longTitle');
  await waitForText('viewed: nothing');
  await act(async () => updateVisited!({ productId: fixtureProducts.soldOut._id }));
  await waitForText('viewed: soldOut');
});

test('moves an opened product to the start of the recently viewed products', async () => {
  for (const name of ['longTitle', 'soldOut'] as const)
    await BackendApis.recordUserItemVisit(
      fixtureProducts[name]._id,
      'batch',
      null,
      null,
      null,
      null,
      null,
      null,
      null,
      null,
      null,
      null,
      null,
    );
  render(page('brandDeal'));
  await waitForText('viewed: brandDeal soldOut longTitle');
  screen.rerender(page('longTitle'));
  await waitForText('viewed: longTitle brandDeal soldOut');
});
