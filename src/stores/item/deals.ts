import { BackendApis } from '../../net/BackendApis';
import type { BigDeal } from '../../net/endpoints/deals';
import { onlyRecords } from '../../net/onlyRecords';
import { itemState } from './itemState';

async function loadBigDealInfo() {
  const deal = onlyRecords((await BackendApis.getBigDealInfo())?.data)?.[0];
  if (deal) itemState.setBigDealInfo(deal);
}

let bigDealRequest: Promise<void> | undefined;

/** Returns `null` if there is no deal or the request failed. Only the first call sends a request. */
export async function getBigDealInfo(): Promise<BigDeal | null> {
  bigDealRequest ??= loadBigDealInfo();
  await bigDealRequest;
  return itemState.bigDealInfo;
}

/** Returns whether the deals could be loaded. */
export async function loadThemeDealInfos(): Promise<boolean> {
  const deals = onlyRecords((await BackendApis.getThemeDealInfos())?.data);
  if (deals) itemState.setThemeDealInfos(deals);
  return deals !== undefined;
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function loadDealItems(filter: unknown) {
  const response = await BackendApis.getNewDealItems(filter);
  return response?.status === 200 ? response.data : undefined;
}
