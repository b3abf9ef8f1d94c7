import { act, fireEvent, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { MyOrderItem } from './MyOrderItem';

const Orders = observer(() =>
  OrderStore.loadedUserOrdersList.map((item) => <MyOrderItem item={item} key={item._id} />),
);
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

test('a team that did not fill in its day gets another one', async () => {
  OrderStore.setLoadedUserOrdersList([
    {
      _id: 'order',
      status: 'team-gathering',
      isTeamDeal: true,
      teamDealId: 'team',
      itemInfo: { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' },
      selectedOption: {},
      teamDealInfo: {
        createdAt: hoursAgo(30),
        teamDealThreshold: 2,
        membersInfo: [{ userId: 'me' }],
      },
    } as unknown as Order,
  ]);
  jest
    .spyOn(BackendApis, 'checkItemSoldOut')
    .mockResolvedValue({ status: 2000, data: {} as never });
  const restart = jest
    .spyOn(BackendApis, 'restartEndedTeamDeal')
    .mockResolvedValue({ status: 200 } as never);
  await openScreen({ Orders });
  screen.getByText('모집 종료');
  await act(async () => fireEvent.press(screen.getByText('팀 모집 재도전하기')));
  expect(restart).toHaveBeenCalledWith('team', 'order');
  screen.getByText(/^23:59:.* 남음/);
  screen.getByText('1명 부족해요!');
  expect(screen.queryByText('팀 모집 재도전하기')).toBeNull();
});
