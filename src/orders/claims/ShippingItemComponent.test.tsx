/*
 * Checks what the user is told, and which status the store keeps, when confirming the arrival of a
 * parcel doesn't simply succeed. The component combines the response to the confirmation with the
 * order it fetches afterwards, so each case sets both.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { ShippingItemComponent } from './ShippingItemComponent';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

/**
 * The shipping date is far more than 14 days ago and there are no `cancelLogs`, which is what
 * makes the confirmation button appear.
 */
const item = {
  _id: 'order',
  status: 'shipping',
  itemInfo: { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' },
  selectedOption: {},
  actualShippingTimeStamp: '2020-01-01T00:00:00Z',
} as Order;

test.each([
  [
    'the backend does not answer the confirmation of arrival',
    undefined,
    'shipping',
    '수령이 확정되었는지 확인하지 못했어요',
  ],
  [
    'another device has already confirmed the arrival',
    { status: 400 },
    'arrived',
    '수령 완료처리 되었습니다.',
  ],
  [
    'the backend refuses the confirmation of arrival',
    { status: 400 },
    'shipping',
    '처리 과정에서 오류가 발생했습니다.',
  ],
] as const)('tells the user what happened if %s', async (...row) => {
  // `status` has two roles: the fetched order carries it, and the store has to end up with it.
  const [, response, status, expectedMessage] = row;
  jest.spyOn(BackendApis, 'updateSmartTrackerInfo').mockResolvedValue(response);
  const orders = { status: 200, data: [{ ...item, status }] };
  jest.spyOn(BackendApis, 'getUserOrderData').mockResolvedValue(orders);
  OrderStore.setLoadedUserOrdersList([item]);
  await openScreen({ History: () => <ShippingItemComponent isFrom="" item={item} /> });
  fireEvent.press(screen.getByText('상품 수령 확정'));
  await answerDialog('수령 확정하기');
  // The first call is the question that `answerDialog` answers, so the outcome is in the last one.
  expect(jest.mocked(alert).mock.lastCall![1]).toContain(expectedMessage);
  expect(OrderStore.loadedUserOrdersList[0]!.status).toBe(status);
});
