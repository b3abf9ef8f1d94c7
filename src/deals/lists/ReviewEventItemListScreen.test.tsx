import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import { ReviewEventItemListScreen } from './ReviewEventItemListScreen';

test('each tab has the products whose review earns its coupon', async () => {
  jest.spyOn(BackendApis, 'getReviewEventItems').mockImplementation(async (start, value) => ({
    status: 200,
    data: start
      ? []
      : [{ _id: `${value}`, itemTitle: `${value}원 상품`, reviewEventStockNumber: 7 }],
  }));
  await openScreen({ ReviewEventItemListScreen });
  await screen.findByText('5000원 상품');
  fireEvent.press(screen.getByText('10,000원 쿠폰'));
  await screen.findByText('10000원 상품');
  expect(screen.queryByText('5000원 상품')).toBeNull();
});
