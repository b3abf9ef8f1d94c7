import { toLegacyItem } from '../catalog/itemRecords';
import { createDatabase } from '../database/createDatabase';
import type { OrderStatus } from '../database/orderStatus';
import { seedDatabase } from '../seeds/seedDatabase';
import { MovableClock } from '../server/MovableClock';
import { changeOrderStatus } from './changeOrderStatus';

test.each<[string, number, OrderStatus[]]>([
  ['a delivered order', 500, ['shipping', 'arrived']],
  ['an order whose return was withdrawn', 500, ['shipping', 'arrived', 'refunding', 'arrived']],
  ['a returned order', 0, ['shipping', 'arrived', 'refunding', 'refunded']],
  ['an order canceled before shipping', 0, ['canceled-pre-shipping']],
  ['an order canceled during shipping', 0, ['shipping', 'canceling-shipping', 'canceled-shipping']],
])('%s earns %i points of cash back', (_label, points, steps) => {
  const database = createDatabase(new MovableClock());
  seedDatabase(database);
  const user = database.accounts.findMemberByPhone('01011112222')!;
  const itemInfo = toLegacyItem(database.products.all[0]!, '') as never;
  const order = database.orders.add(user, { status: 'pre-shipping', cashback: 500, itemInfo });
  const before = database.points.getBalance(user);
  for (const status of steps) changeOrderStatus(database, order, status);
  expect(database.points.getBalance(user) - before).toBe(points);
});
