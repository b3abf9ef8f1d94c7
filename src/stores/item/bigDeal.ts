import { BackendApis } from '../../net/BackendApis';
import type { BigDeal } from '../../net/endpoints/deals';
import { itemState } from './itemState';

async function loadBigDealInfo() {
  const answer = await BackendApis.getBigDealInfo();
  if (answer?.data?.length) itemState.setBigDealInfo(answer.data[0]);
}

let loading: Promise<void> | undefined;

/** The big deal of the day, or null. Asked for once, whatever comes of it. */
export async function getBigDealInfo(): Promise<BigDeal | null> {
  loading ??= loadBigDealInfo();
  await loading;
  return itemState.bigDealInfo;
}
