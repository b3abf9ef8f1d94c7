import { NavigationRouteContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { graphql, RelayEnvironmentProvider } from 'react-relay';
import {
  createOperationDescriptor,
  Environment,
  getRequest,
  Network,
  RecordSource,
  Store,
} from 'relay-runtime';
import type { AnalyticsCore } from '../analytics/AnalyticsCore';
import { AppAnalyticsProvider } from '../analytics/AppAnalyticsProvider';
import { ProductImpressionProvider } from '../analytics/ProductImpressionProvider';
import type { UserCoupon } from '../net/records/UserCoupon';
import { UserStore } from '../stores/UserStore';
import type { useCatalogImpressionTestQuery$data } from './__generated__/useCatalogImpressionTestQuery.graphql';
import { useCatalogImpression } from './useCatalogImpression';
import { useGetImpressionDataFormatter } from './useGetImpressionDataFormatter';
import { useGetProductImpressionDataFormatter } from './useGetProductImpressionDataFormatter';
import { useProductImpression } from './useProductImpression';

type Card = NonNullable<useCatalogImpressionTestQuery$data['node']>;

const cheapest = {
  _id: '5',
  skuId: '5',
  skuCatalogId: 'cheapest',
  individualPurchasePrice: 15000,
  teamPurchasePrice: 12000,
};
const regularGroup = {
  minPriceVariant: cheapest,
  minTeamPurchasePrice: 12000,
  minIndividualPurchasePrice: 15000,
};
const product = {
  __typename: 'Product',
  id: 'product',
  _id: 'apple',
  title: '사과',
  mainImageUris: ['apple.png'],
  displayRatingScore: 4.1,
  totalRatingCount: 3,
  characteristic: { couponAvailable: true, isBaroArrive: true },
  legacyShipping: { todayDepartureInfo: { isTodayDepartureItem: true } },
  legacyCategory: null,
  seller: { __typename: 'Seller', id: 'seller', _id: 'farm' },
  deal: { type: 'timeDeal', tagInfo: { label: '타임특가' } },
  skuCatalogMeta: { review: { avgOfReviewScore: 4.25, totalRatingCount: 9 } },
  variantGroups: { originalVariantGroup: regularGroup, dealVariantGroup: null },
};
const recoMeta = { ad: null, r: 1, recoKey: 'k', s: 2 };
const productCard = {
  __typename: 'ProductCatalogCard',
  ad: null,
  newRecoMeta: null,
  recoMeta,
  product,
};
const skuCard = {
  ...productCard,
  __typename: 'SkuCatalogCard',
  recoMeta: undefined,
  sku: {
    _id: '77',
    skuId: '77',
    skuCatalogId: 'own',
    skuCatalogGroupId: null,
    teamPurchasePrice: 9900,
  },
};

let environment: Environment;
beforeEach(() => {
  environment = new Environment({
    network: Network.create(() => ({ errors: [] })),
    store: new Store(new RecordSource()),
    // Each card has only the fields that its test needs.
    treatMissingFieldsAsNull: true,
  });
});
const inShop = ({ children }: PropsWithChildren) => (
  <RelayEnvironmentProvider environment={environment}>{children}</RelayEnvironmentProvider>
);

/** Stores the card in Relay and returns a fragment reference, as a list receives it. */
function received(card: object) {
  const operation = createOperationDescriptor(
    getRequest(graphql`
      query useCatalogImpressionTestQuery {
        node(id: "card") {
          ...useCatalogImpression_CatalogCard
          ...useGetImpressionDataFormatter_CatalogCard
          ...useProductImpression_Product
          ...useGetProductImpressionDataFormatter_Product
        }
      }
    `),
    {},
  );
  const node = { id: 'card', _id: 'card', __isCatalogCard: 'yes', ...card };
  environment.commitPayload(operation, { node });
  return (environment.lookup(operation.fragment).data as { node: Card }).node;
}

const coupon: UserCoupon = {
  _id: 'coupon',
  couponInfo: { discountType: 'amount', value: 2000 },
  expiresAt: new Date(Date.now() + 60_000),
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function inObservedList() {
  const logEvent = jest.fn();
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationRouteContext.Provider value={{ key: 'Home-1', name: 'Home' }}>
      <AppAnalyticsProvider analyticsCore={{ logEvent } as unknown as AnalyticsCore}>
        <ProductImpressionProvider>{inShop({ children })}</ProductImpressionProvider>
      </AppAnalyticsProvider>
    </NavigationRouteContext.Provider>
  );
  return { logEvent, wrapper };
}

test('logs the displayed price of a product', async () => {
  UserStore.setCouponsInfo([{ ...coupon, condition: { type: 'bySeller', sellerId: 'farm' } }]);
  const { logEvent, wrapper } = inObservedList();
  const list = { initialComponent: 'Search', isFrom: 'Home', query: null };
  const { result } = await renderHook(() => useProductImpression(list), { wrapper });
  const impression = { product: received(product), index: 3, type: 'wishProduct_vertical' };
  const variant = { _id: '9', individualPurchasePrice: 15000, teamPurchasePrice: 7000 };
  const dealVariantGroup = { ...regularGroup, minPriceVariant: variant };
  UserStore.changeUserInfo({ needsLogin: true });
  result.current.onProductImpression(impression);
  UserStore.changeUserInfo({ needsLogin: false });
  result.current.onProductImpression(impression);
  result.current.onProductImpression({ ...impression, ignoreCoupon: true });
  const variantGroups = { ...product.variantGroups, dealVariantGroup };
  const inDeal = received({ ...product, id: 'pear', variantGroups });
  result.current.onProductImpression({ ...impression, product: inDeal });
  jest.runAllTimers();
  const { impressionDetails, ...payload } = logEvent.mock.calls[0][0].payload;
  expect(payload).toMatchObject(list);
  expect(
    impressionDetails.map(
      ({ displayPrice }: typeof impression & { displayPrice: number }) => displayPrice,
    ),
  ).toEqual([12000, 10000, 12000, 5000]);
  expect(impressionDetails[1]).toMatchObject({
    dealType: 'timeDeal',
    index: 3,
    itemId: 'apple',
    skuId: '5',
    skuPrice: 12000,
    title: '사과',
    type: 'wishProduct_vertical',
  });
});

test.each([
  ['a product', productCard, {}],
  [
    'a single variant',
    skuCard,
    { displayPrice: 9900, skuId: '77', skuCatalogId: 'own', recoMeta: null },
  ],
  [
    'a product with `newRecoMeta`',
    { ...productCard, newRecoMeta: { model: 7 } },
    { newRecoMeta: { model: 7 }, recoMeta: null },
  ],
])('logs the card of %s', async (_, card, changedCard) => {
  const { logEvent, wrapper } = inObservedList();
  const list = { initialComponent: 'Search', isFrom: 'Home', query: '사과' };
  const { result } = await renderHook(
    () => useCatalogImpression<Card>({ ...list, type: 'recommendation_vertical' }),
    { wrapper },
  );
  result.current.handleLogImpression(received(card), { index: 3, type: 'recommendation_vertical' });
  jest.runAllTimers();

  const { impressionDetails, ...payload } = logEvent.mock.calls[0][0].payload;
  expect(payload).toMatchObject(list);
  expect(impressionDetails).toEqual([
    {
      adType: null,
      dealType: 'timeDeal',
      displayPrice: 12000,
      index: 3,
      itemId: 'apple',
      newRecoMeta: null,
      recoMeta,
      skuCatalogId: 'cheapest',
      skuId: '5',
      skuPrice: 15000,
      title: '사과',
      type: 'recommendation_vertical',
      ...changedCard,
    },
  ]);
});

describe('impression records', () => {
  const record = async (card: object, userLoggedIn = false, isLoggingMetaData = true) => {
    const { result } = await renderHook(useGetImpressionDataFormatter, { wrapper: inShop });
    return result.current(received(card), {
      index: 3,
      isFrom: 'Home',
      isLoggingMetaData,
      userCoupons: [coupon],
      userLoggedIn,
    }).impressionItem;
  };

  test.each([
    [
      'a member',
      true,
      { displayPriceType: 'couponPrice', displayedPrice: 10000, discountRate: 33 },
    ],
    ['a guest', false, { displayPriceType: 'default', displayedPrice: 12000, discountRate: 20 }],
  ])(
    'the impression record contains the prices that %s has seen',
    async (_label, isMember, prices) => {
      const { uiMeta, ...item } = (await record(productCard, isMember)) as { uiMeta?: object };
      expect(item).toEqual({
        index: 3,
        itemId: 'apple',
        itemTitle: '사과',
        isFrom: 'Home',
        loggedAt: expect.any(Date),
        recoMeta,
        newRecoMeta: null,
      });
      expect(uiMeta).toEqual({
        ...prices,
        itemTitle: '사과',
        itemImageUri: 'apple.png',
        individualPurchasePrice: 15000,
        badgeList: ['쿠폰', '타임특가'],
        reviewScore: 4.3,
        reviewCount: 9,
        isBaroItem: true,
        isTodayDepartureItem: true,
        isRefundFreeItem: false,
      });
    },
  );

  test('creates an impression record for a product that has no catalog card', async () => {
    const { result } = await renderHook(useGetProductImpressionDataFormatter, { wrapper: inShop });
    const context = { index: 3, isFrom: 'Home', isLoggingMetaData: true, userLoggedIn: true };
    const impression = result.current(received(product), { ...context, userCoupons: [coupon] });
    expect(impression.impressionItem).toMatchObject({
      itemId: 'apple',
      itemTitle: '사과',
      recoMeta: {},
      newRecoMeta: null,
      uiMeta: { displayedPrice: 10000 },
    });
  });

  test("uses the product's own score if there is no combined score of all sellers", async () => {
    const unrated = {
      ...product,
      skuCatalogMeta: { review: { avgOfReviewScore: 0, totalRatingCount: null } },
    };
    expect(await record({ ...skuCard, product: unrated })).toMatchObject({
      recoMeta: {},
      uiMeta: { reviewScore: 4.1, reviewCount: 3 },
    });
  });

  test('omits `uiMeta` if `isLoggingMetaData` is false', async () => {
    expect(await record(productCard, true, false)).not.toHaveProperty('uiMeta');
  });
});
