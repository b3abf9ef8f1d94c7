import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { alert } from '../platform/dialogs';
import { AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { exchangePoints, pendingPointExchanges } from './exchangePoints';
import { exchangePointsForCoupon } from './exchangePointsForCoupon';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();
const path = '/users/daily-check-in/coupons';
const addRule = (order: object) => backend.callLocalApi('rules', { path, ...order });
const alertMessages = () => jest.mocked(alert).mock.calls.map(([, message]) => message);

beforeAll(setUpRequestSession);
beforeEach(async () => {
  jest.mocked(alert).mockClear();
  const { user, token } = await backend.simulate('user', {
    phoneNumber: '01011112222',
    farm: { _id: 'farm', itemType: 'potato' },
  });
  await backend.simulate('points', { userId: user._id, points: 600 });
  UserStore.changeUserInfo(user);
  AuthStore.setToken(token);
  await UserStore.loadAccumulatedPoints();
});

test('charges the points once if the same exchange is requested again before the response arrives', async () => {
  backend.allowErrors(path);
  await addRule({ hold: true, times: 1 });
  const first = exchangePointsForCoupon('1000With500Won', '1,000원 쿠폰');
  await UserStore.loadAccumulatedPoints();
  const second = exchangePointsForCoupon('1000With500Won', '1,000원 쿠폰');
  await backend.clearRules();
  expect(await Promise.all([first, second])).toEqual([true, true]);
  expect(UserStore.couponsInfo.map(({ couponInfo }) => couponInfo.origin)).toContain(
    'daily_check_in_special_1000',
  );
  expect(UserStore.accumulatedPoints).toBe(100);

  expect(await exchangePointsForCoupon('1000With500Won', '1,000원 쿠폰')).toBe(false);
  expect(alertMessages()).toEqual([expect.stringContaining('이미 오늘')]);
  // The balance is too low for this coupon.
  expect(await exchangePointsForCoupon('1000', '1,000P 쿠폰')).toBe(false);
  expect(alertMessages()[1]).toContain('남은 포인트를 확인해 주세요');
  expect(UserStore.accumulatedPoints).toBe(100);
});

test("doesn't repeat an exchange whose response was lost", async () => {
  await addRule({ lose: true, times: 1 });
  expect(await exchangePointsForCoupon('1000With500Won', '1,000원 쿠폰')).toBe(false);
  expect(UserStore.accumulatedPoints).toBe(100);
  const unknown = '받았는지 확인하지 못했어요.\n 남은 포인트를 확인해 주세요.';
  expect(alertMessages()).toEqual([`포인트로 1,000원 쿠폰을 ${unknown}`]);

  const water = '/users/daily-check-in/get-grovio-water';
  await backend.callLocalApi('rules', { path: water, lose: true });
  expect(await exchangePoints({ water: '10g', title: '물 10g' })).toBeUndefined();
  await backend.clearRules();
  await pendingPointExchanges.settle();
  for (const each of [path, water]) expect(await backend.requests(each)).toHaveLength(1);
  expect(UserStore.accumulatedPoints).toBe(90);
  expect(alertMessages()).toHaveLength(1);
});

test('shows the new balance after a lost response, even if replicas lag', async () => {
  await backend.callLocalApi('lag', { ms: 1000 });
  await addRule({ lose: true, times: 1 });
  await exchangePointsForCoupon('1000With500Won', '1,000원 쿠폰');
  await waitFor(() => expect(UserStore.accumulatedPoints).toBe(100), { timeout: 4500 });
});
