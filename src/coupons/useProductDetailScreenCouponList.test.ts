import { renderHook } from '@testing-library/react-native';
import type { ItemCoupon } from '../stores/item/itemState';
import { useProductDetailScreenCouponList } from './useProductDetailScreenCouponList';

const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
const offer = (_id: string, startsIn: number, endsIn: number, onGoing = true) =>
  ({
    _id,
    couponInfo: { startAt: inDays(startsIn), endAt: inDays(endsIn), onGoing },
  }) as ItemCoupon;

test.each([
  ['only current offers by default', false, ['today']],
  ['past and future offers too if the user follows the seller', true, ['early', 'today', 'late']],
])('returns %s', async (_label, followingSeller, ids) => {
  const itemCouponsInfo = [
    offer('early', 1, 2),
    offer('today', -1, 1),
    offer('late', -2, -1),
    offer('withdrawn', -1, 1, false),
  ];
  const { result } = await renderHook(() =>
    useProductDetailScreenCouponList({ itemCouponsInfo, followingSeller }),
  );
  expect(result.current.couponModalCouponList.map(({ _id }) => _id)).toEqual(ids);
});
