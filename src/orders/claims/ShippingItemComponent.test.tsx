import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { ShippingItemComponent } from './ShippingItemComponent';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

test('who has a parcel in hand, and hears nothing of it, is not told that it failed', async () => {
  const item = {
    _id: 'order',
    status: 'shipping',
    itemInfo: { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' },
    actualShippingTimeStamp: '2020-01-01T00:00:00Z',
  } as Order;
  jest.spyOn(BackendApis, 'updateSmartTrackerInfo').mockResolvedValue(undefined);
  await openScreen({ History: () => <ShippingItemComponent isFrom="" item={item} /> });
  fireEvent.press(screen.getByText('상품 수령 확정'));
  await act(async () => jest.mocked(alert).mock.lastCall![2]!.at(-1)!.onPress!());
  expect(jest.mocked(alert).mock.lastCall![1]).toMatch(/^수령이 확정되었는지 확인하지 못했어요/);
});
