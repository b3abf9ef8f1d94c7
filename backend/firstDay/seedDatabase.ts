import type { Database } from '../books/createDatabase';
import { addOlderOrders } from './olderOrders';
import { addFriends, addMembers } from './people';

/** Members whose profiles can be looked at in the team, unlike those of the other buyers. */
function gatherLargeTeam({ accounts, products, teams }: Database, phoneNumbers: string[]) {
  const product = products.all.find(({ teamDealThreshold }) => teamDealThreshold > 2)!;
  const [opener, ...others] = phoneNumbers.map((number) => accounts.memberWithPhone(number)!);
  const team = teams.open(product, opener!);
  for (const member of others) teams.join(team, member);
}

/** Who is a member when the shop opens, and what they have done until then. */
export function seedDatabase(books: Database) {
  const regular = '01088889999';
  addMembers(books.accounts, books.clock);
  addFriends(books);
  addOlderOrders(books, regular);
  gatherLargeTeam(books, [regular, '01033334444', '01055556666']);
  books.points.add(books.accounts.memberWithPhone(regular)!, 3000);
}
