import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderState } from '../../net/records/Order';
import { UserStore } from '../../stores/UserStore';
import { useEndModals } from './useEndModals';

const me = 'me';
const order = (itemInfo: object = {}, more: Partial<Order> = {}) =>
  ({
    _id: 'order',
    status: 'pre-shipping',
    itemInfo: { sellerId: 'seller', ...itemInfo },
    ...more,
  }) as Order;
const ownTeam = {
  status: 'team-gathering',
  teamDealInfo: { creatorId: me, membersInfo: [], teamDealThreshold: 2 },
} as Partial<Order>;
const friendsTeam = {
  status: 'team-gathering',
  teamDealInfo: { creatorId: 'friend', membersInfo: [], teamDealThreshold: 2 },
} as Partial<Order>;
const thanked = { permanentMarks: { bySellerCouponId: 'coupon' } };

const seller = (didAgreeIssuingCoupon: boolean) => ({
  status: 200,
  data: { _id: 'seller', permanentMarks: { didAgreeIssuingCoupon } },
});
const getSellerInfo = jest.spyOn(BackendApis, 'getSellerInfo');

test.each<[string, Order, ReturnType<typeof seller> | undefined, string | undefined, OrderState?]>([
  ['the way to fill an own team', order({}, ownTeam), seller(false), 'share'],
  ['the same when nobody tells of the seller', order({}, ownTeam), undefined, 'share'],
  ['nothing for who has joined friends', order({}, friendsTeam), seller(false), undefined],
  ['nothing after buying alone', order(), seller(false), undefined],
  ['nothing for a coupon that did not come', order({}, ownTeam), seller(true), undefined],
  ["the seller's coupon", order({}, { ...ownTeam, ...thanked }), seller(true), 'coupon'],
  [
    'no coupon before the buyer goes on, with a leftover',
    order({}, thanked),
    seller(true),
    undefined,
    'isOverProducedItem',
  ],
  ['what will be paid back', order({ isCashbackItem: true }, thanked), seller(true), 'envelope'],
  [
    'nothing for who tries a product out',
    order({ characteristicItem: { isReviewExperienceItem: true } }, ownTeam),
    seller(false),
    undefined,
  ],
])('after a purchase opens %s', async (_what, bought, answer, modal, state = 'openingTeam') => {
  UserStore.changeUserInfo({ _id: me });
  getSellerInfo.mockResolvedValue(answer as never);
  const { result } = renderHook(() => useEndModals(bought, state));
  await act(async () => {});
  expect(result.current.opened).toBe(modal);
});

test('a coupon that arrives later opens by itself', async () => {
  getSellerInfo.mockResolvedValue(seller(true) as never);
  const { result, rerender } = renderHook((bought: Order) => useEndModals(bought, 'joinedTeam'), {
    initialProps: order(),
  });
  await act(async () => {});
  expect(result.current.opened).toBeUndefined();
  rerender(order({}, thanked));
  expect(result.current.opened).toBe('coupon');
});
