/*
 * Provides named simulations that alter orders and teams directly in the database, such as
 * shipping an order, delivering it or making it older. The simulations that change an order look
 * it up through requireOrder, so an unknown ID ends in a 404 before anything is modified. Shipping
 * and delivery change the status first and then append an entry to the parcel's tracking history.
 * New timestamps come from the database's clock rather than the system time.
 */
import type { Database } from '../database/createDatabase';
import type { OrderStatus } from '../database/orderStatus';
import { type Feature, HttpError } from '../server/Feature';
import { newId } from '../server/newId';
import { changeOrderStatus } from './changeOrderStatus';

const hour = 60 * 60 * 1000;

export function orderSimulationFeature(database: Database): Feature {
  const { clock, orders, refunds, teams } = database;
  const requireOrder = (orderId: string) => {
    const order = orders.findById(orderId);
    if (!order) throw new HttpError(404);
    return order;
  };
  // Appends to the history that is already there. An order delivered without having been shipped
  // gets the default parcel with a single entry of level 6.
  const addTrackingEntry = (orderId: string, level: number, kind: string, where: string) => {
    const order = requireOrder(orderId);
    const trackingEntry = {
      _id: newId(),
      level,
      kind,
      where,
      timeString: clock.now().toISOString(),
    };
    // The default parcel applies if the order has no shipping info yet. Otherwise the existing
    // company and number are kept, and a missing history counts as empty.
    const { trackingDetail = [], ...parcel } = order.shippingInfo ?? {
      shippingCompanyCode: '04',
      shippingCompanyName: '주미로지스',
      shippingNumber: '640012345678',
    };
    // Builds a new object and array, so a record that still holds the previous shipping info
    // doesn't change afterwards.
    order.shippingInfo = { ...parcel, trackingDetail: [...trackingDetail, trackingEntry] };
    return order;
  };

  return {
    simulations: {
      'join-team': ({ teamDealId }: { teamDealId: string }) => {
        const team = teams.findById(teamDealId);
        if (!team) throw new HttpError(404);
        teams.addSeededBuyer(team);
      },
      ship: ({ orderId }: { orderId: string }) => {
        const order = requireOrder(orderId);
        orders.changeStatus(order, 'shipping');
        order.actualShippingTimeStamp = clock.now().toISOString();
        addTrackingEntry(orderId, 2, '집화처리', '파주 물류센터');
      },
      deliver: ({ orderId }: { orderId: string }) => {
        changeOrderStatus(database, requireOrder(orderId), 'arrived');
        addTrackingEntry(orderId, 6, '배송완료', '수령지');
      },
      /** Changes the status, for example when the seller agrees to a cancellation. */
      'move-order': ({ orderId, status }: { orderId: string; status: OrderStatus }) =>
        changeOrderStatus(database, requireOrder(orderId), status),
      'refund-of': ({ orderId }: { orderId: string }) => refunds.get(orderId),
      /** Marks the order as being packed. A cancellation then needs the seller's consent, except with fast delivery. */
      'dispatch-order': ({ orderId }: { orderId: string }) => {
        requireOrder(orderId).excelDownloadedAt = clock.now().toISOString();
      },
      /** Makes an order and its team some hours older. */
      'age-order': ({ orderId, hours }: { orderId: string; hours: number }) => {
        const order = requireOrder(orderId);
        // With 3 hours, a time of 10:00 becomes 07:00. A negative number makes the order younger.
        const subtractHours = (time: string) =>
          new Date(Date.parse(time) - hours * hour).toISOString();
        order.createdAt = subtractHours(order.createdAt);
        if (order.payedAt) order.payedAt = subtractHours(order.payedAt);
        const team = order.teamDealId ? teams.findById(order.teamDealId) : undefined;
        // Clears the restart time, because it isn't shifted and would otherwise stay more recent
        // than the aged creation time.
        if (team)
          Object.assign(team, { createdAt: subtractHours(team.createdAt), restartedAt: undefined });
      },
    },
  };
}
