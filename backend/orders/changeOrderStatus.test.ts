import { toLegacyItem } from '../catalog/itemRecords';
import { createDatabase } from '../database/createDatabase';
import type { OrderStatus } from '../database/orderStatus';
import { seedDatabase } from '../seeds/seedDatabase';
import { MovableClock } from '../server/MovableClock';
import { changeOrderStatus } from './changeOrderStatus';

test.each<[string, OrderStatus[], number]>([
  ['delivered', ['shipping', 'arrived'], 500],
  ['returned, but kept after all', ['shipping', 'arrived', 'refunding', 'arrived'], 500],
  ['returned', ['shipping', 'arrived', 'refunding', 'refunded'], 0],
  ['canceled before shipping', ['canceled-pre-shipping'], 0],
  ['canceled during shipping', ['shipping', 'canceling-shipping', 'canceled-shipping'], 0],
])(
  'pays cash back only once, and only if the user keeps the order: %s',
  (_label, steps, points) => {
    const database = createDatabase(new MovableClock());
    seedDatabase(database);
    const user = database.accounts.findMemberByPhone('01011112222')!;
    const itemInfo = toLegacyItem(database.products.all[0]!, '') as never;
    const order = database.orders.add(user, { status: 'pre-shipping', cashback: 500, itemInfo });
    const before = database.points.getBalance(user);
    for (const status of steps) changeOrderStatus(database, order, status);
    expect(database.points.getBalance(user) - before).toBe(points);
  },
);
