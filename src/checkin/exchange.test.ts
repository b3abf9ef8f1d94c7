import { testBackend } from '../../backend/startTestBackend';
import { alert } from '../platform/dialogs';
import { AuthStore } from '../stores/AuthStore';
import { connectRequests } from '../stores/connectRequests';
import { UserStore } from '../stores/UserStore';
import { exchange, exchanges } from './exchange';
import { exchangeCoupon } from './exchangeCoupon';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();
const path = '/users/daily-check-in/coupons';
const rule = (order: object) => backend.local('rules', { path, ...order });
const said = () => jest.mocked(alert).mock.calls.map(([, message]) => message);

beforeAll(connectRequests);
beforeEach(async () => {
  jest.mocked(alert).mockClear();
  const { user, token } = await backend.act('user', {
    phoneNumber: '01011112222',
    farm: { _id: 'farm', itemType: 'potato' },
  });
  await backend.act('points', { userId: user._id, points: 600 });
  UserStore.changeUserInfo(user);
  AuthStore.setToken(token);
  await UserStore.loadAccumulatedPoints();
});

test('a coupon costs its points once, also if the shop was left and opened again meanwhile', async () => {
  await rule({ hold: true, times: 1 });
  const first = exchangeCoupon('1000With500Won', '1,000원 쿠폰');
  await UserStore.loadAccumulatedPoints();
  const second = exchangeCoupon('1000With500Won', '1,000원 쿠폰');
  await backend.clearRules();
  expect(await Promise.all([first, second])).toEqual([true, true]);
  expect(UserStore.couponsInfo.map(({ couponInfo }) => couponInfo.origin)).toContain(
    'daily_check_in_special_1000',
  );
  expect(UserStore.accumulatedPoints).toBe(100);

  expect(await exchangeCoupon('1000With500Won', '1,000원 쿠폰')).toBe(false);
  expect(said()).toEqual([expect.stringContaining('이미 오늘')]);
  // Another phone would still offer it.
  expect(await exchangeCoupon('1000', '1,000P 쿠폰')).toBe(false);
  expect(said()[1]).toContain('남은 포인트를 확인해 주세요');
  expect(UserStore.accumulatedPoints).toBe(100);
});

test('a lost answer is asked for again, and nobody says that nothing was given', async () => {
  await rule({ lose: true, times: 1 });
  expect(await exchangeCoupon('1000With500Won', '1,000원 쿠폰')).toBe(true);
  expect(UserStore.accumulatedPoints).toBe(100);

  await backend.local('rules', { path: '/users/daily-check-in/get-grovio-water', lose: true });
  expect(await exchange({ water: '10g', title: '물 10g' })).toBeUndefined();
  expect(UserStore.accumulatedPoints).toBe(90);
  await backend.call('DELETE', '/__local/rules');
  await exchanges.settle();
  expect(said()).toEqual(['포인트로 물 10g을 받았어요.']);
  expect(UserStore.accumulatedPoints).toBe(90);
});

test('who has spent the points meanwhile learns that nothing was given', async () => {
  await backend.local('rules', { path, drop: true });
  expect(await exchange({ coupon: '1000With500Won', title: '1,000원 쿠폰' })).toBeUndefined();
  await backend.call('DELETE', '/__local/rules');
  await backend.act('points', { userId: UserStore.userInfo._id, points: -500 });
  await exchanges.settle();
  expect(said()).toEqual(['포인트로 1,000원 쿠폰을 받지 못했어요.']);
});
