import { koreanDateOf } from '../seeds/koreanDays';
import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** What can be earned besides coupons: points, feed for the pig of the check-in, and what a crop needs. */
export interface RewardAmounts {
  points?: number;
  food?: number;
  water?: number;
  fertilizer?: number;
}

interface Reward {
  userId: string;
  /** What it was paid for. */
  name: string;
  at: string;
  /** Nothing where a service keeps the reward itself. */
  amounts: RewardAmounts;
  /** The purchase that earned it. */
  orderId?: string;
}

/** What everybody has earned by quests and purchases. Nothing else knows what was paid today. */
export class RewardRepository {
  private rewards: Reward[] = [];

  constructor(private readonly clock: Clock) {}

  forUser = ({ _id }: Pick<User, '_id'>) => this.rewards.filter(({ userId }) => userId === _id);

  /** Whether that was ever paid. */
  has = (user: Pick<User, '_id'>, name: string) =>
    this.forUser(user).some((reward) => reward.name === name);

  getToday = (user: Pick<User, '_id'>) =>
    this.forUser(user).filter(
      ({ at }) => koreanDateOf(new Date(at)) === koreanDateOf(this.clock.now()),
    );

  /** Each name pays once a day. Gives false if that was done before. */
  add({ _id: userId }: Pick<User, '_id'>, name: string, amounts: RewardAmounts, orderId?: string) {
    if (this.getToday({ _id: userId }).some((reward) => reward.name === name)) return false;
    const at = this.clock.now().toISOString();
    this.rewards.push({ userId, name, at, amounts, orderId });
    return true;
  }

  /** Gives what the purchase had earned. Another one may earn it now. */
  removeForOrder(orderId: string) {
    const removed = this.rewards.filter((reward) => reward.orderId === orderId);
    this.rewards = this.rewards.filter((reward) => !removed.includes(reward));
    return removed;
  }
}
