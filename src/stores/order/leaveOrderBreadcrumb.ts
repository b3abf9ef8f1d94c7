import type { Order } from '../../net/records/Order';
import { leaveBreadcrumb } from '../../platform/crashReporter';
import { OrderStore } from '../OrderStore';

/**
 * The next crash report tells what was being bought, but not where it goes: an address has a name, a number and the code of
 * a door, and that of a group purchase belongs to somebody else.
 */
export function leaveOrderBreadcrumb(componentName: string, entry: Partial<Order> = {}): void {
  leaveBreadcrumb({
    totalOrderCount: OrderStore.currentUserOrdersList.length,
    order: JSON.stringify(entry, (name, value) => (name === 'addressInfo' ? undefined : value)),
    componentName,
  });
}
