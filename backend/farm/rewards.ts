import type { Database } from '../database/createDatabase';
import type { RewardAmounts } from '../database/RewardRepository';
import type { User } from '../server/User';
import { addFarmSupplies } from './farm';

/** The status of an answer to a quest: whether it was paid now, or had been before. */
export const rewardPaidStatus = 200;
export const rewardAlreadyPaidStatus = 202;

/** Says the same where the answer has no status. */
export const toSuccessResponse = (status: number) => ({
  data: { success: status === rewardPaidStatus },
});

/** Pays once a day for each name. A purchase that earned it takes it back when it is cancelled. */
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

/** Who has spent it already owes it. */
export function takeBackRewards({ points, rewards }: Database, user: User, orderId: string) {
  for (const { name, amounts } of rewards.removeForOrder(orderId)) {
    const { points: earned = 0, water = 0, fertilizer = 0 } = amounts;
    if (earned) points.add(user, -earned, name, orderId);
    addFarmSupplies(user, { water: -water, fertilizer: -fertilizer });
  }
}
