import { purchaseReward } from '../../src/missions/purchaseReward';
import { entryOf, rewardingLabel } from '../../src/navigation/entry';
import type { Books } from '../books/createBooks';
import type { Order } from '../books/OrderBook';
import type { Goods } from '../books/RewardBook';
import type { User } from '../server/User';
import { pay } from './rewards';

function goodsFor(label: string, price: number): Goods {
  const { checkInReward, earns = {} } = entryOf(label);
  if (checkInReward === 'food') return { food: purchaseReward('food', price, []) };
  // Advertised products are promised twice as many, and no order tells which they were.
  if (checkInReward === 'point') return { points: 2 * purchaseReward('point', price, []) };
  return earns;
}

/** What begins in the list of a game or a service earns something there. The check-in has to hear of it first. */
export function rewardPurchase(
  books: Books,
  user: User,
  { _id, itemInfo, selectedOption }: Order,
  isLogged = false,
) {
  const label = rewardingLabel(itemInfo);
  const waitsForLog = entryOf(label).service === 'CheckIn';
  if (!label || itemInfo.characteristicItem?.isGrovioItem || waitsForLog !== isLogged) return;
  const goods = goodsFor(label, selectedOption?.teamPurchasePrice ?? 0);
  const isOnceADay = goods.points || goods.food;
  // All sections of a list earn together.
  const [list] = label.split('#');
  const name = isOnceADay ? `check-in-purchase-reward-from-${list}` : `${label} ${_id}`;
  pay(books, user, name, goods, _id);
}
