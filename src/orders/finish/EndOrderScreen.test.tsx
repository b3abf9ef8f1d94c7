import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { CartEndOrderScreen } from './CartEndOrderScreen';
import { EndOrderScreen } from './EndOrderScreen';

jest.mock('../RelatedProductList', () => ({
  RelatedProductList: ({ header }: { header: ReactElement }) => header,
}));
jest.spyOn(BackendApis, 'checkWhetherFirstPayed').mockResolvedValue(undefined);
jest.spyOn(BackendApis, 'getSellerInfo').mockResolvedValue(undefined);
jest.spyOn(OrderStore, 'renewUserOrdersList').mockResolvedValue(true);

const order = (_id: string, more: object = {}) =>
  ({
    _id,
    status: 'team-gathering',
    itemInfo: { itemId: _id, itemTitle: '아삭한 꿀사과 3kg', sellerId: 'seller' },
    teamDealInfo: { creatorId: 'me', membersInfo: [{ userId: 'me' }], teamDealThreshold: 2 },
    ...more,
  }) as unknown as Order;
const pay = (_id: string, orderState = 'openingTeam', more?: object) =>
  act(async () =>
    navigationRef.navigate('EndOrderScreen', {
      currentOrders: [order(_id, more)],
      orderState,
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

test('the time in which friends can still join runs before the buyer’s eyes', async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  await openScreen({ Home: null, EndOrderScreen });
  const teamDealInfo = { ...order('').teamDealInfo, createdAt: new Date().toISOString() };
  await pay('first', 'openingTeam', { teamDealInfo });
  const left = () => screen.getByText(/ 남음$/).props.children;
  const atFirst = left();
  await act(() => new Promise((done) => setTimeout(done, 300)));
  expect(left()).not.toBe(atFirst);
});

const twoPieces = {
  userId: 'me',
  status: 'pre-shipping',
  quantity: 2,
  selectedOption: { individualPurchasePrice: 12_000, platformSupportPrice: -300 },
  totalPrice: 19_000,
  shippingFee: 3000,
};
const membersInfo = [
  { userId: 'friend', userName: '이친구' },
  { userId: 'me', userName: '김주미' },
];
const teamOf = (creatorId: string) => ({
  ...twoPieces,
  isTeamDeal: true,
  teamDealInfo: { creatorId, membersInfo, teamDealThreshold: 2 },
});
test.each([
  ['cashbackItemPurchase', twoPieces, '배송완료 후 600포인트가 캐시백됩니다!'],
  ['joinedTeam', teamOf('me'), '팀원이 모두 모여 5,000원을 아꼈어요!'],
  ['joinedTeam', teamOf('friend'), '이친구님의 팀에 참여하여 5,000원을 아꼈어요!'],
  [
    'joiningTeam',
    {
      ...teamOf('friend'),
      status: 'team-gathering',
      teamDealInfo: { membersInfo, teamDealThreshold: 5 },
    },
    '아직 팀모집까지 3명 부족해요!',
  ],
  [
    'checkInDealItemPurchase',
    { ...twoPieces, selectedOption: { priceDifference: 2500 } },
    '10배 할인 찬스로 500포인트를 사용하여',
  ],
])('who has paid for two pieces reads what that brings: %s', async (state, more, text) => {
  UserStore.changeUserInfo({ _id: 'me' });
  await openScreen({ Home: null, EndOrderScreen });
  await pay('first', state, more);
  screen.getByText(text);
});

test('who has paid for several products reads what each came to, and all of them', async () => {
  const addressInfo = {
    recipient: '김주미',
    recipientPhoneNumber: '01012345678',
    postcodeAddress: '서울시 강남구 역삼로 1',
    detailAddress: '301호',
  };
  const orders = [
    order('apple', { ...twoPieces, addressInfo }),
    order('pear', {
      ...twoPieces,
      itemInfo: { itemId: 'pear', itemTitle: '나주 배' },
      quantity: 1,
      selectedOption: { individualPurchasePrice: 9000 },
      totalPrice: 8000,
      shippingFee: 0,
    }),
  ];
  await openScreen({ CartEndOrderScreen: () => <CartEndOrderScreen orders={orders} /> });
  for (const text of [
    '김주미 (010-1234-5678)',
    '서울시 강남구 역삼로 1 301호',
    '총 3개',
    '나주 배',
  ])
    screen.getByText(text);
  const amounts = screen.getAllByText(/^[\d,]+원$/).map(({ props }) => props.children);
  // Whole, discount, shipping and what was paid.
  expect(amounts.slice(0, 4)).toEqual(['33,000원', '6,000원', '3,000원', '30,000원']);
  expect(amounts.slice(4)).toEqual(['24,000원', '19,000원', '9,000원', '8,000원']);
});
