/*
 * Runs the screens after a purchase through real navigation, with the backend, the share sheet and
 * the farm entry replaced by mocks. Small builders create orders whose fields each test overrides,
 * and a helper navigates to the end screen the way a finished payment would. The tests then check
 * the visible texts, the dialogs, the routes that the buttons open and the values sent out.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { DynamicLinkUtils } from '../../links/DynamicLinkUtils';
import { enterFarm } from '../../links/enterFarm';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { press } from '../../platform/pressInTest';
import { shareText } from '../../platform/shareSheet';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { CartEndOrderScreen } from './CartEndOrderScreen';
import { EndOrderScreen } from './EndOrderScreen';

// Jest moves these mock calls above the imports, so the screens already receive the mocks when
// they load.
jest.mock('../../links/enterFarm');
jest.mock('../../platform/shareSheet');
// Only the header is rendered, because it contains the order blocks under test. The list of
// related products itself would need data of its own.
jest.mock('../RelatedProductList', () => ({
  RelatedProductList: ({ header }: { header: ReactElement }) => header,
}));
// Answers for the calls the screen makes on its own. An undefined response means no first purchase
// and no seller data; tests that need more override a single call.
jest.spyOn(BackendApis, 'checkWhetherFirstPayed').mockResolvedValue(undefined);
jest.spyOn(BackendApis, 'getSellerInfo').mockResolvedValue(undefined);
jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(true);

/**
 * By default a team of two in which only the user has joined. The overrides are merged at the top
 * level only, so a new teamDealInfo or itemInfo replaces the whole object and must bring the
 * fields the test needs.
 */
const order = (_id: string, more: object = {}) =>
  ({
    _id,
    status: 'team-gathering',
    itemInfo: { itemId: 'apple', itemTitle: '아삭한 꿀사과 3kg', sellerId: 'seller' },
    teamDealInfo: { creatorId: 'me', membersInfo: [{ userId: 'me' }], teamDealThreshold: 2 },
    ...more,
  }) as unknown as Order;
/**
 * The asynchronous act lets the effects and the mocked responses that follow the navigation settle
 * before the test goes on.
 */
const openEndScreen = (_id: string, orderState = 'openingTeam', more?: object) =>
  act(async () =>
    navigationRef.navigate('EndOrderScreen', {
      currentOrders: [order(_id, more)],
      orderState,
    } as never),
  );

// Covers the remount for each new order: the second purchase has a different id, so its screen
// starts with fresh dialog state although the route is the same.
test('the share dialog opens again after a second purchase that starts a team', async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  await openScreen({ Home: null, EndOrderScreen, ProductDetailScreen: null });
  await openEndScreen('first');
  fireEvent.press(screen.getByLabelText('닫기'));
  // The dialog opened by itself after the first purchase. Waiting until it is gone makes sure that
  // the next match comes from the button.
  await waitFor(() => expect(Boolean(screen.queryByText('카카오톡'))).toBe(false));
  await press('링크 공유하기');
  screen.getByText('카카오톡');
  await openEndScreen('second');
  expect(screen.getByText('카카오톡')).toBeTruthy();

  // The dialog must not cover a product page that opens later, for example from a friend's link.
  await act(async () => navigationRef.navigate('ProductDetailScreen' as never));
  // A covered screen can count as hidden, and the default query would then miss a dialog that is
  // still mounted there. Including hidden elements makes the check strict.
  const card = () => screen.queryByText('카카오톡', { includeHiddenElements: true });
  await waitFor(() => expect(Boolean(card())).toBe(false));
});

test('counts down the time in which friends can join', async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  await openScreen({ Home: null, EndOrderScreen });
  // The team starts now, so its time to join has just begun and the countdown is visible.
  const teamDealInfo = { ...order('').teamDealInfo, createdAt: new Date().toISOString() };
  await openEndScreen('first', 'openingTeam', { teamDealInfo });
  // Reads the whole countdown text, found by its ending. The test compares two readings and
  // doesn't depend on the exact time.
  const readTimeLeft = () => screen.getByText(/ 남음$/).props.children;
  const initialTime = readTimeLeft();
  await waitFor(() => expect(readTimeLeft()).not.toBe(initialTime));
});

test('offers to restart an expired team instead of sharing it', async () => {
  // 25 hours ago, one hour past the 24 hours that a team has to fill up.
  const createdAt = new Date(Date.now() - 25 * 3_600_000).toISOString();
  const teamDealInfo = { ...order('').teamDealInfo, createdAt };
  // The screen takes the current team data from the loaded orders, so the order has to be in the
  // store as well as in the route.
  OrderStore.setLoadedUserOrdersList([order('first', { teamDealId: 'team', teamDealInfo })]);
  const restartEndedTeamDeal = jest.spyOn(BackendApis, 'restartEndedTeamDeal');
  restartEndedTeamDeal.mockResolvedValue({ status: 200 } as never);
  jest.spyOn(BackendApis, 'checkItemSoldOut').mockResolvedValue(undefined);
  await openScreen({ Home: null, EndOrderScreen });
  await openEndScreen('first');
  // Neither a share button nor the dialog may appear for an expired team.
  expect([screen.queryByText(/공유/), screen.queryByText('카카오톡')]).toEqual([null, null]);
  await press('팀 모집 재도전하기');
  expect(restartEndedTeamDeal).toHaveBeenCalledWith('team', 'first');
  // The restart begins a new period of 24 hours. The second alternative allows for a second that
  // has already passed.
  screen.getByText(/^24:00:00.* 남음|^23:59:/);
  screen.getByText('카카오톡');
});

/**
 * The individual price for two pieces is 24,000 and 19,000 was paid, which gives the 5,000 saved
 * in the expected texts. The cash back case expects 600 points, which is 2 times 300.
 */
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
/**
 * Two members meet the threshold of two, so this team is complete. The creator decides whether the
 * text speaks of the user's own team or a friend's.
 */
const teamOf = (creatorId: string) => ({
  ...twoPieces,
  isTeamDeal: true,
  teamDealInfo: { creatorId, membersInfo, teamDealThreshold: 2 },
});
// Each row holds a label, the order state, the overrides and the expected text. A string must
// match the whole text, while a pattern may match a part. The incomplete team has 2 of 5 members,
// so 3 are missing.
test.each([
  [
    'a product with cash back',
    'cashbackItemPurchase',
    twoPieces,
    '배송완료 후 600포인트가 캐시백됩니다!',
  ],
  ["the user's own team", 'joinedTeam', teamOf('me'), '팀원이 모두 모여 5,000원을 아꼈어요!'],
  [
    "a friend's team",
    'joinedTeam',
    teamOf('friend'),
    '이친구님의 팀에 참여하여 5,000원을 아꼈어요!',
  ],
  [
    'an incomplete team',
    'joiningTeam',
    {
      ...teamOf('friend'),
      status: 'team-gathering',
      teamDealInfo: { membersInfo, teamDealThreshold: 5 },
    },
    '아직 팀모집까지 3명 부족해요!',
  ],
  [
    'a check-in deal',
    'checkInDealItemPurchase',
    { ...twoPieces, selectedOption: { priceDifference: 2507 } },
    '10배 할인 찬스로 501포인트를 사용하여',
  ],
  ['a team lottery', 'teamLotteryParticipate', teamOf('friend'), '이친구님의 팀추첨에 참여했어요!'],
  ['a product with a bonus draw', 'isOverProducedItem', twoPieces, '친구에게 공유하고 보너스 받기'],
  ['a product of the review event', 'reviewEventPurchase', twoPieces, /할인쿠폰을 드려요/],
  [
    'a product of the review program',
    'reviewExperienceOrder',
    twoPieces,
    /300자 이상, 사진 2장 이상/,
  ],
])('shows the matching text for %s after a purchase', async (_label, state, more, text) => {
  UserStore.changeUserInfo({ _id: 'me' });
  await openScreen({ Home: null, EndOrderScreen });
  await openEndScreen('first', state, more);
  screen.getByText(text);
  const guideLink = screen.queryByText('팀구매 알아보기 >');
  // The link to the guide on team purchases is expected for the listed states except these two.
  expect(Boolean(guideLink)).toBe(!['joiningTeam', 'isOverProducedItem'].includes(state));
});

test('shows the address and all amounts after a cart purchase', async () => {
  const addressInfo = {
    recipient: '김주미',
    recipientPhoneNumber: '01012345678',
    postcodeAddress: '서울시 강남구 역삼로 1',
    detailAddress: '301호',
  };
  // Expected sums: 24,000 + 9,000 = 33,000 for the products and 19,000 + 8,000 + 3,000 = 30,000
  // paid, which leaves a discount of 6,000. The pieces are 2 + 1 = 3.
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
  const End = () => <CartEndOrderScreen orders={orders} />;
  await openScreen({ End, MainBottomTabNavigator: null, MyOrderListScreen: null });
  for (const text of [
    '김주미 (010-1234-5678)',
    '서울시 강남구 역삼로 1 301호',
    '총 3개',
    '나주 배',
  ])
    screen.getByText(text);
  // The pattern accepts texts that consist of an amount alone, in the order they are rendered. New
  // amounts on the screen would shift the two slices below.
  const amounts = screen.getAllByText(/^[\d,]+원$/).map(({ props }) => props.children);
  // Product total, discount, shipping and amount paid.
  expect(amounts.slice(0, 4)).toEqual(['33,000원', '6,000원', '3,000원', '30,000원']);
  // For each product the undiscounted price comes first, then the amount paid.
  expect(amounts.slice(4)).toEqual(['24,000원', '19,000원', '9,000원', '8,000원']);
  await press('주문 상세');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyOrderListScreen',
    params: { status: 'preparing' },
  });
  // Returns to the end screen, since its second button can't be pressed from the order list.
  await act(async () => navigationRef.goBack());
  await press('계속 쇼핑하기');
  expect(navigationRef.getCurrentRoute()?.name).toBe('MainBottomTabNavigator');
});

const screensAfterPurchase = {
  MainBottomTabNavigator: null,
  EndOrderScreen,
  MyOrderListScreen: null,
  OrderDetailScreen: null,
  SellerItemsScreen: null,
};
// The second row presses the product title, which lies inside the summary box and so triggers its
// handler. The amount expected below is 19,000 + 2,500 = 21,500.
test.each<[string, string, object?]>([
  ['주문 상세보기', 'OrderDetailScreen', { orderId: 'first' }],
  ['아삭한 꿀사과 3kg', 'OrderDetailScreen', { orderId: 'first' }],
  ['계속 쇼핑하기', 'MainBottomTabNavigator'],
])('"%s" opens %s after a purchase', async (text, name, params = {}) => {
  await openScreen(screensAfterPurchase);
  const addressInfo = { postcodeAddress: '역삼로 1', detailAddress: '301호' };
  const orderWithAddress = { ...twoPieces, addressInfo, shippingFee: 2500 };
  await openEndScreen('first', 'individualTenKPurchase', orderWithAddress);
  screen.getByText('역삼로 1');
  screen.getByText('2,500원');
  screen.getByText('21,500원');
  await press(text);
  // Params are compared for the order detail route alone, as the main tabs are opened without any.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name,
    ...(name === 'OrderDetailScreen' && { params }),
  });
});

test("the seller's coupon opens the seller's products", async () => {
  const permanentMarks = { didAgreeIssuingCoupon: true, repurchaseCouponAmount: 1500 };
  const seller = { _id: 'farm', permanentMarks };
  // Replaces the empty default for one call. The amount of 1,500 in this response is what the
  // coupon button must show.
  jest
    .mocked(BackendApis.getSellerInfo)
    .mockResolvedValueOnce({ status: 200, data: seller } as never);
  await openScreen(screensAfterPurchase);
  const couponMark = { permanentMarks: { bySellerCouponId: 'thanks' } };
  await openEndScreen('first', 'individualTenKPurchase', { ...twoPieces, ...couponMark });
  await press('1,500원 쿠폰 확인하기');
  await waitForScreen('SellerItemsScreen', { sellerInfo: { _id: 'farm' } });
});

// The two cases lie on either side of the limit after which the banner disappears. 86,400,000 is
// one day in milliseconds.
test.each([
  ['is shown 6 days after the sign-up', 6, true],
  ['is hidden 8 days after the sign-up', 8, false],
])('the banner of the farming game %s', async (_label, days, isShown) => {
  UserStore.changeUserInfo({ registeredAt: new Date(Date.now() - days * 86_400_000) } as never);
  await openScreen(screensAfterPurchase);
  await openEndScreen('first', 'individualTenKPurchase', twoPieces);
  const banner = screen.queryByLabelText('무료 농장 그로비오 시작하기');
  expect(Boolean(banner)).toBe(isShown);
  // Without a banner there is nothing to press, and the last check then proves that the farm
  // wasn't entered by itself.
  if (banner) fireEvent.press(banner);
  expect(enterFarm).toHaveBeenCalledTimes(isShown ? 1 : 0);
});

test('the bonus button shares a link with the id of the purchased product', async () => {
  const createDynamicTenKDealLink = jest.spyOn(DynamicLinkUtils, 'createDynamicTenKDealLink');
  createDynamicTenKDealLink.mockResolvedValue('https://shop.example/abc');
  jest.spyOn(BackendApis, 'uploadUserLinkUsage').mockResolvedValue(undefined);
  await openScreen(screensAfterPurchase);
  await openEndScreen('first', 'isOverProducedItem', twoPieces);
  await press('친구에게 공유하고 보너스 받기');
  // Checks the link's input, because the returned address is a fixed mock value and would look the
  // same for a wrong product.
  expect(createDynamicTenKDealLink.mock.lastCall![0]).toMatchObject({
    eventDealCategoryLeftTime: 'apple',
  });
  expect(shareText).toHaveBeenCalledWith(expect.stringContaining('https://shop.example/abc'));
});

test('congratulates the user on the first purchase and shows the saved amount', async () => {
  // Status 200 without data is the answer that the screen takes as a first purchase.
  jest.mocked(BackendApis.checkWhetherFirstPayed).mockResolvedValueOnce({ status: 200 });
  await openScreen(screensAfterPurchase);
  await openEndScreen('first', 'joinedTeam', teamOf('friend'));
  for (const text of ['구매 완료!', '축하드려요!', '5,000원을 아꼈어요.']) screen.getByText(text);
});
