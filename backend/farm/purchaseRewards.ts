import { purchaseReward } from '../../src/missions/purchaseReward';
import { entryPointOf, rewardSourceOf } from '../../src/navigation/entryPoint';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import type { RewardAmounts } from '../database/RewardRepository';
import type { User } from '../server/User';
import { payReward } from './rewards';

function getRewardAmounts(label: string, price: number): RewardAmounts {
  const { checkInReward, earns = {} } = entryPointOf(label);
  if (checkInReward === 'food') return { food: purchaseReward('food', price, []) };
  // Buying an advertised product earns double points. This backend treats every product as advertised.
  if (checkInReward === 'point') return { points: 2 * purchaseReward('point', price, []) };
  return earns;
}

/**
 * Rewards a user for buying a product that they found in a game, a mini-service or the brand week. Purchases from the
 * check-in are rewarded only when the app logs them (`isLogged`).
 */
export function rewardPurchase(
  database: Database,
  user: User,
  { _id, itemInfo, selectedOption }: Order,
  isLogged = false,
) {
  const label = rewardSourceOf(itemInfo);
  const requiresLog = entryPointOf(label).service === 'CheckIn';
  if (!label || itemInfo.characteristicItem?.isGrovioItem || requiresLog !== isLogged) return;
  const amounts = getRewardAmounts(label, selectedOption?.teamPurchasePrice ?? 0);
  const isOnceADay = amounts.points || amounts.food;
  // Points and food are paid once a day for each list. In a label, the text after "#" only tells from where the user
  // opened the list.
  const [list] = label.split('#');
  const name = isOnceADay ? `check-in-purchase-reward-from-${list}` : `${label} ${_id}`;
  payReward(database, user, name, amounts, _id);
}
