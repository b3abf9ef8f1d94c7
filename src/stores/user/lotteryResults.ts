import { BackendApis } from '../../net/BackendApis';
import { ifSameSession } from '../sync/ifSameSession';
import { userState } from './userState';

/** Whoever awaits this finds the result in `lotteryItemResults`. */
export async function loadLotteryItemResults(itemId: string) {
  const answer = await ifSameSession(BackendApis.checkLotteryResults(itemId));
  if (answer?.status === 200 && answer.data)
    userState.setLotteryItemResults({ ...userState.lotteryItemResults, [itemId]: answer.data });
}
