import { fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { ReviewEventItemComponent } from './ReviewEventItemComponent';
import { ReviewEventItemListScreen } from './ReviewEventItemListScreen';

test('shows the products of the selected coupon', async () => {
  jest.spyOn(BackendApis, 'getReviewEventItems').mockImplementation(async (start, value) => ({
    status: 200,
    data: start
      ? []
      : [{ _id: `${value}`, itemTitle: `${value}원 상품`, reviewEventStockNumber: 7 }],
  }));
  await openScreen({ ReviewEventItemListScreen });
  await screen.findByText('5000원 상품');
  const callCount = jest.mocked(BackendApis.getReviewEventItems).mock.calls.length;
  await press('5,000원 쿠폰');
  expect(BackendApis.getReviewEventItems).toHaveBeenCalledTimes(callCount);
  fireEvent.press(screen.getByText('10,000원 쿠폰'));
  await screen.findByText('10000원 상품');
  expect(screen.queryByText('5000원 상품')).toBeNull();
});

test.each<[string, number, string, string | undefined, boolean]>([
  ['opens with its coupon', 7, '사과', 'reviewEventCouponDeal', true],
  ['opens at its regular price when the purchase button is tapped', 7, '구매하기', undefined, true],
  ['does not open once it is sold out', 0, '사과', undefined, false],
])('a product of the review event %s', async (_label, stockLeft, buttonText, type, isOpened) => {
  const item = { _id: 'apple', itemTitle: '사과', reviewEventStockNumber: stockLeft };
  await openScreen({
    List: () => <ReviewEventItemComponent isFrom="list" item={item} />,
    ProductDetailScreen: null,
  });
  await press(buttonText);
  const { name, params } = navigationRef.getCurrentRoute()!;
  expect(name).toBe(isOpened ? 'ProductDetailScreen' : 'List');
  const openedParams = params as ProductDetailScreenParams | undefined;
  expect([openedParams?.itemId, openedParams?.type]).toEqual([
    isOpened ? 'apple' : undefined,
    type,
  ]);
});
