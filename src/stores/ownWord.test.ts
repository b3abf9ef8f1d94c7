import { testBackend } from '../../backend/startTestBackend';
import { ownWordMs } from '../net/patience';
import { signInForTest } from './signInForTest';
import { UserStore } from './UserStore';

const backend = testBackend();
const answer = (path: string, data: unknown) =>
  backend.local('rules', { path, body: { status: 200, data } });

test('a copy of the backend that lags takes back nothing for a minute, and its news come in', async () => {
  const coupon = (_id: string) => ({ _id, couponInfo: { discountType: 'amount', value: 2000 } });
  const home = { addressId: 'home', recipient: '김주미', postcode: '04001' };
  await signInForTest(backend, {
    phoneNumber: '01011112222',
    addressesInfo: [home],
    defaultAddressInfo: home,
    followingSellerIds: ['former'],
    pushNotificationSetting: { receivingAdsNotification: false },
  });
  await answer('/users/coupons', [coupon('spent')]);
  await UserStore.loadUserCoupons();
  const before = UserStore.userInfo;

  UserStore.setPhoneNumber('01033334444');
  await UserStore.registerAddress(
    '김주미',
    '63122',
    '문연로 6',
    '301호',
    '01033334444',
    '',
    '',
    '',
  );
  await UserStore.uploadUserDefaultAddressInfo();
  await UserStore.setAdsNotificationSettings(true);
  await backend.local('rules', { path: '/users/profiles/names', status: 400 });
  await UserStore.setUserName('거절된 이름');
  await UserStore.spendCoupon('spent');
  UserStore.keepCoupon(coupon('given') as never);

  // With another phone the user has followed somebody and bought something.
  const news = { followingSellerIds: ['former', 'other'], isPayedUser: true };
  await answer('/legacy/api/v1/users/me', { ...before, ...news });
  const read = async () => {
    await Promise.all([UserStore.loadUserInfo(true), UserStore.loadUserCoupons()]);
    const { userInfo, userDefaultOrderAddressInfo, couponsInfo } = UserStore;
    return {
      ...userInfo,
      usual: userDefaultOrderAddressInfo.postcode,
      addresses: userInfo.addressesInfo?.map(({ postcode }) => postcode),
      coupons: couponsInfo.map(({ _id }) => _id),
    };
  };
  const { userName } = before;
  expect(await read()).toMatchObject({
    ...news,
    userName,
    phoneNumber: '01033334444',
    usual: '63122',
    addresses: ['04001', '63122'],
    defaultAddressInfo: { postcode: '63122' },
    pushNotificationSetting: { receivingAdsNotification: true },
    coupons: ['given'],
  });

  const later = performance.now() + ownWordMs;
  const clock = jest.spyOn(performance, 'now').mockReturnValue(later);
  const latest = await read();
  clock.mockRestore();
  expect(latest).toMatchObject({
    phoneNumber: '01011112222',
    usual: '04001',
    addresses: ['04001'],
    pushNotificationSetting: { receivingAdsNotification: false },
    coupons: ['spent'],
  });
});
