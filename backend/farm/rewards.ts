import type { Database } from '../database/createDatabase';
import type { RewardAmounts } from '../database/RewardRepository';
import type { User } from '../server/User';
import { addFarmSupplies } from './farm';

export const rewardPaidStatus = 200;
export const rewardAlreadyPaidStatus = 202;

/** Creates the response for endpoints that report `success` instead of a status. */
export const toSuccessFlagResponse = (status: number) => ({
  data: { success: status === rewardPaidStatus },
});

/** Pays each reward at most once a day. If a reward belongs to an order, canceling the order takes the reward back. */
export function payReward(
  { points, rewards }: Database,
  user: User,
  name: string,
  amounts: RewardAmounts,
  orderId?: string,
) {
  if (!rewards.add(user, name, amounts, orderId)) return rewardAlreadyPaidStatus;
  if (amounts.points) points.add(user, amounts.points, name, orderId);
  addFarmSupplies(user, amounts);
  return rewardPaidStatus;
}

/** The balance can become negative if the user has already spent the rewards. */
export function takeBackRewards({ points, rewards }: Database, user: User, orderId: string) {
  for (const { name, amounts } of rewards.removeForOrder(orderId)) {
    const { points: earned = 0, water = 0, fertilizer = 0 } = amounts;
    if (earned) points.add(user, -earned, name, orderId);
    addFarmSupplies(user, { water: -water, fertilizer: -fertilizer });
  }
}
