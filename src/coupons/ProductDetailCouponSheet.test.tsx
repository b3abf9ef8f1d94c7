import { screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import type { ItemCoupon } from '../stores/item/itemState';
import { UserStore } from '../stores/UserStore';
import { ProductDetailCouponSheet } from './ProductDetailCouponSheet';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const offer = (value: number, type: string, isReceived = false) =>
  ({
    _id: `offer of ${value}`,
    isReceived,
    condition: { type },
    couponInfo: { discountType: 'amount', value, expirationPeriod: 24 },
  }) as ItemCoupon;
const issueSellerItemCoupon = jest.spyOn(BackendApis, 'issueSellerItemCoupon');

async function open(...couponList: ItemCoupon[]) {
  UserStore.changeUserInfo({ _id: 'me', followingSellerIds: [], alarmingSellerIds: [] });
  // The user has a coupon for buying two pieces of another product.
  const condition = { type: 'bySeller', subType: 'multiPurchase', itemId: 'pear' } as const;
  const { couponInfo } = offer(500, 'itemCoupon');
  const coupon = { _id: 'pears', expiresAt: '2999-01-01', couponInfo, condition };
  UserStore.setCouponsInfo([coupon]);
  issueSellerItemCoupon.mockResolvedValue({ status: 200, data: {} } as never);
  const sheet = { couponList, onClose: () => {}, productId: 'apple', sellerId: 'farm' };
  await openScreen({ Product: () => <ProductDetailCouponSheet {...sheet} open /> });
}

test('claims the tapped coupon, unless the user already has it', async () => {
  await open(
    offer(1000, 'itemCoupon'),
    offer(2000, 'itemCoupon', true),
    offer(3000, 'multiPurchase', true),
  );
  expect(screen.getAllByText('완료')).toHaveLength(1);
  const button = (name: RegExp) => screen.queryByRole('button', { name });
  expect([/^1,000원/, /^2,000원/].map(button)).toEqual([expect.anything(), null]);
  for (const text of ['1,000원', '3,000원']) await press(text);
  expect(issueSellerItemCoupon.mock.calls.map((call) => call.slice(0, 2))).toEqual([
    ['apple', 'offer of 1000'],
    ['apple', 'offer of 3000'],
  ]);
});

test.each([
  ['that the coupon was issued', true, '쿠폰 발급이 완료되었어요'],
  ["that the notifications couldn't be turned on", false, '알림 기능 설정 중 오류가 발생했습니다.'],
])('claims a coupon for new followers and reports %s', async (_label, isAlarmed, text) => {
  const updateUserSellerFollowing = jest
    .spyOn(UserStore, 'updateUserSellerFollowing')
    .mockResolvedValue(true);
  const updateUserAgreeFollowAlarm = jest
    .spyOn(UserStore, 'updateUserAgreeFollowAlarm')
    .mockResolvedValue(isAlarmed || undefined);
  await open(offer(500, 'itemCoupon'), offer(1000, 'followCoupon'));
  await press('1,000원');
  await press('알림 설정하고 쿠폰받기');
  for (const request of [updateUserSellerFollowing, updateUserAgreeFollowAlarm])
    expect(request).toHaveBeenCalledWith('farm', 1);
  expect(issueSellerItemCoupon.mock.lastCall!.slice(0, 2)).toEqual(['apple', 'offer of 1000']);
  expect(jest.mocked(alert).mock.lastCall![1]).toContain(text);
});

test("refuses a coupon for new followers if the user already gets the seller's notifications", async () => {
  await open(offer(1000, 'followCoupon'));
  UserStore.changeUserInfo({ alarmingSellerIds: ['farm'] });
  await press('1,000원');
  await press('알림 설정하고 쿠폰받기');
  expect(issueSellerItemCoupon).not.toHaveBeenCalled();
  expect(jest.mocked(alert).mock.lastCall![1]).toContain('이미 해당 판매자의 알림을 받고 있어');
});

test('lets the user retry if claiming a coupon for new followers fails', async () => {
  jest.spyOn(UserStore, 'updateUserSellerFollowing').mockResolvedValue(true);
  jest.spyOn(UserStore, 'updateUserAgreeFollowAlarm').mockResolvedValue(true);
  await open(offer(700, 'followCoupon'));
  issueSellerItemCoupon.mockResolvedValueOnce({ status: 400 });
  await press('700원');
  await press('알림 설정하고 쿠폰받기');
  UserStore.changeUserInfo({ followingSellerIds: ['farm'], alarmingSellerIds: ['farm'] });
  await press('알림 설정하고 쿠폰받기');
  expect(issueSellerItemCoupon).toHaveBeenCalledTimes(2);
  expect(jest.mocked(alert).mock.lastCall![1]).toContain('쿠폰 발급이 완료되었어요');
  // After the success, another tap doesn't claim the coupon again.
  await waitFor(() => expect(Boolean(screen.queryByText('알림 설정하고 쿠폰받기'))).toBe(false));
  await press('700원');
  await press('알림 설정하고 쿠폰받기');
  expect(issueSellerItemCoupon).toHaveBeenCalledTimes(2);
});

test('lets the user retry if neither the claim nor the follow request succeeded', async () => {
  jest.spyOn(UserStore, 'updateUserSellerFollowing').mockResolvedValue(undefined);
  jest.spyOn(UserStore, 'updateUserAgreeFollowAlarm').mockResolvedValue(true);
  await open(offer(600, 'followCoupon'));
  issueSellerItemCoupon.mockResolvedValueOnce({ status: 400 });
  await press('600원');
  await press('알림 설정하고 쿠폰받기');
  UserStore.changeUserInfo({ alarmingSellerIds: ['farm'] });
  await press('알림 설정하고 쿠폰받기');
  expect(issueSellerItemCoupon).toHaveBeenCalledTimes(2);
});

test('sends a failed follow request again when the user taps again', async () => {
  const updateUserSellerFollowing = jest
    .spyOn(UserStore, 'updateUserSellerFollowing')
    .mockResolvedValue(undefined);
  jest.spyOn(UserStore, 'updateUserAgreeFollowAlarm').mockResolvedValue(undefined);
  await open(offer(800, 'followCoupon'));
  issueSellerItemCoupon.mockResolvedValueOnce({ status: 400 });
  await press('800원');
  await press('알림 설정하고 쿠폰받기');
  await press('알림 설정하고 쿠폰받기');
  expect(updateUserSellerFollowing).toHaveBeenCalledTimes(2);
});

test('turns on notifications without a follow request if the user already follows the seller', async () => {
  const updateUserSellerFollowing = jest
    .spyOn(UserStore, 'updateUserSellerFollowing')
    .mockResolvedValue(true);
  const updateUserAgreeFollowAlarm = jest
    .spyOn(UserStore, 'updateUserAgreeFollowAlarm')
    .mockResolvedValue(true);
  await open(offer(900, 'followCoupon'));
  UserStore.changeUserInfo({ followingSellerIds: ['farm'] });
  await press('900원');
  await press('알림 설정하고 쿠폰받기');
  expect(updateUserSellerFollowing).not.toHaveBeenCalled();
  expect(updateUserAgreeFollowAlarm).toHaveBeenCalledWith('farm', 1);
});
