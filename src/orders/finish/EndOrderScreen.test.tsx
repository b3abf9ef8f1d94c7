import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { EndOrderScreen } from './EndOrderScreen';

jest.mock('../../ui/BasicHeader', () => ({ BasicHeader: () => null }));
jest.mock('../RelatedProductList', () => ({
  RelatedProductList: ({ header }: { header: ReactElement }) => header,
}));
jest.spyOn(BackendApis, 'checkWhetherFirstPayed').mockResolvedValue(undefined);
jest.spyOn(BackendApis, 'getSellerInfo').mockResolvedValue(undefined);
jest.spyOn(OrderStore, 'renewUserOrdersList').mockResolvedValue(true);

const Stack = createNativeStackNavigator();
const Plain = () => null;
const order = (_id: string) =>
  ({
    _id,
    status: 'team-gathering',
    itemInfo: { itemId: _id, itemTitle: '아삭한 꿀사과 3kg', sellerId: 'seller' },
    teamDealInfo: { creatorId: 'me', membersInfo: [{ userId: 'me' }], teamDealThreshold: 2 },
  }) as unknown as Order;
const pay = (_id: string) =>
  act(async () =>
    navigationRef.navigate('EndOrderScreen', {
      currentOrders: [order(_id)],
      orderState: 'openingTeam',
    } as never),
  );

test('whoever opens a second team from the end of the first is asked to share that as well', async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen component={Plain} name="Home" />
        <Stack.Screen component={EndOrderScreen} name="EndOrderScreen" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await pay('first');
  fireEvent.press(screen.getByLabelText('닫기'));
  await act(() => new Promise((done) => setTimeout(done, 400)));
  expect(screen.queryByText('카카오톡')).toBeNull();
  await pay('second');
  expect(screen.getByText('카카오톡')).toBeTruthy();
});
