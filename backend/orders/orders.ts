import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { koreanDateOf } from '../seeds/koreanDays';
import {
  type Call,
  type Feature,
  requireArray,
  requireNumber,
  requireUser,
} from '../server/Backend';
import { toOrderRecord } from './toOrderRecord';

const day = 24 * 60 * 60 * 1000;
const pageSize = 10;

/** The groups that the order lists filter by. What is in none of them is not paid yet. */
const groups: Record<string, string[]> = {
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
const paid = Object.values(groups).flat();
const cancels = [...paid.filter((status) => status.startsWith('cancel')), 'refunding', 'refunded'];

/** "2026. 12. 24." */
const headingOf = (order?: Order) =>
  order && `${koreanDateOf(new Date(order.createdAt)).replaceAll('-', '. ')}.`;

/** The lists of what somebody ordered. */
export function orders(books: Database): Feature {
  const { accounts, clock, orders } = books;
  const ordersOf = (call: Call, statuses?: string[]) =>
    orders
      .of(requireUser(call))
      .filter(({ status }) => !statuses || statuses.includes(status))
      .map((order) => toOrderRecord(books, order, call));
  const since = (days: number) => new Date(clock.now().getTime() - days * day).toISOString();

  return {
    rest: {
      'GET /backend/orders': (call) => ({ status: 200, data: ordersOf(call) }),
      'GET /backend/orders/user-order-data': (call) => {
        const start = since(requireNumber(call.query.days));
        const data = ordersOf(call, paid).filter(({ createdAt }) => createdAt >= start);
        return { status: 200, data };
      },
      'GET /backend/users/arrived-orders': (call) => {
        const start = Number(call.query.loadedOrdersNum);
        return { status: 200, data: ordersOf(call, groups.arrived).slice(start, start + pageSize) };
      },
      'GET /backend/users/cancels': (call) => {
        const start = Number(call.query.loadedCancelsNum);
        return { status: 200, data: ordersOf(call, cancels).slice(start, start + pageSize) };
      },
      /** A page of orders under the days on which they were made. */
      'GET /backend/orders/my-info-orders': (call) => {
        const { period, status = 'all', page } = call.query;
        const start = since(requireNumber(period));
        const all = ordersOf(call, groups[status] ?? paid).filter(
          (each) => each.createdAt >= start,
        );
        const first = (Number(page) - 1) * pageSize;
        const data = all.slice(first, first + pageSize).flatMap((order, index) => {
          const heading = headingOf(order);
          return heading === headingOf(all[first + index - 1]) ? [order] : [heading, order];
        });
        return { status: 200, data };
      },
      'GET /backend/orders/my-info-orders/counts': (call) => {
        const counts = Object.entries(groups).map(([group, statuses]) => [
          group,
          ordersOf(call, statuses).length,
        ]);
        return { data: [Object.fromEntries(counts)] };
      },
      /** What a guest put into the cart follows the member who signed in on the same device. */
      'PUT /backend/orders/users': (call) => {
        const member = requireUser(call);
        const { originalUserId, orderIds } = call.body;
        if (accounts.tookOver(member, originalUserId)) {
          for (const order of orders.of({ _id: originalUserId }))
            if (requireArray<string>(orderIds).includes(order._id)) order.userId = member._id;
        }
        return {};
      },
      'GET /backend/users/past-orders': (call) => {
        const earlier = accounts.earlierAccountsOf(requireUser(call));
        const past = earlier.flatMap((user) => orders.of(user)).filter(({ payedAt }) => payedAt);
        // The number may have been somebody else's: that there are orders is all that its owner may know.
        return { status: 200, data: past.map(({ _id }) => ({ _id })) };
      },
    },
  };
}
