import type { Clock } from '../server/Backend';
import { newId } from '../server/newId';
import type { User } from './Accounts';

export interface Order {
  _id: string;
  userId: string;
  status: string;
  createdAt: string;
  /** Absent until the order is paid. */
  payedAt?: string;
  itemInfo: Record<string, unknown>;
  selectedOption: Record<string, unknown>;
  [more: string]: unknown;
}

/** Every order of every user, newest first. */
export class OrderBook {
  private orders: Order[] = [];

  constructor(private readonly clock: Clock) {}

  add(user: User, order: Partial<Order>) {
    const now = this.clock.now().toISOString();
    const added: Order = {
      _id: newId(),
      status: 'pre-pay',
      createdAt: now,
      payedAt: order.status && order.status !== 'pre-pay' ? now : undefined,
      quantity: 1,
      itemInfo: {},
      selectedOption: {},
      ...order,
      userId: user._id,
    };
    this.orders = [added, ...this.orders].sort(
      (a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt),
    );
    return added;
  }

  of = ({ _id }: Pick<User, '_id'>) => this.orders.filter(({ userId }) => userId === _id);
}
