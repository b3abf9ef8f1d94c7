import { purchaseReward } from '../../src/missions/purchaseReward';
import { entryOf, rewardingLabel } from '../../src/navigation/entry';
import type { User } from '../books/Accounts';
import type { Books } from '../books/createBooks';
import type { Order } from '../books/OrderBook';
import type { Goods } from '../books/RewardBook';
import { pay } from './rewards';

/** What the farming game promises for a purchase, by the list in which it began. */
const farmRewards: Record<string, Goods> = {
  Grovio_purchaseRewardScreen: { fertilizer: 2 },
  Grovio_FertilizerBrwosingQuest: { fertilizer: 1 },
  Grovio_SelmuBrowsing: { water: 700 },
  Grovio_DailyPurchaseWaterRewardScreen: { water: 700 },
  Grovio_missionHunterPurchase: { fertilizer: 8 },
  Grovio_secretScratchRewardScreen: { water: 30 },
  Grovio_newbiePurchaseWaterRewardScreen: { water: 1000 },
};
const usualFarmReward = { water: 1000, fertilizer: 5 };

/** What begins in the list of a game or a service earns something there. */
export function rewardPurchase(books: Books, user: User, order: Order) {
  const { _id, itemInfo, selectedOption } = order;
  const label = rewardingLabel(itemInfo);
  const { service, checkInReward } = entryOf(label);
  const price = selectedOption?.teamPurchasePrice ?? 0;
  const earn = (name: string, goods: Goods) => pay(books, user, name, goods, _id);
  if (itemInfo.characteristicItem?.isGrovioItem) {
    // A harvest costs nothing, and what is bought along with it earns as much as anything else.
    if (price) earn(`harvest ${_id}`, usualFarmReward);
  } else if (service === 'Grovio') {
    const [list] = label.split('#') as [string];
    const goods = Object.hasOwn(farmRewards, list) ? farmRewards[list]! : usualFarmReward;
    earn(`${label} ${_id}`, goods);
  } else if (checkInReward) {
    // Each list pays for one purchase a day. Advertised products are promised twice as many points, and no order tells
    // which they were.
    earn(
      `check-in-purchase-reward-from-${label}`,
      checkInReward === 'food'
        ? { food: purchaseReward('food', price, []) }
        : { points: 2 * purchaseReward('point', price, []) },
    );
  } else if (service && service !== 'CheckIn') {
    earn(`${label} ${_id}`, {});
  }
}
