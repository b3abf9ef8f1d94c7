import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { exchangeCoupon } from './exchangeCoupon';

const request = jest.spyOn(BackendApis, 'recordReceivedCoupon');
jest.spyOn(UserStore, 'loadUserCoupons').mockResolvedValue(undefined as never);
const reload = jest.spyOn(UserStore, 'loadAccumulatedPoints').mockResolvedValue(true);

test.each([
  ['a coupon costs its value', { status: 200, data: { origin: 'x', value: 1000 } }, true, 500],
  [
    'the special one costs less',
    { status: 200, data: { origin: 'daily_check_in_special_1000', value: 1000 } },
    true,
    1000,
  ],
  ['had today already', { status: 201 }, false, 1500],
  ['no answer', undefined, false, 1500],
])('%s', async (_case, answer, isExchanged, left) => {
  UserStore.setAccumulatedPoints(1500);
  request.mockResolvedValueOnce(answer as never);
  expect(await exchangeCoupon('1000', '1,000P 쿠폰')).toBe(isExchanged);
  expect(UserStore.accumulatedPoints).toBe(left);
  expect(reload).toHaveBeenCalledTimes(answer ? 0 : 1);
});

test('one at a time, and the next one after a failure', async () => {
  request.mockClear();
  request.mockRejectedValueOnce(new Error('offline'));
  const first = exchangeCoupon('1000', '');
  expect(await exchangeCoupon('1000', '')).toBeUndefined();
  await expect(first).rejects.toThrow('offline');
  request.mockResolvedValueOnce({ status: 201 });
  expect(await exchangeCoupon('1000', '')).toBe(false);
  expect(request).toHaveBeenCalledTimes(2);
});
