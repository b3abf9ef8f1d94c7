import type { Order } from '../../net/records/Order';
import { leaveBreadcrumb } from '../../platform/crashReporter';
import { orderState } from './orderState';

/** `addressInfo` contains a name, a phone number and a door code, and `membersInfo` the names of the team. */
const personalRecords = ['addressInfo', 'membersInfo'];

/** Adds the order to the next crash report, without the names and addresses in it. */
export function leaveOrderBreadcrumb(componentName: string, cartItem: Partial<Order> = {}): void {
  leaveBreadcrumb({
    totalOrderCount: orderState.currentUserOrdersList.length,
    order: JSON.stringify(cartItem, (name, value) =>
      personalRecords.includes(name) ? undefined : value,
    ),
    componentName,
  });
}
