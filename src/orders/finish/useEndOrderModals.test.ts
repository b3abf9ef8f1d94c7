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
  [
    "the share dialog for the user's own team",
    order({}, ownTeam),
    createSellerResponse(false),
    'share',
  ],
  ["the share dialog if the seller can't be loaded", order({}, ownTeam), undefined, 'share'],
  ["nothing for a friend's team", order({}, friendsTeam), createSellerResponse(false), undefined],
  ['nothing for a purchase without a team', order(), createSellerResponse(false), undefined],
  [
    "nothing while the seller's coupon is missing",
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
    'no coupon yet for a product with a bonus draw',
    order({}, thanked),
    createSellerResponse(true),
    undefined,
    'isOverProducedItem',
  ],
  [
    'the cash back dialog',
    order({ isCashbackItem: true }, thanked),
    createSellerResponse(true),
    'envelope',
  ],
  [
    'nothing for a product of the review program',
    order({ characteristicItem: { isReviewExperienceItem: true } }, ownTeam),
    createSellerResponse(false),
    undefined,
  ],
])(
  'after a purchase, opens %s',
  async (_label, paidOrder, response, expectedModal, state = 'openingTeam') => {
    UserStore.changeUserInfo({ _id: me });
    getSellerInfo.mockResolvedValue(response as never);
    const { result } = renderHook(() => useEndOrderModals(paidOrder, state));
    await act(async () => {});
    expect(result.current.openModal).toBe(expectedModal);
  },
);

test("opens the coupon dialog as soon as the seller's coupon has arrived", async () => {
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
