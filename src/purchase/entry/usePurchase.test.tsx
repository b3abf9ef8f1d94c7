import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { graphql, useLazyLoadQuery } from 'react-relay';
import { special } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/openScreen';
import { press } from '../../platform/pressInTest';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { useCheckIfLinkReceived } from '../teams/useCheckIfLinkReceived';
import type { usePurchaseTestQuery } from './__generated__/usePurchaseTestQuery.graphql';
import { usePurchase } from './usePurchase';

const backend = testBackend();

const { _id: itemId } = special.longTitle;
const visitId = { current: 'this visit' };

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
    params: {},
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

test("a press that comes before the friend's link is known still gets the friend's discount", async () => {
  const data = { orderId: 'o1', paramsInfo: { zumivoInvitorId: 'friend' } };
  await backend.local('rules', {
    path: '/users/link-received-info',
    body: { status: 2000, data },
  });
  OrderStore.setFinishedLoadingUserOrders(true);
  UserStore.setUploadingUserLinkUsage(true);
  await openScreen({ ProductDetailScreen: ProductPage });
  // Another page was in front meanwhile.
  ItemStore.setVisitId('another visit');
  ItemStore.setImpressionId('batch');
  const write = jest.spyOn(OrderStore, 'setItemInfoByIndex');
  const button = await screen.findByText('참여하기');
  fireEvent.press(button);
  fireEvent.press(button);
  await act(async () => UserStore.setUploadingUserLinkUsage(false));
  await waitFor(() => expect(OrderStore.currentUserOrdersList).toHaveLength(1));
  expect(OrderStore.currentUserOrdersList[0]).toMatchObject({
    teamDealId: 'team',
    isInitialTeamDealLinkInvited: true,
    itemInfo: {
      itemId,
      invitorId: 'friend',
      invitedOrderId: 'o1',
      visitId: 'this visit',
      impressionId: 'batch',
    },
  });
  expect(write).toHaveBeenCalledTimes(1);
  // The option that is chosen makes the price.
  const selectedOption = { individualPurchasePrice: 7000, teamPurchasePrice: 5000 };
  await act(async () => OrderStore.updateUserOrderByIndex(0, { selectedOption } as never));
  screen.getByText('5000 / 7000');
  await press('바로 구매');
  const { itemInfo, teamDealId } = OrderStore.currentUserOrdersList[0]!;
  expect(itemInfo.characteristicItem).toMatchObject({ isCartOrder: true });
  expect(teamDealId).toBeUndefined();
});
