import type { Order } from '../../net/records/Order';
import { leaveBreadcrumb } from '../../platform/crashReporter';
import { OrderStore } from '../OrderStore';

/** Addresses hold a name, a phone number and the code of a door; team members are listed with their names. */
const personalRecords = ['addressInfo', 'membersInfo'];

/** The next crash report says what was being bought, but nothing of the buyer or of their team. */
export function leaveOrderBreadcrumb(componentName: string, cartItem: Partial<Order> = {}): void {
  leaveBreadcrumb({
    totalOrderCount: OrderStore.currentUserOrdersList.length,
    order: JSON.stringify(cartItem, (name, value) =>
      personalRecords.includes(name) ? undefined : value,
    ),
    componentName,
  });
}
