import type { User } from './books/Accounts';
import type { Books } from './books/createBooks';
import type { Order } from './books/OrderBook';
import { give, type Reward } from './farm';

/** What the farming game promises for a purchase, by the list in which it began. */
const farmRewards: Record<string, Reward> = {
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
export function rewardPurchase({ missionRewards }: Books, user: User, { _id, itemInfo }: Order) {
  const { characteristicItem, journeyBlock, enteringComponent, initialComponent } = itemInfo;
  if (characteristicItem?.isGrovioItem) return;
  const label = journeyBlock || enteringComponent || initialComponent || '';
  if (label.startsWith('Grovio_')) {
    const [list] = label.split('#') as [string];
    give(user, Object.hasOwn(farmRewards, list) ? farmRewards[list]! : usualFarmReward);
  } else if (/^(Jolvy|Kesho|Pemzi|TreasureHunt)_/.test(label)) {
    missionRewards.add(user, `${label} ${_id}`);
  }
}
