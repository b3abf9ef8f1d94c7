import { compareStructural } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { pollInBackground } from '../sync/pollInBackground';
import { orderState } from './orderState';

const noOrders = { preparing: 0, shipping: 0, arrived: 0, cancelRefund: 0 };

export async function fetchMyInfoOrderCounts() {
  await loadLatest(
    () => orderState.myInfoOrderCounts,
    async () => {
      const response = await ifSameSession(BackendApis.fetchUserOrdersCountsForMyInfo());
      const [counts] = onlyRecords(response?.data) ?? [];
      // Adds zeros for the groups that the response omits.
      return counts && { ...noOrders, ...counts };
    },
    orderState.setMyInfoOrderCounts,
  );
}

/** Polls for changed counts, because the first response may be outdated. */
export function pollOrderCounts() {
  const before = { ...noOrders, ...orderState.myInfoOrderCounts };
  return pollInBackground(
    fetchMyInfoOrderCounts,
    () => !compareStructural(before, { ...noOrders, ...orderState.myInfoOrderCounts }),
  );
}
