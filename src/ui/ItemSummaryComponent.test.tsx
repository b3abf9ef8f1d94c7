import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import type { Order } from '../net/records/Order';
import { answerDialog } from '../platform/pressInTest';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { ItemSummaryComponent } from './ItemSummaryComponent';

jest.mock('../platform/dialogs');

const entry = (_id: string) => ({ _id, itemInfo: { itemId: _id } }) as Order;
const left = () => OrderStore.currentUserOrdersList.map(({ _id }) => _id);

test('deletes the tapped product even if its position in the cart has changed', async () => {
  OrderStore.setCurrentUserOrdersList(['apple', 'pear', 'plum'].map(entry));
  await openScreen({ OrderMain: () => <ItemSummaryComponent disabled index={1} mainText="배" /> });
  fireEvent.press(screen.getByLabelText('장바구니에서 삭제'));
  await act(async () => OrderStore.setCurrentUserOrdersList(['pear', 'plum'].map(entry)));
  expect(left()).toEqual(['pear', 'plum']);
  await answerDialog('삭제');
  expect(left()).toEqual(['plum']);
  // The only remaining product has no delete button, because checkout needs a product.
  expect(screen.queryByLabelText('장바구니에서 삭제')).toBeNull();
});

test('a double tap opens the product page only once', async () => {
  const Order = () => (
    <ItemSummaryComponent isFrom="MyOrderList" itemId="apple" mainText="꿀사과" Price={9900} />
  );
  await openScreen({ Order, ProductDetailScreen: null });
  const title = screen.getByText('꿀사과');
  screen.getByText('9,900원');
  await act(async () => {
    fireEvent.press(title);
    fireEvent.press(title);
  });
  expect(getScreenNames()).toEqual(['Order', 'ProductDetailScreen']);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    itemId: 'apple',
    isFrom: 'MyOrderList',
  });
});

const paidBill = { itemPrice: 20_000, shippingFee: 3000, totalPrice: 20_500 };
test.each<[string, ComponentProps<typeof ItemSummaryComponent>, string[]]>([
  [
    'shows no coupon discount if no coupon is selected',
    { ...paidBill, discountPrice: 500 },
    ['20,000', '3,000', '20,500'],
  ],
  [
    'shows the discounts from a coupon, a friend’s link and KakaoPay',
    {
      ...paidBill,
      isCouponSelected: true,
      discountPrice: 1500,
      linkShareDiscountAmount: 1000,
      kakaoPayDiscountAmount: 2000,
    },
    ['20,000', '3,000', '-1,500', '-1,000', '-2,000', '18,500'],
  ],
  ['shows only the shipping fee if the other amounts are missing', { shippingFee: 0 }, ['0']],
])('%s', async (_label, bill, amounts) => {
  await openScreen({ Order: () => <ItemSummaryComponent disabled {...bill} /> });
  const shownAmounts = screen.queryAllByText(/^-?[\d,]+$/).map(({ props }) => props.children);
  expect(shownAmounts).toEqual(amounts);
});

test('shows the KakaoPay discount only for the first product', async () => {
  UserStore.changeUserInfo({ _id: 'buyer' });
  UserStore.setToggles([{ kakaoPayDiscount: true, testName: 'kakaoPay', abRatio: [0, 100] }]);
  OrderStore.setPaymentMethodType('kakao-pay');
  const entries = ['apple', 'pear'].map((_id) => ({ ...entry(_id), totalPrice: 5000 }) as Order);
  OrderStore.setCurrentUserOrdersList(entries);
  await openScreen({
    OrderMain: () =>
      entries.map(({ _id }, index) => (
        <ItemSummaryComponent
          disabled
          index={index}
          KakaoSupportPriceOpenStatus
          key={_id}
          totalPrice={5000}
        />
      )),
  });
  const texts = screen.getAllByText(/^(카카오페이 할인 적용|5,000)$/);
  expect(texts.map(({ props }) => props.children)).toEqual(['카카오페이 할인 적용', '5,000']);
});
