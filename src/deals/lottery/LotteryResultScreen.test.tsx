/*
 * Tests the path from an order to its lottery result: the button that opens the screen, the texts
 * for winners and losers, the retry, the friend request to a teammate and the coupon for an order
 * without a result. The backend calls are replaced by spies, while the stores and the navigation
 * are real, so the tests check both what is shown and what is sent. `createOrder` sets the case
 * through `lotteryResult`: "item" has won, "failed" has lost, and an empty string leads to the
 * coupon request.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { PersonalPageSheet } from '../../friends/PersonalPageSheet';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { press } from '../../platform/pressInTest';
import { UserStore } from '../../stores/UserStore';
import { couponReceiversUpdate } from './couponReceiversUpdate';
import { LotteryPageButton } from './LotteryPageButton';
import { LotteryResultScreen } from './LotteryResultScreen';

const membersInfo = ['김주미', '이보람', '박서준'].map((userName, index) => ({
  userId: `member ${index}`,
  userName,
}));
// Each order has its own `itemId`, because the app caches the lottery results by `itemId`.
let drawCount = 0;
/**
 * The order `_id` is the same in each call although the `itemId` changes. The idempotency test
 * relies on this to repeat a request for one order.
 */
const createOrder = (lotteryResult: string, teamDealThreshold = 3) => ({
  _id: 'order',
  lotteryResult,
  itemInfo: { itemId: `draw ${++drawCount}`, itemTitle: '아삭한 꿀사과', itemImageUri: '' },
  teamDealInfo: { _id: 'team', teamDealThreshold, membersInfo },
});
/**
 * The sheet is rendered beside the screen because the two communicate through `UserStore`.
 * `observer` is needed so that a change of `closePersonalPageBottomSheet` shows or hides it.
 */
const Screen = observer(() => (
  <>
    <LotteryResultScreen />
    <PersonalPageSheet
      onClose={() => UserStore.setClosePersonalPageBottomSheet(true)}
      visible={!UserStore.closePersonalPageBottomSheet}
    />
  </>
));
/**
 * The routes with null serve just as targets, so that navigating to them succeeds and the tests
 * can read the current route.
 */
const open = (order: object) =>
  openScreen(
    { MainBottomTabNavigator: null, LotteryResultScreen: Screen, ProductDetailScreen: null },
    'LotteryResultScreen',
    { item: order },
  );

const checkLotteryResults = jest.spyOn(BackendApis, 'checkLotteryResults');
beforeEach(() => {
  // This product depends on another draw, so the result screen must not offer it.
  const otherDrawItem = { _id: 'pear', itemTitle: '다른 추첨의 배', dependentItem: ['other draw'] };
  jest.spyOn(BackendApis, 'getItemsInfo').mockResolvedValue([otherDrawItem]);
  // The announcement date falls under the new rules, so the screen calls `couponReceiversUpdate`.
  // The number of winners is above 100, which makes the total appear although the list holds one
  // winner.
  checkLotteryResults.mockResolvedValue({
    status: 200,
    data: {
      itemText: '꿀사과 3kg',
      lotteryAnnounceAt: '2026-05-01T09:00:00Z',
      shippingStartsAt: '2026-05-04T09:00:00Z',
      shippingEndsAt: '2026-05-06T09:00:00Z',
      winnerNumber: 120,
      winnerData: [{ userPhoneNumber: '01012345678' }],
    },
  } as never);
});

test.each([
  [
    'has won',
    'item',
    ['축하합니다!', '꿀사과 3kg', '05월 04일~05월 06일에 순차적으로 발송됩니다.'],
  ],
  ['has not won', 'failed', ['아쉽게도 상품 당첨이 안됐어요.😭']],
])('shows the result of a user who %s', async (_label, result, texts) => {
  const registerUserCoupon = jest
    .spyOn(BackendApis, 'registerUserCoupon')
    .mockResolvedValue(undefined);
  await open(createOrder(result));
  for (const text of ['아삭한 꿀사과', ...texts, '0101234****', '포함 총 120명'])
    await screen.findByText(text);
  expect(screen.queryByText('다른 추첨의 배')).toBeNull();
  // Both cases have a `lotteryResult`, so `couponReceiversUpdate` returns the order before it
  // sends anything.
  expect(registerUserCoupon).not.toHaveBeenCalled();
  await press('홈으로 돌아가 계속 쇼핑하기');
  expect(navigationRef.getCurrentRoute()?.name).toBe('MainBottomTabNavigator');
});

test('shows the result when a retry succeeds', async () => {
  // Only the first request gets no result. The retry falls back to the response that is set in
  // `beforeEach`.
  checkLotteryResults.mockResolvedValueOnce(undefined);
  await open(createOrder('item'));
  await press('다시 시도');
  expect(await screen.findByText('축하합니다!')).toBeTruthy();
});

test('a user can accept the friend request of a teammate', async () => {
  // The signed-in user is the first member. The second member has sent this user a request, and
  // the third has received one from this user, so the two profiles must show different states.
  UserStore.changeUserInfo({
    _id: 'member 0',
    friendRequesterIds: ['member 1'],
    friendRequesteeIds: ['member 2'],
  });
  jest.spyOn(BackendApis, 'getUserBasicSocialInfo').mockResolvedValue(undefined);
  const addFriend = jest.spyOn(BackendApis, 'addFriend').mockResolvedValue({ status: 200 });
  await open(createOrder('item', 30));
  screen.getByText('30명 중 3명 모집 완료');
  await press('참가 인원 보기');
  fireEvent.press(screen.getByLabelText('박서준'));
  await screen.findByText('박서준님에게 친구 요청 보냄');
  fireEvent.press(screen.getByLabelText('이보람'));
  expect(UserStore.pressedProfile).toMatchObject({ isRequester: true, isRequestee: false });
  await press('이보람님의 친구 신청 수락하기!');
  expect(addFriend).toHaveBeenCalledWith('member 1');
  await screen.findByText('이보람님과 친구 사이예요!');
});

test('a coupon request that is repeated after a lost response has the same idempotency key', async () => {
  const registerUserCoupon = jest
    .spyOn(BackendApis, 'registerUserCoupon')
    .mockResolvedValue(undefined);
  // The pause before the second request moves `expiresAt` on by some milliseconds. A key that
  // included the expiry would then differ, and the test would fail.
  for (const delayMs of [0, 5]) {
    await new Promise((resolve) => setTimeout(resolve, delayMs));
    await couponReceiversUpdate(createOrder('') as never);
  }
  const [first, second] = registerUserCoupon.mock.calls.map(([, , id]) => id);
  // Without this check, two missing keys would count as equal.
  expect(first).toBeDefined();
  expect(second).toEqual(first);
});

test('shows the coupon that the backend has issued, although the response was lost', async () => {
  jest.spyOn(BackendApis, 'registerUserCoupon').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'tagCouponToDeal').mockResolvedValue(undefined);
  const createCoupon = (_id: string, origin: string) => ({
    _id,
    couponInfo: { origin, value: 1000, discountType: 'amount' as const },
    expiresAt: new Date(Date.now() + 3_600_000).toISOString(),
  });
  // Both coupons are unexpired and worth the same, so the origin decides: "welcome" is skipped and
  // "special" is taken as the coupon of the lost request.
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue({
    status: 200,
    data: [createCoupon('other', 'welcome'), createCoupon('issued', 'special')],
  });
  await open(createOrder(''));
  await screen.findByText('쿠폰 추첨에 당첨되었어요!');
  expect(BackendApis.tagCouponToDeal).toHaveBeenCalledWith(
    'order',
    expect.objectContaining({ _id: 'issued' }),
  );
});

test('a user whose order has no lottery result gets a coupon', async () => {
  const registerUserCoupon = jest
    .spyOn(BackendApis, 'registerUserCoupon')
    .mockResolvedValue({ status: 200, data: { couponId: 'coupon' } });
  const tag = jest.spyOn(BackendApis, 'tagCouponToDeal').mockResolvedValue(undefined);
  const order = createOrder('');
  const offer = (name: string, dependentItem: string[]) => ({
    _id: name,
    itemTitle: name,
    dependentItem,
  });
  jest
    .spyOn(BackendApis, 'getItemsInfo')
    .mockResolvedValue([offer('참가자 사과', [order.itemInfo.itemId])]);
  await open(order);
  await screen.findByText('쿠폰 추첨에 당첨되었어요!');
  // The screen stores the updated order in its state after the coupon arrives. That must not start
  // a second request.
  expect(registerUserCoupon).toHaveBeenCalledTimes(1);
  const [couponInfo, expiresAt] = registerUserCoupon.mock.lastCall!;
  expect(couponInfo).toMatchObject({ discountType: 'amount', value: 1000 });
  // Some time passes between the request and this line, so the difference is slightly under 24
  // hours and has to be rounded.
  const hours = (new Date(expiresAt as string).getTime() - Date.now()) / 3_600_000;
  expect(Math.round(hours)).toBe(24);
  expect(tag).toHaveBeenCalledWith('order', expect.objectContaining({ _id: 'coupon' }));
  expect(UserStore.couponsInfo.map(({ _id }) => _id)).toEqual(['coupon']);
  await press('참가자 사과');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ itemId: '참가자 사과' });
});

test.each([
  ['the results have been announced', '추첨 결과 확인하기', -1, 'LotteryResultScreen'],
  ['the results have not been announced yet', '추첨 결과 대기 중', 1, 'Orders'],
])('if %s, the button says "%s"', async (_label, text, hours, name) => {
  // An offset of -1 puts the announcement an hour into the past, and 1 puts it an hour ahead.
  const lotteryAnnounceAt = new Date(Date.now() + hours * 3_600_000).toISOString();
  const { itemInfo, ...rest } = createOrder('item');
  const order = { ...rest, itemInfo: { ...itemInfo, lotteryAnnounceAt } } as unknown as Order;
  await openScreen({ Orders: () => <LotteryPageButton item={order} />, LotteryResultScreen: null });
  await press(text);
  const route = navigationRef.getCurrentRoute();
  // In the waiting case the press has no handler, so the route is still the one that shows the
  // button.
  expect(route?.name).toBe(name);
  if (hours < 0) expect(route?.params).toMatchObject({ item: order });
});
