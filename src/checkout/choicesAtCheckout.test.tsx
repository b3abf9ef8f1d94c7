import { act, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Alert } from 'react-native';
import { ruralAreaShippingFeeInfo } from '../../backend/orders/shipping';
import { testBackend } from '../../backend/startTestBackend';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import type { CouponCondition, UserCoupon } from '../net/records/UserCoupon';
import type { AddressInfo, CardInfo } from '../net/records/UserInfo';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { notifiedPayments } from '../stores/order/applyPaymentOutcome';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { BlackText } from '../ui/text/BlackText';
import { AddPayment } from './AddPayment';
import { type AddressForm, emptyAddressForm } from './addresses/AddressForm';
import { AddShippingAddress } from './addresses/AddShippingAddress';
import { getAddressDraft, saveAddressDraft } from './addresses/addressDraft';
import { ShippingAddress } from './addresses/ShippingAddress';
import { Checkout } from './Checkout';
import { ConsentSection } from './ConsentSection';
import { findReplacementTeamId } from './ensureTeamIsOpen';
import { OrderItemRow } from './OrderItemRow';
import { Payment } from './payment/Payment';
import { useIsKakaoPayDiscountOpen } from './payment/useIsKakaoPayDiscountOpen';
import { rejectInvalidOrder } from './rejectInvalidOrder';

const backend = testBackend();

test("selecting a card also selects the card's gateway", async () => {
  await signInForTest(backend);
  const card = (cardName: string, cardLastNumbers: string, more: object) =>
    ({ paymentMethodId: cardName, bid: cardName, cardName, cardLastNumbers, ...more }) as CardInfo;
  const cardsInfo = [card('국민', '1111', {}), card('신한', '2222', { pgCompany: 'payple' })];
  UserStore.changeUserInfo({ cardsInfo, representativeCardInfo: cardsInfo[0] });
  await openScreen({ Checkout: () => <AddPayment KakaoSupportPriceOpenStatus={false} /> });
  await press(/신한/);
  expect(UserStore.userInfo.representativeCardInfo).toMatchObject({ paymentMethodId: '신한' });
  expect(OrderStore.paymentMethodType).toBe('payple');
  screen.getByRole('radio', { name: /신한/, checked: true });
});

test('selects the tapped address in a long list that is only partly rendered', async () => {
  const addressesInfo = Array.from({ length: 300 }, (_, index) => ({
    addressId: `${index}`,
    recipient: `받는이 ${index}`,
  })) as AddressInfo[];
  await signInForTest(backend, { addressesInfo, defaultAddressInfo: addressesInfo[0] });
  await openScreen({ Checkout: null, ShippingAddress }, 'ShippingAddress');
  await press(/받는이 2/);
  screen.getByRole('radio', { name: /받는이 2/, checked: true });
  expect(screen.getAllByRole('radio').length).toBeLessThan(30);
  await press('확인');
  await waitForScreen('Checkout');
  expect(UserStore.userDefaultOrderAddressInfo).toMatchObject({ addressId: '2' });
});

test('adds the surcharge for islands when the fees have loaded', async () => {
  const jeju = { addressId: 'home', postcode: '63122' };
  UserStore.changeUserInfo({ defaultAddressInfo: jeju as never });
  const itemInfo = { itemId: 'apple', itemTitle: '사과' } as Order['itemInfo'];
  const cartItem = { _id: 'order', itemInfo, quantity: 1, selectedOption: {} };
  OrderStore.setCurrentUserOrdersList([cartItem]);
  const Checkout = observer(() => (
    <OrderItemRow
      couponsInfo={[]}
      index={0}
      item={OrderStore.currentUserOrdersList[0]!}
      KakaoSupportPriceOpenStatus={false}
    />
  ));
  await openScreen({ Checkout });
  const shippingInfo = { ruralAreaShippingFeeInfo };
  await act(async () =>
    OrderStore.updateUserOrderByIndex(0, { itemInfo: { ...itemInfo, shippingInfo } }),
  );
  expect(OrderStore.currentUserOrdersList).toMatchObject([{ shippingFee: 3000 }]);
});

test('offers a coupon whose product id is a number', async () => {
  const condition = { type: 'bySeller', itemId: 7 };
  const couponInfo = { couponTitle: '사과 쿠폰', discountType: 'amount', value: 1000 };
  const expiresAt = new Date(Date.now() + 60_000);
  const body = { status: 200, data: [{ _id: 'coupon', condition, couponInfo, expiresAt }] };
  await backend.callLocalApi('rules', { path: '/users/coupons', body });
  await signInForTest(backend);
  const itemInfo = { itemId: '7', itemTitle: '사과' } as Order['itemInfo'];
  const selectedOption = { teamPurchasePrice: 9000, individualPurchasePrice: 9000 };
  OrderStore.setCurrentUserOrdersList([{ _id: 'order', itemInfo, quantity: 1, selectedOption }]);
  await openScreen({ Checkout });
  await press('쿠폰 수정하기');
  await screen.findByText('사과 쿠폰');
});

const createCoupon = (
  _id: string,
  discountType: 'amount' | 'percentage',
  value: number,
  condition?: CouponCondition,
): UserCoupon => ({
  _id,
  condition,
  couponInfo: { couponTitle: _id, discountType, value },
  expiresAt: new Date(Date.now() + 60_000),
});
const fillCart = (quantity: number) =>
  OrderStore.setCurrentUserOrdersList([
    {
      _id: 'order',
      itemInfo: { itemId: 'apple', itemTitle: '사과' } as Order['itemInfo'],
      quantity,
      selectedOption: { teamPurchasePrice: 9000, individualPurchasePrice: 9000 },
    },
  ]);

test('selects the best coupon of a new member, who gets them one after another', async () => {
  await signInForTest(backend);
  fillCart(1);
  await openScreen({ Checkout });
  for (const [id, value] of [
    ['first', 2000],
    ['second', 5000],
  ] as const) {
    await act(async () => UserStore.addCoupon(createCoupon(id, 'amount', value)));
    expect(OrderStore.selectedCouponInfo._id).toBe(id);
  }
});

const general = createCoupon('general', 'percentage', 0.1);
test.each<[string, number, UserCoupon | undefined, string[], string | undefined]>([
  ['replaces the preselected coupon if it saves more', 2, general, [], 'theme'],
  ["isn't selected if it saves less", 4, general, [], 'general'],
  ["isn't selected after the user has removed the coupon", 2, general, ['선택 안함'], undefined],
  ["isn't selected after the user has chosen none", 2, undefined, ['선택 안함'], undefined],
  [
    "doesn't replace the preselected coupon after the user has chosen it",
    2,
    general,
    ['general'],
    'general',
  ],
])('a coupon that applies late %s', async (_label, quantity, preselected, choices, expected) => {
  const theme = { type: 'ThemeDeal', themeDealLargeCategory: 'fruit' } as const;
  const respondWith = (path: string, data: object) =>
    backend.callLocalApi('rules', { path, body: { status: 200, data } });
  const lateCoupon = createCoupon('theme', 'amount', 3000, theme);
  await respondWith('/users/coupons', preselected ? [preselected, lateCoupon] : [lateCoupon]);
  await respondWith('/orders/coupon-info', {});
  await respondWith('/items/ongoing-theme-deal-infos', []);
  await signInForTest(backend);
  fillCart(quantity);
  await openScreen({ Checkout });
  await waitFor(() => expect(OrderStore.selectedCouponInfo._id).toBe(preselected?._id));
  const preselection = OrderStore.selectedCouponInfo;
  for (const choice of choices) {
    await press(/^쿠폰 (선택|수정)하기$/);
    await press(choice);
    await waitFor(() => expect(OrderStore.selectedCouponInfo).not.toBe(preselection));
  }
  await act(async () =>
    ItemStore.setThemeDealInfos([
      {
        themeDealLargeCategory: 'fruit',
        themeDealMediumCategories: [{ categoryItems: ['apple'] }],
      },
    ]),
  );
  const { _id, finalDiscountAmount } = OrderStore.selectedCouponInfo;
  expect(_id).toBe(expected);
  expect(finalDiscountAmount).toEqual(expected && expect.any(Number));
});

test('a coupon that arrives while another screen covers checkout is selected', async () => {
  await signInForTest(backend);
  fillCart(1);
  await openScreen({ Home: null, OrderMain: Checkout, SearchScreen: null });
  for (const name of ['OrderMain', 'SearchScreen'] as const)
    await act(async () => mainStack.push(name));
  await act(async () => UserStore.addCoupon(createCoupon('coupon', 'amount', 2000)));
  expect(OrderStore.selectedCouponInfo._id).toBe('coupon');
});

test('a removed coupon stays removed if an older checkout without a coupon is still open', async () => {
  await signInForTest(backend);
  fillCart(1);
  await openScreen({ Home: null, OrderMain: Checkout });
  for (const _checkout of ['older', 'newer']) await act(async () => mainStack.push('OrderMain'));
  await act(async () => UserStore.addCoupon(createCoupon('coupon', 'amount', 2000)));
  expect(OrderStore.selectedCouponInfo._id).toBe('coupon');
  await press('쿠폰 수정하기');
  await press('선택 안함');
  await act(async () => fillCart(2));
  expect(OrderStore.selectedCouponInfo._id).toBeUndefined();
});

test.each([
  [4999, 0],
  [5000, 1],
])(
  "for an amount of %i won, shows %i banners for KakaoPay's discount",
  async (totalPrice, times) => {
    const toggle = { kakaoPayDiscount: true, testName: 'kakaoPay', abRatio: [0, 100] };
    UserStore.changeUserInfo({ _id: 'buyer' });
    UserStore.setToggles([toggle]);
    OrderStore.setPaymentMethodType('nice-pay');
    OrderStore.setCurrentUserOrdersList([{ totalPrice } as Order]);
    await openScreen({ Checkout: () => <AddPayment KakaoSupportPriceOpenStatus /> });
    expect(screen.queryAllByLabelText('카카오페이 할인')).toHaveLength(times);
  },
);

test('`useIsKakaoPayDiscountOpen` returns `false` once the user has used the discount for another purchase', async () => {
  let isUnused = true;
  const open = { status: 200, data: true };
  jest.spyOn(BackendApis, 'getExternalSupportPriceLimit').mockResolvedValue(open);
  jest
    .spyOn(BackendApis, 'checkExternalSupportUnbenefitted')
    .mockImplementation(async () => ({ status: 200, data: isUnused }));
  UserStore.changeUserInfo({ _id: 'buyer', needsLogin: false });
  const Checkout = observer(() => (
    <BlackText text={useIsKakaoPayDiscountOpen() ? '할인' : '정가'} />
  ));
  await openScreen({ Checkout });
  await screen.findByText('할인');
  isUnused = false;
  act(() => notifiedPayments.setOrderIds(['other']));
  await screen.findByText('정가');
});

test("shows the seller's name in the consent to data sharing", async () => {
  jest
    .spyOn(BackendApis, 'getOrderPolicy')
    .mockImplementation(
      async (sellerId) =>
        ({ sellerName: `${sellerId} 과수원`, html: '<p>이름, 주소</p>' }) as never,
    );
  await openScreen({ Checkout: () => <ConsentSection sellerId="햇살" /> });
  await press('개인정보 제공 동의 : 햇살 과수원');
  expect(screen.UNSAFE_getByType('WebView' as never).props.source.html).toContain('이름, 주소');
});

const card = { paymentMethodId: 'card', bid: 'bid', pgCompany: 'nice-pay' } as CardInfo;
test.each([
  ['the bottom tabs', 'myInfo', 'MainBottomTabNavigator', true],
  ['a web page', 'webpay', 'Page', true],
  ['checkout', undefined, 'OrderMain', false],
])(
  'returns the user to %s after they select a payment method',
  async (_label, origin, name, isDefault) => {
    const saveDefaultMethod = jest
      .spyOn(UserStore, 'setUserDefaultPaymentMethod')
      .mockReturnValue(undefined!);
    jest.spyOn(UserStore, 'uploadUserRepresentativeCardInfo').mockReturnValue(undefined!);
    UserStore.changeUserInfo({ cardsInfo: [card], representativeCardInfo: card });
    OrderStore.setPaymentMethodType('nice-pay');
    const screens = { Page: null, MainBottomTabNavigator: null, OrderMain: null, Payment };
    await openScreen(screens, 'Payment', { origin });
    if (!isDefault) await press(/기본 결제 수단으로/);
    await press('확인');
    expect(navigationRef.getCurrentRoute()?.name).toBe(name);
    expect(saveDefaultMethod).toHaveBeenCalledTimes(isDefault ? 1 : 0);
  },
);

test('sends all fields of a new address', async () => {
  await signInForTest(backend);
  const register = jest.spyOn(BackendApis, 'registerUserAddress');
  const typedForm = {
    recipient: '김주미',
    recipientPhoneNumber: '01011112222',
    postcode: '04524',
    postcodeAddress: '서울 중구 세종대로 110',
    detailAddress: '301호',
    frontDoorPassword: '1234#',
    receivingMethod: 'etc',
    detailForReceivingMethod: '경비실',
  };
  saveAddressDraft({ ...emptyAddressForm, ...typedForm, hasCode: true } as AddressForm);
  await openScreen({ Checkout: null, AddShippingAddress }, 'AddShippingAddress');
  await press('배송지 추가하기');
  await waitForScreen('Checkout');
  expect(register.mock.lastCall![0]).toMatchObject(typedForm);
  expect(getAddressDraft().detailAddress).toBe('');
});

test.each([
  [
    "accepts the seller's coupon if the farming game requires that coupon",
    'Grovio_sellerCouponPurchase',
    { condition: { type: 'bySeller' } },
    false,
  ],
  [
    "refuses another coupon if the farming game requires the seller's coupon",
    'Grovio_sellerCouponPurchase',
    { couponInfo: {} },
    true,
  ],
  [
    'accepts any coupon if the farming game requires a coupon',
    'Grovio_couponUsageNudge',
    { couponInfo: {} },
    false,
  ],
  [
    'refuses an order without a coupon if the farming game requires a coupon',
    'Grovio_couponUsageNudge',
    {},
    true,
  ],
  ['accepts other orders without a coupon', 'recommend', {}, false],
])('%s', (_label, enteringComponent, coupon, isRefused) => {
  jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  OrderStore.setSelectedCouponInfo(coupon as never);
  const cartItem = { itemInfo: { enteringComponent }, selectedOption: { _id: 'one' } };
  expect(rejectInvalidOrder(cartItem as never)).toBe(isRefused);
});

test('`findReplacementTeamId` skips full teams, teams of other users and the current team', async () => {
  const team = (_id: string, isCompleted: boolean, teamDealType = 'zumivoBot') => ({
    id: _id,
    _id,
    isCompleted,
    teamDealType,
  });
  const teamDeals = [team('old', false), team('full', true), team('people', false, 'user')];
  const data = {
    teamDeal: { id: 'old', teamDealType: 'zumivoBot' },
    product: { id: 'apple', teamDeals: [...teamDeals, team('open', false)] },
  };
  await backend.callLocalApi('rules', { path: '/bff/graphql', body: { data } });
  const cartItem = { teamDealId: 'old', itemInfo: { itemId: 'apple' } } as Order;
  expect(await findReplacementTeamId(cartItem)).toBe('open');
});
