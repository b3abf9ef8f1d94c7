/*
 * Checks that the cart follows the focused product page, using a test backend and the app's
 * navigation. `ProductPage` runs the hook on queried data, and the assertions read the result from
 * `OrderStore`. The test opens one product, goes to checkout and back, and then opens a second
 * product whose response is held until checkout has the focus. The steps build on each other,
 * because the cart and the navigation state carry over.
 */
import { act, waitFor } from '@testing-library/react-native';
import { graphql, useLazyLoadQuery } from 'react-relay';
import type { Product } from '../../backend/seeds/Product';
import { fixtureProducts } from '../../backend/seeds/productList';
import { findSeller } from '../../backend/seeds/sellerList';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { useRouteParams } from '../navigation/useRouteParams';
import { OrderStore } from '../stores/OrderStore';
import type { useProductPageOrderEntryTestQuery } from './__generated__/useProductPageOrderEntryTestQuery.graphql';
import { useFillCartWithProduct } from './useFillCartWithProduct';

const backend = testBackend();

/**
 * Renders nothing, since only the effect of the hook on the store matters here.
 */
function ProductPage() {
  const params = useRouteParams('ProductDetailScreen');
  const { product } = useLazyLoadQuery<useProductPageOrderEntryTestQuery>(
    graphql`
      query useProductPageOrderEntryTestQuery($itemId: String!) {
        product(_id: $itemId) {
          _id
          title
          mainImageUris
          isViralItem
          purchaseLimits
          teamDealThreshold
          seller {
            _id
            pickUpAvailablePostCodes
            ...useGetLegacyProductSeller_Seller
          }
          variantGroups {
            ...useGetLegacyOptionsInfo_ProductVariantGroups
          }
          ...useGetLegacyOptionsInfo_Product
          ...useGetLegacyShippingInfo_Product
          ...useGetLegacyCharacteristic_Product
        }
      }
    `,
    { itemId: params.itemId ?? '' },
  );
  useFillCartWithProduct(product!, params);
  return null;
}

/**
 * A function, so that each assertion reads the store's current list.
 */
const entries = () => OrderStore.currentUserOrdersList;
const open = (product: Product, more: object = {}) =>
  act(() => {
    navigationRef.navigate('ProductDetailScreen', { itemId: product._id, ...more });
  });

test('the cart holds only the product of the focused page', async () => {
  await openScreen({ Home: null, ProductDetailScreen: ProductPage, OrderMain: null });
  // Set in advance, so that the later check for an empty string shows that the hook clears it.
  OrderStore.setEventPageMapping('an event');
  const { skuWithTwoOptions: trousers, brandDeal: mangos } = fixtureProducts;
  const seller = findSeller(trousers.sellerId)!;
  // The cart item is expected to carry the lowest price among the variants. Each kind of price has
  // its own minimum, so the two can come from different variants.
  const getLowestPrice = (price: 'teamPurchasePrice' | 'individualPurchasePrice') =>
    Math.min(...trousers.variants.map((variant) => variant[price]));
  // The inviter is expected twice in the item: under its own name and as `invitorId`, to which the
  // hook copies it.
  await open(trousers, { isFrom: 'Home', enteringComponent: 'Home', zumivoInvitorId: 'friend' });
  await waitFor(() => expect(entries()).toHaveLength(1));
  expect(entries()[0]).toMatchObject({
    confirmedToCart: true,
    itemInfo: {
      itemId: trousers._id,
      itemTitle: trousers.title,
      sellerId: trousers.sellerId,
      teamPurchasePrice: getLowestPrice('teamPurchasePrice'),
      individualPurchasePrice: getLowestPrice('individualPurchasePrice'),
      purchaseLimits: trousers.purchaseLimits,
      isFrom: 'Home',
      invitorId: 'friend',
      zumivoInvitorId: 'friend',
      invitedOrderId: null,
      isTaxFree: false,
      source: 'App',
      teamDealThreshold: 2,
      sellerInfo: {
        _id: seller._id,
        sellerId: seller._id,
        sellerType: null,
        sellerDisplayName: seller.displayName,
        address: seller.address,
        email: seller.email,
        contactNumber: seller.contactNumber,
        businessRegistrationNumber: seller.businessRegistrationNumber,
        mailOrderBusinessNumber: seller.mailOrderBusinessNumber,
        goodService: seller.goodService,
        createdAt: seller.createdAt,
      },
      shippingInfo: { todayDeparture: null },
      optionsInfo: { optionNames: ['색상', '사이즈'] },
      characteristicItem: { dealType: undefined },
    },
  });
  // The hook sets this flag last, so true means that the whole fill has run.
  expect(OrderStore.isOptionSelectSectionReady).toBe(true);
  expect(OrderStore.eventPageMapping).toBe('');

  // The quantity marks this entry. It must survive the move to checkout, where the product page
  // loses focus without touching the cart.
  OrderStore.setItemQuantityByIndex(3, 0);
  await act(async () => navigationRef.navigate('OrderMain'));
  expect(entries()[0]?.quantity).toBe(3);
  await act(async () => navigationRef.goBack());
  expect(entries()).toHaveLength(1);
  // The mark is gone although the product is the same, because regaining focus empties the cart
  // and fills it anew.
  expect(entries()[0]?.quantity).toBeUndefined();

  // The response for the second product must not change the cart during checkout.
  const path = '/bff/graphql';
  // Holds one response, so the second product page has no data yet when checkout takes the focus.
  await backend.callLocalApi('rules', { path, hold: true, times: 1 });
  await open(mangos);
  await act(async () => navigationRef.navigate('OrderMain'));
  // Marks the entry of the first product, which is still in the cart because the second page
  // hasn't filled it.
  OrderStore.setItemQuantityByIndex(5, 0);
  // Counted before the rules are cleared, so the wait below is for the requests made up to this
  // point.
  const { length } = await backend.requests(path);
  await backend.clearRules();
  await act(() => backend.waitForRequests(path, length));
  // Gives the app time to process the previous response.
  await act(() => backend.requests(path));
  // Both the product and the mark must be unchanged. If the hook filled the cart without regard to
  // focus, the second product would have replaced them.
  expect(entries()[0]).toMatchObject({ quantity: 5, itemInfo: { itemId: trousers._id } });
  // The second page gains focus with its data loaded, and only now may the cart change to its
  // product.
  await act(async () => navigationRef.goBack());
  await waitFor(() =>
    expect(entries()[0]?.itemInfo).toMatchObject({
      itemId: mangos._id,
      characteristicItem: { dealType: 'newBrandDeal', commissionRate: 0.1 },
    }),
  );
});
