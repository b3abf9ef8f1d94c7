import { waitFor } from '@testing-library/react-native';
import { autorun } from 'mobx';
import { testBackend } from '../../../backend/startTestBackend';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { UserStore } from '../UserStore';

const backend = testBackend();
const fromNow = (ms: number) => new Date(Date.now() + ms).toISOString();
const hour = 3_600_000;

test('removes a coupon from `couponsInfo` as soon as the coupon or the campaign ends', async () => {
  await backend.simulate('clock', { now: fromNow(2 * hour) });
  const coupon = (_id: string, endsIn: number, endAt?: string): UserCoupon => ({
    _id,
    couponInfo: { discountType: 'amount', value: 1000, endAt },
    expiresAt: fromNow(endsIn),
  });
  UserStore.setCouponsInfo([
    coupon('over', hour),
    coupon('of a campaign', 9 * hour, fromNow(hour)),
    coupon('about to end', 2 * hour + 2000),
    coupon('good', 9 * hour),
  ]);
  const observedIds: string[] = [];
  const stop = autorun(() => observedIds.push(UserStore.couponsInfo.map(({ _id }) => _id).join()));
  await waitFor(() => expect(observedIds.at(-1)).toBe('good'));
  expect(observedIds).toContain('about to end,good');
  stop();
});
