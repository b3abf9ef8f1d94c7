import { act, renderHook } from '@testing-library/react-native';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { useCancelOrder } from './useCancelOrder';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../../navigation/useAppNavigation', () => ({
  useAppNavigation: () => ({ isFocused: () => true }),
}));

const reward = '보상을 받은 이후';
test.each([
  ['the list of a service', { enteringComponent: 'Shorts_Shop' }, `비디오 ${reward}`],
  [
    'a product above it',
    { enteringComponent: 'ItemScreen', journeyBlock: 'Grovio_Shop' },
    `그로비오 ${reward}`,
  ],
  ['any other list', { enteringComponent: 'SearchScreen' }, '카드사에 따라'],
])('who cancels what was bought from %s reads what goes with it', async (_from, itemInfo, text) => {
  const order = { _id: 'order', status: 'pre-shipping', itemInfo } as unknown as Order;
  const { result } = renderHook(() => useCancelOrder(order, () => {}));
  await act(async () => result.current());
  expect(alert).toHaveBeenLastCalledWith(
    expect.any(String),
    expect.stringContaining(text),
    expect.any(Array),
  );
});
