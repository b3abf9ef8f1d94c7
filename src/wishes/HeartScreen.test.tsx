import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type ConcreteRequest, fetchQuery } from 'relay-runtime';
import { fixtureProducts } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen, renderMainStack } from '../navigation/screensInTest';
import { getRelayEnvironment } from '../net/relayEnvironment';
import * as dialogs from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { signInForTest } from '../stores/signInForTest';
import { handleAppForeground, recordAppBackground } from '../stores/sync/resume';
import { ToastStore } from '../stores/ToastStore';
import { won } from '../text/won';
import pageQuery from './__generated__/useUpdateVisitedProductInfoBridgeQuery.graphql';
import listQuery from './__generated__/WishProductsLoaderQuery.graphql';
import { HeartScreen } from './HeartScreen';

const backend = testBackend();
beforeAll(setUpRequestSession);
afterEach(() => setDateOffset(0));

test.each([
  ['shows a message', [], ['잠시 문제가 발생했어요.']],
  ['shows no message on top of another screen', ['Settings'], []],
])('closes if the wish list fails to load, and %s', async (_label, screensAbove, toastTexts) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await backend.callLocalApi('rules', { path: '/bff/graphql', status: 500 });
  const screensBelow = ['Home', 'HeartScreen'];
  renderMainStack(
    { Home: null, HeartScreen, Settings: null },
    [...screensBelow, ...screensAbove].map((name) => ({ name })),
  );
  await waitFor(() => expect(getScreenNames()).toEqual(['Home', ...screensAbove]));
  expect(ToastStore.toasts.map(({ content }) => content)).toEqual(toastTexts);
});

test("reloading the list doesn't undo newer changes", async () => {
  await signInForTest(backend);
  const {
    twentyPictures: openedProduct,
    withoutReviews: remainingProduct,
    longTitle: deletedProduct,
  } = fixtureProducts;
  for (const { _id } of [openedProduct, remainingProduct, deletedProduct]) {
    const query = `mutation { createWishProduct(input: { productId: "${_id}" }) { __typename } }`;
    await backend.call('POST', '/bff/graphql', { query }, AuthStore.token);
  }
  await openScreen({ HeartScreen });
  await screen.findByText(openedProduct.title);
  /** Returns a rule that makes the test backend respond with `price`. */
  const createResponseAt = async (price: number, { params }: ConcreteRequest, variables = {}) => {
    const question = { query: params.text, variables };
    const response = await backend.call('POST', '/bff/graphql', question, AuthStore.token);
    const body = JSON.parse(
      JSON.stringify(response).replace(/("\w+PurchasePrice"):\d+/g, `$1:${price}`),
    );
    return { path: '/bff/graphql', operation: params.name, body, times: 1 };
  };
  const open = async () =>
    (await backend.requests('/bff/graphql')).filter(
      ({ isHeld, status }) => isHeld && status === undefined,
    );
  await backend.callLocalApi('rules', {
    ...(await createResponseAt(77_000, listQuery)),
    hold: true,
  });

  recordAppBackground();
  setDateOffset(8 * 3_600_000);
  await act(handleAppForeground);
  await waitFor(async () => expect(await open()).toHaveLength(1));
  // The product page gets a newer price while the list's request is still in flight.
  const variables = { productId: openedProduct._id };
  await backend.callLocalApi('rules', await createResponseAt(55_000, pageQuery, variables));
  await act(() => fetchQuery(getRelayEnvironment(), pageQuery, variables).toPromise());
  await screen.findByText('55,000원');
  const operation = 'useDeleteWishProductMutation';
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, hold: true });
  fireEvent.press(screen.getByLabelText(`${deletedProduct.title} 찜 삭제`));
  await waitFor(async () => expect(await open()).toHaveLength(2));
  await act(() => backend.clearRules(listQuery.params.name));

  const expectNewPrices = () => {
    screen.getByText('55,000원');
    screen.getByText('77,000원');
    expect(Boolean(screen.queryByText(deletedProduct.title))).toBe(false);
  };
  await waitFor(expectNewPrices);
  expect(await open()).toHaveLength(1);
  await act(() => backend.clearRules());
  await waitFor(async () => expect(await open()).toHaveLength(0));
  await act(async () => {});
  expectNewPrices();
});

test("shows wished products at the price with the user's coupon, opens them and removes them", async () => {
  const { twentyPictures: firstProduct, withoutReviews: secondProduct, soldOut } = fixtureProducts;
  const coupon = (value: number, condition?: object) => ({
    _id: `coupon of ${value}`,
    couponInfo: { discountType: 'amount', value },
    condition,
    expiresAt: new Date(Date.now() + 86_400_000),
  });
  const ofSeller = { type: 'bySeller', sellerId: secondProduct.sellerId };
  const data = [coupon(1000), coupon(3000, ofSeller)];
  await backend.callLocalApi('rules', { path: '/users/coupons', body: { status: 200, data } });
  await signInForTest(backend);
  for (const { _id } of [soldOut, firstProduct, secondProduct]) {
    const query = `mutation { createWishProduct(input: { productId: "${_id}" }) { __typename } }`;
    await backend.call('POST', '/bff/graphql', { query }, AuthStore.token);
  }
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  await openScreen({ Home: null, HeartScreen, ProductDetailScreen: null }, 'HeartScreen');
  for (const [{ variants }, discount] of [
    [firstProduct, 1000],
    [secondProduct, 3000],
  ] as const) {
    const [team, individualPrice] = (['teamPurchasePrice', 'individualPurchasePrice'] as const).map(
      (kind) => Math.min(...variants.map((variant) => variant[kind])),
    );
    await screen.findByText(won(team! - discount));
    screen.getByText(won(individualPrice!));
  }
  fireEvent.press(screen.getByLabelText(`${firstProduct.title} 찜 삭제`));
  await waitFor(() => expect(Boolean(screen.queryByText(firstProduct.title))).toBe(false));
  await press(soldOut.title);
  expect(alert.mock.lastCall?.[0]).toBe('주문 불가 안내');
  expect(navigationRef.getCurrentRoute()!.name).toBe('HeartScreen');
  await press(secondProduct.title);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: secondProduct._id, enteringComponent: 'WishList' },
  });
});
