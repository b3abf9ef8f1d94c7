import { purchaseReward } from '../../src/missions/purchaseReward';
import { entryOf, rewardSourceOf } from '../../src/navigation/entry';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import type { RewardAmounts } from '../books/RewardRepository';
import type { User } from '../server/User';
import { payReward } from './rewards';

function goodsFor(label: string, price: number): RewardAmounts {
  const { checkInReward, earns = {} } = entryOf(label);
  if (checkInReward === 'food') return { food: purchaseReward('food', price, []) };
  // Advertised products are promised twice as many, and no order tells which they were.
  if (checkInReward === 'point') return { points: 2 * purchaseReward('point', price, []) };
  return earns;
}

/** What begins in the list of a game or a service earns something there. The check-in has to hear of it first. */
export function rewardPurchase(
  books: Database,
  user: User,
  { _id, itemInfo, selectedOption }: Order,
  isLogged = false,
) {
  const label = rewardSourceOf(itemInfo);
  const waitsForLog = entryOf(label).service === 'CheckIn';
  if (!label || itemInfo.characteristicItem?.isGrovioItem || waitsForLog !== isLogged) return;
  const goods = goodsFor(label, selectedOption?.teamPurchasePrice ?? 0);
  const isOnceADay = goods.points || goods.food;
  // All sections of a list earn together.
  const [list] = label.split('#');
  const name = isOnceADay ? `check-in-purchase-reward-from-${list}` : `${label} ${_id}`;
  payReward(books, user, name, goods, _id);
}
