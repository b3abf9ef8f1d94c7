/*
 * Fills a database with its starting members, friends, past orders and one large team, then gives
 * the regular member points and the gifticon.
 */
import type { Database } from '../database/createDatabase';
import { addFriends, addMembers } from './members';
import { addPastOrders } from './pastOrders';

/** Opens a large team. All members have accounts, so that the app can open their profiles. */
function createLargeTeam({ accounts, products, teams }: Database, phoneNumbers: string[]) {
  // Generated products have a threshold of 2, so this finds one whose seed sets a higher value.
  const product = products.all.find(({ teamDealThreshold }) => teamDealThreshold > 2)!;
  const [opener, ...otherMembers] = phoneNumbers.map(
    (number) => accounts.findMemberByPhone(number)!,
  );
  const team = teams.open(product, opener!);
  for (const member of otherMembers) teams.join(team, member);
}

/**
 * Members come first, because the later steps look up accounts by phone number and assume that
 * they exist.
 */
export function seedDatabase(database: Database) {
  const regularPhoneNumber = '01088889999';
  addMembers(database.accounts, database.clock);
  addFriends(database);
  addPastOrders(database, regularPhoneNumber);
  createLargeTeam(database, [regularPhoneNumber, '01033334444', '01055556666']);
  const regularMember = database.accounts.findMemberByPhone(regularPhoneNumber)!;
  database.points.add(regularMember, 3000);
  database.gifticonOwnerId = regularMember._id;
}
