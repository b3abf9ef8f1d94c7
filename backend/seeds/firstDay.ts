import type { Books } from '../books/createBooks';
import { addOlderOrders } from './olderOrders';
import { addFriends, addMembers } from './people';

/** Who is a member when the shop opens, and what they have done until then. */
export function firstDay(books: Books) {
  const regular = '01088889999';
  addMembers(books.accounts, books.clock);
  addFriends(books);
  addOlderOrders(books, regular);
  books.points.add(books.accounts.memberWithPhone(regular)!, 3000);
}
