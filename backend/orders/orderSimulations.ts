import type { Database } from '../books/createDatabase';
import type { OrderStatus } from '../books/orderStatus';
import { seededBuyer } from '../seeds/seededBuyer';
import { type Feature, HttpError } from '../server/Backend';
import { newId } from '../server/newId';
import { changeOrderStatus } from './changeOrderStatus';

const hour = 60 * 60 * 1000;

/** What other people and time do to an order. */
export function orderSimulations(books: Database): Feature {
  const { clock, orders, refunds, teams } = books;
  const orderWith = (orderId: string) => {
    const order = orders.with(orderId);
    if (!order) throw new HttpError(404);
    return order;
  };
  const track = (orderId: string, level: number, kind: string, where: string) => {
    const order = orderWith(orderId);
    const row = { _id: newId(), level, kind, where, timeString: clock.now().toISOString() };
    const { trackingDetail = [], ...parcel } = order.shippingInfo ?? {
      shippingCompanyCode: '04',
      shippingCompanyName: '주미로지스',
      shippingNumber: '640012345678',
    };
    order.shippingInfo = { ...parcel, trackingDetail: [...trackingDetail, row] };
    return order;
  };

  return {
    acts: {
      /** Somebody else joins the team. */
      'join-team': ({ teamDealId }: { teamDealId: string }) => {
        const team = teams.with(teamDealId);
        if (!team) throw new HttpError(404);
        const { _id, name } = seededBuyer(newId(), '');
        teams.join(team, { _id, userName: name });
      },
      ship: ({ orderId }: { orderId: string }) => {
        const order = orderWith(orderId);
        orders.move(order, 'shipping');
        order.actualShippingTimeStamp = clock.now().toISOString();
        track(orderId, 2, '집화처리', '파주 물류센터');
      },
      deliver: ({ orderId }: { orderId: string }) => {
        changeOrderStatus(books, orderWith(orderId), 'arrived');
        track(orderId, 6, '배송완료', '수령지');
      },
      /** Whatever else may follow, such as a seller's consent to a cancellation. */
      'move-order': ({ orderId, status }: { orderId: string; status: OrderStatus }) =>
        changeOrderStatus(books, orderWith(orderId), status),
      /** What has come back of an order, in won. */
      'refund-of': ({ orderId }: { orderId: string }) => refunds.get(orderId),
      /** The seller takes the order into dispatch: from now on a cancellation needs consent. */
      'dispatch-order': ({ orderId }: { orderId: string }) => {
        orderWith(orderId).excelDownloadedAt = clock.now().toISOString();
      },
      /** As if the order and its team were from an earlier time. */
      'age-order': ({ orderId, hours }: { orderId: string; hours: number }) => {
        const order = orderWith(orderId);
        const earlier = (time: string) => new Date(Date.parse(time) - hours * hour).toISOString();
        order.createdAt = earlier(order.createdAt);
        if (order.payedAt) order.payedAt = earlier(order.payedAt);
        const team = order.teamDealId ? teams.with(order.teamDealId) : undefined;
        if (team)
          Object.assign(team, { createdAt: earlier(team.createdAt), restartedAt: undefined });
      },
    },
  };
}
