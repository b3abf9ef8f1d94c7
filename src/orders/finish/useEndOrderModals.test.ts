import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderState } from '../../net/records/Order';
import { UserStore } from '../../stores/UserStore';
import { useEndOrderModals } from './useEndOrderModals';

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

const createSellerResponse = (didAgreeIssuingCoupon: boolean) => ({
  status: 200,
  data: { _id: 'seller', permanentMarks: { didAgreeIssuingCoupon } },
});
const getSellerInfo = jest.spyOn(BackendApis, 'getSellerInfo');

test.each<
  [
    string,
    Order,
    ReturnType<typeof createSellerResponse> | undefined,
    string | undefined,
    OrderState?,
  ]
>([
  ['the way to fill an own team', order({}, ownTeam), createSellerResponse(false), 'share'],
  ['the same when nobody tells of the seller', order({}, ownTeam), undefined, 'share'],
  [
    'nothing for who has joined friends',
    order({}, friendsTeam),
    createSellerResponse(false),
    undefined,
  ],
  ['nothing after buying alone', order(), createSellerResponse(false), undefined],
  [
    'nothing for a coupon that did not come',
    order({}, ownTeam),
    createSellerResponse(true),
    undefined,
  ],
  [
    "the seller's coupon",
    order({}, { ...ownTeam, ...thanked }),
    createSellerResponse(true),
    'coupon',
  ],
  [
    'no coupon before the buyer goes on, with a leftover',
    order({}, thanked),
    createSellerResponse(true),
    undefined,
    'isOverProducedItem',
  ],
  [
    'what will be paid back',
    order({ isCashbackItem: true }, thanked),
    createSellerResponse(true),
    'envelope',
  ],
  [
    'nothing for who tries a product out',
    order({ characteristicItem: { isReviewExperienceItem: true } }, ownTeam),
    createSellerResponse(false),
    undefined,
  ],
])(
  'after a purchase opens %s',
  async (_label, paidOrder, response, expectedModal, state = 'openingTeam') => {
    UserStore.changeUserInfo({ _id: me });
    getSellerInfo.mockResolvedValue(response as never);
    const { result } = renderHook(() => useEndOrderModals(paidOrder, state));
    await act(async () => {});
    expect(result.current.openModal).toBe(expectedModal);
  },
);

test('a coupon that arrives later opens by itself', async () => {
  getSellerInfo.mockResolvedValue(createSellerResponse(true) as never);
  const { result, rerender } = renderHook(
    (paidOrder: Order) => useEndOrderModals(paidOrder, 'joinedTeam'),
    {
      initialProps: order(),
    },
  );
  await act(async () => {});
  expect(result.current.openModal).toBeUndefined();
  rerender(order({}, thanked));
  expect(result.current.openModal).toBe('coupon');
});
