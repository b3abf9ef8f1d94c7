import { koreanDateOf } from '../seeds/koreanDays';
import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** `food` is for the pig of the check-in page, `water` and `fertilizer` are for the farming game. */
export interface RewardAmounts {
  points?: number;
  food?: number;
  water?: number;
  fertilizer?: number;
}

interface Reward {
  userId: string;
  /** What earned the reward, for example a quest or a purchase. */
  name: string;
  at: string;
  /** Empty if the purchase earns nothing, or if another request or service pays the reward. */
  amounts: RewardAmounts;
  orderId?: string;
}

export class RewardRepository {
  private rewards: Reward[] = [];

  constructor(private readonly clock: Clock) {}

  forUser = ({ _id }: Pick<User, '_id'>) => this.rewards.filter(({ userId }) => userId === _id);

  has = (user: Pick<User, '_id'>, name: string) =>
    this.forUser(user).some((reward) => reward.name === name);

  getToday = (user: Pick<User, '_id'>) =>
    this.forUser(user).filter(
      ({ at }) => koreanDateOf(new Date(at)) === koreanDateOf(this.clock.now()),
    );

  /** Returns `false` if the user already got a reward with this name today. */
  add({ _id: userId }: Pick<User, '_id'>, name: string, amounts: RewardAmounts, orderId?: string) {
    if (this.getToday({ _id: userId }).some((reward) => reward.name === name)) return false;
    const at = this.clock.now().toISOString();
    this.rewards.push({ userId, name, at, amounts, orderId });
    return true;
  }

  removeForOrder(orderId: string) {
    const removed = this.rewards.filter((reward) => reward.orderId === orderId);
    this.rewards = this.rewards.filter((reward) => !removed.includes(reward));
    return removed;
  }
}
