/*
 * Tests the order detail screen by putting orders into the store, opening the screen with an order
 * id and looking for the expected texts. One full order serves as the base, and each case
 * overrides only the fields it is about. The amounts and dates are chosen so that a wrong field or
 * a wrong sum shows up in the text.
 */
import { screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { openScreen } from '../../navigation/screensInTest';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { OrderDetailScreen } from './OrderDetailScreen';

// Renders only the header that the screen passes in. That header holds all the order details, so
// the related products are not needed here.
jest.mock('../RelatedProductList', () => ({
  RelatedProductList: ({ header }: { header: ReactElement }) => header,
}));
jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(true);

/**
 * 20:30 UTC is 05:30 on the next day in Korea, so `isoDay(2)` must be displayed as 2026-03-03. A
 * date shown in UTC would fail the tests. The day must be a single digit.
 */
const isoDay = (day: number) => `2026-03-0${day}T20:30:00Z`;
/** The amounts differ, so that the test notices if two are swapped. */
const order = {
  _id: 'order',
  status: 'pre-shipping',
  preShippingTimeStamp: isoDay(2),
  payedAt: isoDay(1),
  quantity: 2,
  totalPrice: 17_000,
  shippingFee: 3000,
  initialLinkShareDiscountAmount: 900,
  externalPaymentInfo: { discount: 500 },
  selectedCouponInfo: { _id: 'coupon', finalDiscountAmount: 1000 },
  selectedOption: { 0: 1 },
  itemInfo: {
    itemId: 'apple',
    itemTitle: '아삭한 꿀사과',
    itemImageUri: '',
    shippingInfo: { returnFee: 2500 },
    optionsInfo: {
      optionNames: ['크기'],
      totalOptions: [[{ name: '작은 것' }, { name: '큰 것' }]],
    },
  },
  addressInfo: {
    receivingMethod: '문 앞',
    recipient: '김주미',
    recipientPhoneNumber: '01012345678',
    postcode: '06220',
    postcodeAddress: '서울시 강남구 역삼로 1',
    detailAddress: '301호',
  },
  paymentInfo: {
    paymentMethodType: 'nice-pay',
    metaData: { data: { CardName: '신한', CardNo: '1234567890123456' } },
  },
} as unknown as Order;
/**
 * The other order comes first in the list and has a different quantity, so a screen that took the
 * first order instead of matching the id would fail.
 */
const open = (more: object = {}) => {
  OrderStore.setLoadedUserOrdersList([
    { ...order, _id: 'other', quantity: 9 },
    { ...order, ...more } as Order,
  ]);
  return openScreen({ Home: null, OrderDetailScreen }, 'OrderDetailScreen', { orderId: 'order' });
};

test('shows the amounts, the card and the address of an order', async () => {
  await open();
  for (const text of [
    '2026-03-03 주문 완료',
    '주문 수량 : 2개',
    /큰 것/,
    '김주미  010-1234-5678',
    '(06220) 서울시 강남구 역삼로 1',
    '301호',
    '결제 방법 : 신용/체크카드',
    '신한 1234 **** **** 3456',
  ])
    screen.getByText(text);
  // The pattern keeps texts made only of digits and commas with an optional minus, so a text such
  // as the quantity line is not collected. The item price is 17,000 + 1,000 = 18,000, because the
  // coupon is added back to the total. The amount paid is 18,000 + 3,000 - 1,000 - 900 - 500 =
  // 18,600.
  const amounts = screen.getAllByText(/^-?[\d,]+$/).map(({ props }) => props.children);
  // Price, shipping fee, coupon discount, discount for invited users, KakaoPay discount and amount paid.
  expect(amounts).toEqual(['18,000', '3,000', '-1,000', '-900', '-500', '18,600']);
});

// The overrides replace whole top-level fields, which is why the mart case spreads
// `order.itemInfo` again. In the canceled case, the date comes from the request and not from the
// approval a day later. In the withdrawn case, leftover `cancelInfo` must not change the order
// line. In the returned case, the fees are 3,000 + 2,500 = 5,500, and the refund is 18,600 - 5,500
// = 13,100.
test.each<[string, object, (string | RegExp)[]]>([
  [
    'paid by KakaoPay',
    { paymentInfo: { paymentMethodType: 'kakao-pay-money' } },
    ['결제 방법 : 카카오페이'],
  ],
  [
    'from a mart',
    {
      itemInfo: {
        ...order.itemInfo,
        isMartItem: true,
        sellerInfo: { sellerDisplayName: '역삼 마트', address: '역삼로 9' },
      },
    },
    ['픽업 지점', '역삼 마트', '역삼로 9'],
  ],
  [
    'that was canceled',
    {
      status: 'canceled-pre-shipping',
      cancelInfo: {
        cancelReason: 'Changed my mind',
        cancelDetailReason: '두 번 샀어요',
        cancelRequestedAt: isoDay(4),
        cancelApprovedAt: isoDay(5),
      },
    },
    ['취소 사유', '단순 변심', '└ 두 번 샀어요', '2026-03-05 취소 신청'],
  ],
  [
    'whose cancellation was withdrawn',
    { cancelInfo: { cancelRequestedAt: isoDay(4) } },
    ['2026-03-03 주문 완료'],
  ],
  [
    "that was canceled with this app's form",
    {
      status: 'canceled-pre-shipping',
      cancelInfo: { cancelReason: '배송 문제', cancelDetailedReason: '너무 늦어요' },
    },
    ['배송 문제', '└ 너무 늦어요'],
  ],
  [
    'that was returned',
    { status: 'refunded' },
    ['반품 및 배송비', '5,500', '환불 금액', '13,100', '브루멜 환불 소요 기간: 3영업일 이내'],
  ],
])('shows the details of an order %s', async (_label, more, texts) => {
  await open(more);
  // `getByText` throws unless exactly one element matches, so it is an assertion in itself.
  for (const text of texts) screen.getByText(text);
});
