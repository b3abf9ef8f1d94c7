import type { Order as SentOrder } from '../../src/net/records/Order';
import type { Clock } from '../server/Clock';
import { HttpError } from '../server/Feature';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import { canTransition, type OrderStatus } from './orderStatus';

export interface Order extends SentOrder {
  _id: string;
  userId: string;
  status: OrderStatus;
  createdAt: string;
  /** Points that the user gets on delivery. */
  cashback?: number;
  promisedCashback?: number;
  /** Whether the check-in service has logged this purchase. */
  isLogged?: boolean;
  /** Whether the order has reduced the product's stock in a review event or a product trial. */
  isCounted?: boolean;
  statusBefore?: OrderStatus;
  /** Price in check-in points. `usedPoints` is missing until the points are charged. */
  pointPrice?: number;
  usedPoints?: number;
  lotteryCouponId?: string;
}

export class OrderRepository {
  private orders: Order[] = [];

  constructor(private readonly clock: Clock) {}

  add(user: Pick<User, '_id'>, order: Partial<Order>) {
    const now = this.clock.now().toISOString();
    const newOrder: Order = {
      _id: newId(),
      status: 'pre-pay',
      createdAt: now,
      payedAt: order.status && order.status !== 'pre-pay' ? now : undefined,
      quantity: 1,
      itemInfo: {} as Order['itemInfo'],
      selectedOption: {},
      ...order,
      userId: user._id,
    };
    this.orders = [newOrder, ...this.orders].sort((a, b) => b.createdAt.localeCompare(a.createdAt));
    return newOrder;
  }

  getLatest = (count: number) => this.orders.slice(0, count);

  forUser = ({ _id }: Pick<User, '_id'>) => this.orders.filter(({ userId }) => userId === _id);

  findForUser = (user: Pick<User, '_id'>, orderId: unknown) =>
    this.forUser(user).find(({ _id }) => _id === orderId);

  findById = (orderId: unknown) => this.orders.find(({ _id }) => _id === orderId);

  findPaidByTeam = (teamDealId: string) =>
    this.orders.filter((order) => order.teamDealId === teamDealId && order.payedAt);

  changeStatus(order: Order, status: OrderStatus) {
    if (!canTransition(order.status, status)) throw new HttpError(409);
    Object.assign(order, { status, statusBefore: order.status });
    // Removes an obsolete cancellation or return request.
    if (!/^(cancel|refund)/.test(status))
      Object.assign(order, { cancelInfo: undefined, refundInfo: undefined });
    if (status === 'pre-shipping') order.preShippingTimeStamp ??= this.clock.now().toISOString();
  }

  remove(order: Order) {
    this.orders = this.orders.filter((each) => each !== order);
  }
}
