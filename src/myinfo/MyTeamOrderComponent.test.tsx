/*
 * Puts two orders into the store and opens the team card with a stub for the order list. The test
 * then checks which order the card picks, how many places it shows as free and where a press
 * leads.
 */
import { screen } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import type { Order } from '../net/records/Order';
import { press } from '../platform/pressInTest';
import { OrderStore } from '../stores/OrderStore';
import { MyTeamOrderComponent } from './MyTeamOrderComponent';

test('counts the members of a large team by `membersNum`', async () => {
  // `membersInfo` lists one member but `membersNum` says 30, so the free places must be 50 - 30 =
  // 20. Counting the list would give 49. The current time as `createdAt` keeps the team open, so
  // the button reads '공유하기'.
  const order = {
    status: 'team-gathering',
    itemInfo: { itemTitle: '제주 감귤' },
    teamDealInfo: {
      membersInfo: [{ userId: 'a' }],
      membersNum: 30,
      teamDealThreshold: 50,
      createdAt: new Date().toISOString(),
    },
  };
  const shippingOrder = { ...order, status: 'shipping', itemInfo: { itemTitle: '햇사과' } };
  // The shipping order comes first and has the same team data, so the card finds the right order
  // only if it checks the status.
  OrderStore.setLoadedUserOrdersList([shippingOrder, order] as Order[]);
  await openScreen({ MyInfo: MyTeamOrderComponent, MyOrderListScreen: null });
  expect(await screen.findByText('20명')).toBeTruthy();
  screen.getByText('제주 감귤');
  await press('공유하기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyOrderListScreen',
    params: { status: 'preparing' },
  });
});
