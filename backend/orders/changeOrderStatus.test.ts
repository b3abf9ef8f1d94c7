import { createDatabase } from '../books/createDatabase';
import type { OrderStatus } from '../books/orderStatus';
import { legacyItem } from '../catalogue/itemRecords';
import { seedDatabase } from '../firstDay/seedDatabase';
import { MovableClock } from '../server/MovableClock';
import { changeOrderStatus } from './changeOrderStatus';

test.each<[string, OrderStatus[], number]>([
  ['delivered', ['shipping', 'arrived'], 500],
  ['sent back, and kept after all', ['shipping', 'arrived', 'refunding', 'arrived'], 500],
  ['sent back for good', ['shipping', 'arrived', 'refunding', 'refunded'], 0],
  ['cancelled', ['canceled-pre-shipping'], 0],
  ['cancelled on its way', ['shipping', 'canceling-shipping', 'canceled-shipping'], 0],
])('an order that pays points back, %s', (_case, steps, points) => {
  const books = createDatabase(new MovableClock());
  seedDatabase(books);
  const buyer = books.accounts.memberWithPhone('01011112222')!;
  const itemInfo = legacyItem(books.products.all[0]!, '') as never;
  const order = books.orders.add(buyer, { status: 'pre-shipping', cashback: 500, itemInfo });
  const before = books.points.of(buyer);
  for (const status of steps) changeOrderStatus(books, order, status);
  expect(books.points.of(buyer) - before).toBe(points);
});
