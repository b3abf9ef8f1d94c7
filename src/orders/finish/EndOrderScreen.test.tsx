import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { EndOrderScreen } from './EndOrderScreen';

jest.mock('../RelatedProductList', () => ({
  RelatedProductList: ({ header }: { header: ReactElement }) => header,
}));
jest.spyOn(BackendApis, 'checkWhetherFirstPayed').mockResolvedValue(undefined);
jest.spyOn(BackendApis, 'getSellerInfo').mockResolvedValue(undefined);
jest.spyOn(OrderStore, 'renewUserOrdersList').mockResolvedValue(true);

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
  await openScreen({ Home: null, EndOrderScreen });
  await pay('first');
  fireEvent.press(screen.getByLabelText('닫기'));
  await act(() => new Promise((done) => setTimeout(done, 400)));
  expect(screen.queryByText('카카오톡')).toBeNull();
  await pay('second');
  expect(screen.getByText('카카오톡')).toBeTruthy();
});
