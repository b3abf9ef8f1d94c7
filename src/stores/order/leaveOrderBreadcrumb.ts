import type { Order } from '../../net/records/Order';
import { leaveBreadcrumb } from '../../platform/crashReporter';
import { orderState } from './orderState';

/** Crash reports must not contain these fields, which include names, phone numbers and door codes. */
const personalFields = [
  'addressInfo',
  'giftItemTargetUserPhoneNumber',
  'membersInfo',
  'sellerInfo',
];

/** Adds the order to the next crash report, without personal data. */
export function leaveOrderBreadcrumb(componentName: string, cartItem: Partial<Order> = {}): void {
  leaveBreadcrumb({
    totalOrderCount: orderState.currentUserOrdersList.length,
    order: JSON.stringify(cartItem, (name, value) =>
      personalFields.includes(name) ? undefined : value,
    ),
    componentName,
  });
}
