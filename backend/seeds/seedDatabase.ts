import type { Database } from '../database/createDatabase';
import { addFriends, addMembers } from './members';
import { addPastOrders } from './pastOrders';

/** Members whose profiles can be looked at in the team, unlike those of the other buyers. */
function createLargeTeam({ accounts, products, teams }: Database, phoneNumbers: string[]) {
  const product = products.all.find(({ teamDealThreshold }) => teamDealThreshold > 2)!;
  const [opener, ...otherMembers] = phoneNumbers.map(
    (number) => accounts.findMemberByPhone(number)!,
  );
  const team = teams.open(product, opener!);
  for (const member of otherMembers) teams.join(team, member);
}

/** Who is a member when the shop opens, and what they have done until then. */
export function seedDatabase(database: Database) {
  const regularPhoneNumber = '01088889999';
  addMembers(database.accounts, database.clock);
  addFriends(database);
  addPastOrders(database, regularPhoneNumber);
  createLargeTeam(database, [regularPhoneNumber, '01033334444', '01055556666']);
  database.points.add(database.accounts.findMemberByPhone(regularPhoneNumber)!, 3000);
}
