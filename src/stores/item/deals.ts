import { BackendApis } from '../../net/BackendApis';
import type { BigDeal } from '../../net/endpoints/deals';
import { itemState } from './itemState';

async function loadBigDealInfo() {
  const answer = await BackendApis.getBigDealInfo();
  if (answer?.data?.length) itemState.setBigDealInfo(answer.data[0]);
}

let bigDealLoading: Promise<void> | undefined;

/** The big deal of the day, or null. Asked for once, whatever comes of it. */
export async function getBigDealInfo(): Promise<BigDeal | null> {
  bigDealLoading ??= loadBigDealInfo();
  await bigDealLoading;
  return itemState.bigDealInfo;
}

export async function loadThemeDealInfos() {
  const answer = await BackendApis.getThemeDealInfos();
  if (Array.isArray(answer?.data)) itemState.setThemeDealInfos(answer.data);
}

export async function loadDealItems(filter: unknown) {
  const answer = await BackendApis.getNewDealItems(filter);
  return answer?.status === 200 ? answer.data : undefined;
}
