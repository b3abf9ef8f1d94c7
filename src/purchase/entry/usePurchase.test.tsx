/*
 * Runs `usePurchase` in a small product page against a test backend, with the real stores and
 * Relay. Both tests involve a friend's link whose discount arrives late: once while the purchase
 * waits for it, once during a payment. They check what ends up in the cart.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { graphql, useLazyLoadQuery } from 'react-relay';
import { fixtureProducts } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/screensInTest';
import { getRelayEnvironment } from '../../net/relayEnvironment';
import { press } from '../../platform/pressInTest';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { useCheckIfLinkReceived } from '../teams/useCheckIfLinkReceived';
import type { usePurchaseTestQuery } from './__generated__/usePurchaseTestQuery.graphql';
import { usePurchase } from './usePurchase';

const backend = testBackend();

const { _id: itemId } = fixtureProducts.longTitle;
const visitId = { current: 'this visit' };

/**
 * An observer, because `usePurchase` reads MobX stores and the prices on the page have to follow
 * the selected option.
 */
const ProductPage = observer(function ProductPage() {
  const { product } = useLazyLoadQuery<usePurchaseTestQuery>(
    graphql`
      query usePurchaseTestQuery($itemId: String!) {
        product(_id: $itemId) {
          ...usePurchase_Product
        }
      }
    `,
    { itemId },
  );
  const link = useCheckIfLinkReceived(itemId, 'friend');
  const { buy, teamPrice, singlePrice } = usePurchase({
    params: { zumivoInvitorId: 'friend' },
    productRef: product!,
    link,
    visitId,
  });
  return (
    <>
      <Text>{`${teamPrice} / ${singlePrice}`}</Text>
      <Text onPress={() => buy('listedTeam', 'team')}>참여하기</Text>
      <Text onPress={() => buy('brandWeek')}>바로 구매</Text>
    </>
  );
});

const path = '/users/link-received-info';
const data = { orderId: 'o1', paramsInfo: { zumivoInvitorId: 'friend' } };
const body = { status: 2000, data };

test("applies the link's discount even if the user taps before the link has been checked", async () => {
  await backend.callLocalApi('rules', { path, body });
  OrderStore.setFinishedLoadingUserOrders(true);
  // Holds the purchase back until the upload is reported as finished further down.
  UserStore.setUploadingUserLinkUsage(true);
  await openScreen({ ProductDetailScreen: ProductPage });
  // Differs from the page's own `visitId`, so the cart shows which of the two the hook used.
  ItemStore.setVisitId('another visit');
  ItemStore.setImpressionId('batch');
  const setItemInfo = jest.spyOn(OrderStore, 'setItemInfoByIndex');
  const button = await screen.findByText('참여하기');
  // Taps twice without waiting; the second tap must be ignored, as the single `setItemInfoByIndex`
  // call below confirms.
  fireEvent.press(button);
  fireEvent.press(button);
  // The page receives new data about the product while the purchase waits.
  await act(async () =>
    getRelayEnvironment().commitUpdate((store) =>
      store.getRoot().getLinkedRecord('product', { _id: itemId })?.setValue(3, 'purchaseLimits'),
    ),
  );
  await act(async () => UserStore.setUploadingUserLinkUsage(false));
  await waitFor(() => expect(OrderStore.currentUserOrdersList).toHaveLength(1));
  expect(OrderStore.currentUserOrdersList[0]).toMatchObject({
    teamDealId: 'team',
    isInitialTeamDealLinkInvited: true,
    itemInfo: {
      itemId,
      purchaseLimits: 3,
      invitorId: 'friend',
      invitedOrderId: 'o1',
      visitId: 'this visit',
      impressionId: 'batch',
    },
  });
  expect(setItemInfo).toHaveBeenCalledTimes(1);
  const selectedOption = { individualPurchasePrice: 7000, teamPurchasePrice: 5000 };
  // With a selected option, its prices replace those of the product.
  await act(async () => OrderStore.updateUserOrderByIndex(0, { selectedOption } as never));
  screen.getByText('5000 / 7000');
  await press('바로 구매');
  const { itemInfo, teamDealId } = OrderStore.currentUserOrdersList[0]!;
  // `brandWeek` adds `isCartOrder`, and since `buy` got no team, the team of the first purchase is
  // gone from the cart item.
  expect(itemInfo.characteristicItem).toMatchObject({ isCartOrder: true });
  expect(teamDealId).toBeUndefined();
});

test("if a link's discount loads during a payment, the cart changes only after the payment", async () => {
  // Fails just the first check of the link, so the purchase starts without a discount.
  await backend.callLocalApi('rules', { path, status: 500, times: 1 });
  OrderStore.setFinishedLoadingUserOrders(true);
  await openScreen({ ProductDetailScreen: ProductPage });
  await screen.findByText('참여하기');
  // The failing rule must be used up before the next rule makes the check succeed.
  await backend.waitForRequests(path);
  await backend.callLocalApi('rules', { path, body });
  await press('참여하기');
  OrderStore.setIsPaymentInProgress(true);
  // By now the link has been requested a second time, but the payment in progress still holds back
  // the cart change.
  await backend.waitForRequests(path, 2);
  expect(OrderStore.currentUserOrdersList[0]!.isInitialTeamDealLinkInvited).toBeUndefined();
  OrderStore.setIsPaymentInProgress(false);
  await waitFor(() =>
    expect(OrderStore.currentUserOrdersList).toMatchObject([
      { isInitialTeamDealLinkInvited: true, itemInfo: { invitedOrderId: 'o1' } },
    ]),
  );
});
