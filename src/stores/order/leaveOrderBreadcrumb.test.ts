import { leaveBreadcrumb } from '../../platform/crashReporter';
import { leaveOrderBreadcrumb } from './leaveOrderBreadcrumb';

jest.mock('../../platform/crashReporter', () => ({ leaveBreadcrumb: jest.fn() }));

test('a crash report knows the order, and no address in it', () => {
  const addressInfo = { recipient: '김주미', frontDoorPassword: '1234' };
  const itemInfo = { itemId: 'rice', teamDealInfo: { addressInfo } };
  leaveOrderBreadcrumb('Checkout', { _id: 'order', addressInfo, itemInfo } as never);
  expect(leaveBreadcrumb).toHaveBeenCalledWith({
    totalOrderCount: 0,
    order: '{"_id":"order","itemInfo":{"itemId":"rice","teamDealInfo":{}}}',
    componentName: 'Checkout',
  });
});
