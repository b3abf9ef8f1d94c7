import { leaveBreadcrumb } from '../../platform/crashReporter';
import { leaveOrderBreadcrumb } from './leaveOrderBreadcrumb';

jest.mock('../../platform/crashReporter', () => ({ leaveBreadcrumb: jest.fn() }));

test('removes addresses, names and phone numbers from the breadcrumb', () => {
  const addressInfo = { recipient: '김주미', frontDoorPassword: '1234' };
  const itemInfo = {
    itemId: 'rice',
    teamDealInfo: { addressInfo },
    characteristicItem: { giftItemTargetUserPhoneNumber: '01012345678' },
    sellerInfo: { phoneNumber: '021234567' },
  };
  const teamDealInfo = { _id: 'team', membersInfo: [{ userName: '이보람' }] };
  const order = { _id: 'order', addressInfo, itemInfo, teamDealInfo };
  leaveOrderBreadcrumb('Checkout', order as never);
  expect(leaveBreadcrumb).toHaveBeenCalledWith({
    totalOrderCount: 0,
    order:
      '{"_id":"order","itemInfo":{"itemId":"rice","teamDealInfo":{},"characteristicItem":{}},"teamDealInfo":{"_id":"team"}}',
    componentName: 'Checkout',
  });
});
