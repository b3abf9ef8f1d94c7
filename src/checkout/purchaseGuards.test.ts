import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import type { AddressInfo, UserInfo } from '../net/records/UserInfo';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import type { PurchaseFlow } from './PurchaseFlow';
import { purchaseGuards } from './purchaseGuards';

const soldOutResponse = (left: number) => ({
  totalOptions: [[{ _id: 'small' }, { _id: 'large' }]],
  optionPrices: [
    { _id: 'small', stockNumber: 99, sold_out: false },
    { _id: 'large', stockNumber: left, sold_out: false },
  ],
});
const address = { addressId: 'home' } as AddressInfo;
const userFields: Partial<UserInfo> = {
  _id: 'me',
  needsLogin: false,
  phoneNumber: '01011112222',
  defaultAddressInfo: address,
  representativeCardInfo: { bid: 'billing' } as never,
};
const cartItem = {
  _id: 'second',
  itemInfo: { itemId: 'pear' },
  selectedOption: {},
  optionIndices: { 0: 1 },
  quantity: 2,
};

interface Case {
  user?: Partial<UserInfo>;
  order?: object;
  item?: object;
  left?: number;
  /** Status of an earlier order. Its `teamDealId` is "team". */
  previousStatus?: Order['status'];
  isKakaoPay?: boolean;
}
test.each<[string, Case, string | undefined]>([
  ['allows buying the last pieces', { left: 2 }, undefined],
  ['refuses more pieces than are left', { left: 1 }, '최대 수량은 1개'],
  ['refuses a product that is sold out', { left: 0 }, '품절'],
  [
    'allows an option whose position in the list has changed',
    { left: 0, order: { selectedOption: { _id: 'small' } } },
    undefined,
  ],
  [
    'allows joining another team for the same product',
    { order: { teamDealId: 'other' }, previousStatus: 'pre-shipping' },
    undefined,
  ],
  [
    'refuses a team that the user has already joined',
    { order: { teamDealId: 'team' }, previousStatus: 'pre-shipping' },
    '팀에는 다시',
  ],
  [
    'allows a team for which the user has only an unpaid order',
    { order: { teamDealId: 'team' }, previousStatus: 'pre-pay' },
    undefined,
  ],
  [
    'allows a team that the user has left',
    { order: { teamDealId: 'team' }, previousStatus: 'canceled-team-gathering' },
    undefined,
  ],
  ['refuses an adult product without age verification', { item: { isAgeLimited: true } }, '성인만'],
  [
    'allows an adult product after age verification',
    { item: { isAgeLimited: true }, user: { isAdultAuthenticated: true } },
    undefined,
  ],
  [
    'refuses a purchase without a selected address',
    { user: { defaultAddressInfo: {}, addressesInfo: [address] } },
    '배송지를 선택',
  ],
  ['refuses a purchase without any address', { user: { defaultAddressInfo: {} } }, '배송지를 등록'],
  [
    'refuses a card payment without a card',
    { user: { representativeCardInfo: undefined } },
    '결제수단을 등록',
  ],
  [
    'allows a KakaoPay payment without a card',
    { user: { representativeCardInfo: undefined }, isKakaoPay: true },
    undefined,
  ],
  [
    'refuses a gift for another phone number',
    { item: { characteristicItem: { giftEventId: 'g', giftItemTargetUserPhoneNumber: '0109' } } },
    '수령자 번호',
  ],
])('the check before a payment %s', async (_label, test, text) => {
  const { user, order, item, left = 9, previousStatus, isKakaoPay = false } = test;
  UserStore.changeUserInfo({ ...userFields, ...user });
  OrderStore.setPaymentMethodType(isKakaoPay ? 'kakao-pay' : 'nice-pay');
  OrderStore.setCurrentUserOrdersList([
    { ...cartItem, _id: 'first', itemInfo: { itemId: 'apple' }, quantity: 1 },
    { ...cartItem, ...order, itemInfo: { ...cartItem.itemInfo, ...item } },
  ] as unknown as Order[]);
  OrderStore.setLoadedUserOrdersList(
    previousStatus
      ? [
          {
            _id: 'former',
            teamDealId: 'team',
            status: previousStatus,
            itemInfo: cartItem.itemInfo,
          } as Order,
        ]
      : [],
  );
  jest.spyOn(BackendApis, 'confirmPayableOrders').mockResolvedValue({ status: 200, data: false });
  jest.spyOn(BackendApis, 'checkItemSoldOut').mockImplementation(async (itemId) => ({
    status: 2000,
    data: { optionsInfo: soldOutResponse(itemId === 'pear' ? left : 9) } as never,
  }));

  const guards = purchaseGuards({
    hasConfirmedPhone: { current: false },
  } as unknown as PurchaseFlow);
  let stop: Awaited<ReturnType<(typeof guards)[number]>>;
  for (const guard of guards) stop ||= await guard();
  if (text) expect(stop).toEqual(expect.arrayContaining([expect.stringContaining(text)]));
  else expect(stop).toBeFalsy();
});
