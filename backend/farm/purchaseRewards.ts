import { purchaseReward } from '../../src/missions/purchaseReward';
import { entryOf } from '../../src/navigation/entry';
import type { User } from '../books/Accounts';
import type { Books } from '../books/createBooks';
import type { Order } from '../books/OrderBook';
import { dayOf } from '../seeds/koreanDays';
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

/** Each list of the check-in pays for one purchase a day: points, or feed for its pig. */
function rewardByCheckIn({ clock, points }: Books, user: User, order: Order, label: string) {
  const name = `check-in-purchase-reward-from-${label}`;
  const today = dayOf(clock.now());
  const isPaid = points
    .entriesOf(user)
    .some(({ about, at }) => about?.includes(name) && dayOf(new Date(at)) === today);
  if (isPaid) return;
  const price = order.selectedOption?.teamPurchasePrice ?? 0;
  if (entryOf(label).checkInReward === 'food') {
    const rewardAmount = purchaseReward('food', price, []);
    points.add(user, 0, 'pigFood', JSON.stringify({ missionType: name, rewardAmount }));
    return;
  }
  // Advertised products are promised twice as much, and no order tells which they were.
  order.checkInReward = 2 * purchaseReward('point', price, []);
  points.add(user, order.checkInReward, 'reward', name);
}

/** What begins in the list of a game or a service earns something there. */
export function rewardPurchase(books: Books, user: User, order: Order) {
  const { missionRewards } = books;
  const { _id, itemInfo } = order;
  const { characteristicItem, journeyBlock, enteringComponent, initialComponent } = itemInfo;
  if (characteristicItem?.isGrovioItem) return;
  const labels = [journeyBlock, enteringComponent, initialComponent];
  const label = labels.find((each) => entryOf(each).service) ?? '';
  const { service, checkInReward } = entryOf(label);
  if (service === 'Grovio') {
    const [list] = label.split('#') as [string];
    give(user, Object.hasOwn(farmRewards, list) ? farmRewards[list]! : usualFarmReward);
  } else if (checkInReward) {
    rewardByCheckIn(books, user, order, label);
  } else if (service && service !== 'CheckIn') {
    missionRewards.add(user, `${label} ${_id}`);
  }
}
