/*
 * Serves a user's order lists, the counts per filter and the transfer of a guest's orders to a
 * member. The lists share one path: getOrderRecords takes the orders of the signed-in user,
 * filters them by status and converts them to records, and the endpoints then cut the result by
 * time or page. The status groups drive the filters, the counts and the notion of a paid order.
 * Past orders of deleted accounts skip that path and expose nothing but IDs.
 */
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { koreanDateOf } from '../seeds/koreanDays';
import {
  type ApiRequest,
  type Feature,
  requireArray,
  requireNumber,
  requireUser,
} from '../server/Feature';
import { toOrderRecord } from './toOrderRecord';

const day = 24 * 60 * 60 * 1000;
const pageSize = 10;

/** The order statuses of each filter in the order list. Unpaid orders match no filter. */
const statusGroups: Record<string, string[]> = {
  preparing: ['team-gathering', 'pre-shipping', 'canceling-pre-shipping'],
  shipping: ['shipping', 'canceling-shipping'],
  arrived: ['arrived', 'reviewed', 'exchanged'],
  cancelRefund: [
    'canceled-team-gathering',
    'canceled-pre-shipping',
    'canceled-shipping',
    'refunding',
    'refunded',
  ],
};
/**
 * A status that is missing from the groups above also disappears from the lists that use this one.
 */
const paidStatuses = Object.values(statusGroups).flat();
/**
 * The prefix matches both "canceling-" and "canceled-" statuses. Unlike the cancelRefund group,
 * this list therefore includes cancellations that are still in progress.
 */
const cancelStatuses = [
  ...paidStatuses.filter((status) => status.startsWith('cancel')),
  'refunding',
  'refunded',
];

/** For example "2026. 12. 24." */
const getDateHeading = (order?: Order) =>
  order && `${koreanDateOf(new Date(order.createdAt)).replaceAll('-', '. ')}.`;

export function orderListFeature(database: Database): Feature {
  const { accounts, clock, orders } = database;
  // Without statuses, the result includes unpaid orders too.
  const getOrderRecords = (request: ApiRequest, statuses?: string[]) =>
    orders
      .forUser(requireUser(request))
      .filter(({ status }) => !statuses || statuses.includes(status))
      .map((order) => toOrderRecord(database, order, request));
  // Returns an ISO string, because the lists compare it with createdAt as text. That works since
  // UTC strings of this format sort in time order.
  const getTimeDaysAgo = (days: number) =>
    new Date(clock.now().getTime() - days * day).toISOString();

  return {
    rest: {
      'GET /backend/orders': (request) => ({ status: 200, data: getOrderRecords(request) }),
      'GET /backend/orders/user-order-data': (request) => {
        const start = getTimeDaysAgo(requireNumber(request.query.days));
        const data = getOrderRecords(request, paidStatuses).filter(
          ({ createdAt }) => createdAt >= start,
        );
        // The real service may omit the status.
        return { status: 200, data: data.map(({ status, ...order }) => order) };
      },
      'GET /backend/users/arrived-orders': (request) => {
        // The number of orders the client already has is the offset: 20 loaded orders give the
        // records at indexes 20 to 29.
        const start = Number(request.query.loadedOrdersNum);
        return {
          status: 200,
          data: getOrderRecords(request, statusGroups.arrived).slice(start, start + pageSize),
        };
      },
      'GET /backend/users/cancels': (request) => {
        const start = Number(request.query.loadedCancelsNum);
        return {
          status: 200,
          data: getOrderRecords(request, cancelStatuses).slice(start, start + pageSize),
        };
      },
      /** The list contains a date heading before the orders of each day. */
      'GET /backend/orders/my-info-orders': (request) => {
        const { period, status = 'all', page } = request.query;
        const start = getTimeDaysAgo(requireNumber(period));
        // The value "all" isn't a group, so it falls back to the paid statuses, as does an unknown
        // filter.
        const all = getOrderRecords(request, statusGroups[status] ?? paidStatuses).filter(
          (each) => each.createdAt >= start,
        );
        // Pages count from 1, so page 2 starts at index 10.
        const firstIndex = (Number(page) - 1) * pageSize;
        // Compares with the preceding order in the full list, not in the page. A day that began on
        // page 1 thus gets no second heading on page 2. The very first order has no predecessor
        // and gets a heading. Headings don't count towards the page size, so a page can hold more
        // than ten entries.
        const data = all.slice(firstIndex, firstIndex + pageSize).flatMap((order, index) => {
          const heading = getDateHeading(order);
          return heading === getDateHeading(all[firstIndex + index - 1])
            ? [order]
            : [heading, order];
        });
        return { status: 200, data };
      },
      'GET /backend/orders/my-info-orders/counts': (request) => {
        const counts = Object.entries(statusGroups).map(([group, statuses]) => [
          group,
          getOrderRecords(request, statuses).length,
        ]);
        return { data: [Object.fromEntries(counts)] };
      },
      /** Moves a guest's orders to the member who signed in on the same device. */
      'PUT /backend/orders/users': (request) => {
        const member = requireUser(request);
        const { originalUserId, orderIds } = request.body;
        // Moves an order if the member has taken over the guest account, the order belongs to that
        // account and its ID is in the list. IDs of other people's orders have no effect.
        if (accounts.hasTakenOver(member, originalUserId)) {
          for (const order of orders.forUser({ _id: originalUserId }))
            if (requireArray<string>(orderIds).includes(order._id)) order.userId = member._id;
        }
        return {};
      },
      'GET /backend/users/past-orders': (request) => {
        const deletedAccounts = accounts.findDeletedAccounts(requireUser(request));
        const pastOrders = deletedAccounts
          .flatMap((user) => orders.forUser(user))
          .filter(({ payedAt }) => payedAt);
        // Returns only ids, because the orders may belong to an earlier owner of the user's phone number.
        return { status: 200, data: pastOrders.map(({ _id }) => ({ _id })) };
      },
    },
  };
}
