import { BackendApis } from '../../net/BackendApis';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

/** Whoever awaits this finds the result in `lotteryItemResults`, which does not tell its observers. */
export async function loadLotteryItemResults(itemId: string) {
  const answer = await forThisSession(BackendApis.checkLotteryResults(itemId));
  if (answer?.status === 200 && answer.data) userState.lotteryItemResults[itemId] = answer.data;
}
