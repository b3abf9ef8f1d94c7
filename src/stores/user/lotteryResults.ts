/*
 * Loads the lottery results of one item and stores them under its id, keeping other items'
 * results; failures change nothing.
 */
import { BackendApis } from '../../net/BackendApis';
import { ifSameSession } from '../sync/ifSameSession';
import { userState } from './userState';

export async function loadLotteryItemResults(itemId: string) {
  const response = await ifSameSession(BackendApis.checkLotteryResults(itemId));
  if (response?.status === 200 && response.data)
    userState.setLotteryItemResults({ ...userState.lotteryItemResults, [itemId]: response.data });
}
