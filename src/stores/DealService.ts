import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import type { LegacyItem } from '../net/records/LegacyItem';
import { attachDealItemsV3Data, attachTimeDealData } from './item/dealData';
import { queryKeys } from './queryKeys';

const dealTypes = ['mainBanner', 'newBrandDeal', 'mainBanner_newYear2025'];
const oneDay = 24 * 60 * 60 * 1000;

async function loadDealItemsIndices() {
  const deals = onlyRecords((await BackendApis.getDealItemsIndices(dealTypes))?.data);
  // Only a failure is asked for again: an answer is good for a day.
  if (!deals) throw new Error('no deal indices');
  return deals;
}

/** Tells a list of products which of them are in a deal, so that their cards show its price. */
export class DealService {
  constructor(private readonly queryClient: QueryClient) {}

  async attachDealTypes(items: LegacyItem[] = []): Promise<LegacyItem[]> {
    const [deals, inTimeDeals] = await Promise.all([
      this.queryClient
        .fetchQuery({
          queryKey: queryKeys.dealItemIndices(dealTypes),
          queryFn: loadDealItemsIndices,
          staleTime: oneDay,
          gcTime: oneDay,
        })
        .catch(() => []),
      attachTimeDealData(items),
    ]);

    let marked = inTimeDeals;
    for (const dealType of dealTypes) {
      const indices = deals.find((deal) => deal.dealType === dealType)?.itemIndices;
      if (marked.some(({ itemIndex }) => itemIndex !== undefined && indices?.includes(itemIndex)))
        marked = await attachDealItemsV3Data({ itemInfos: marked, dealType });
    }
    return marked;
  }
}

export function useDealService(): DealService {
  const queryClient = useQueryClient();
  return useMemo(() => new DealService(queryClient), [queryClient]);
}
