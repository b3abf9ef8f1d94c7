import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import type { LegacyItem } from '../net/records/LegacyItem';
import { attachDealItemsV3Data, attachTimeDealData } from './item/dealData';
import { queryKeys } from './queryKeys';

const dealTypes = ['mainBanner', 'newBrandDeal', 'mainBanner_newYear2025'];
const oneDayMs = 24 * 60 * 60 * 1000;

async function loadDealItemsIndices() {
  const deals = onlyRecords((await BackendApis.getDealItemsIndices(dealTypes))?.data);
  // Throws an error, because an empty result would be cached for a day.
  if (!deals) throw new Error('no deal indices');
  return deals;
}

/** Adds deal data to products, so that product cards show the deal's price. */
export class DealService {
  constructor(private readonly queryClient: QueryClient) {}

  /** Loads which products are in a deal. Screens can call this early, while the products are still loading. */
  loadIndices = () =>
    this.queryClient
      .fetchQuery({
        queryKey: queryKeys.dealItemIndices(dealTypes),
        queryFn: loadDealItemsIndices,
        staleTime: oneDayMs,
        gcTime: oneDayMs,
      })
      .catch(() => []);

  async attachDealTypes(items: LegacyItem[] = []): Promise<LegacyItem[]> {
    const attachDeals = async () => {
      const deals = await this.loadIndices();
      const activeDealTypes = dealTypes.filter((dealType) => {
        const indices = deals.find((deal) => deal.dealType === dealType)?.itemIndices;
        return items.some(
          ({ itemIndex }) => itemIndex !== undefined && indices?.includes(itemIndex),
        );
      });
      return Promise.all(
        activeDealTypes.map((dealType) => attachDealItemsV3Data({ itemInfos: items, dealType })),
      );
    };
    const [timeDealItems, itemsByDeal] = await Promise.all([
      attachTimeDealData(items),
      attachDeals(),
    ]);
    // Combines the data of all deals that contain the product.
    return timeDealItems.map((item, index) => {
      const copies = itemsByDeal
        .map((dealItems) => dealItems[index])
        .filter((copy) => copy !== item);
      return copies.length ? Object.assign({}, item, ...copies) : item;
    });
  }
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function useDealService(): DealService {
  const queryClient = useQueryClient();
  return useMemo(() => new DealService(queryClient), [queryClient]);
}
