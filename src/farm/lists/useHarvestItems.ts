import { useRef } from 'react';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { unwrap } from '../../net/unwrap';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { useRestList } from '../../ui/lists/useRestList';

const pageSize = 32;
/** Won. */
const minCeiling = 2900;
const belowCrop = 1000;

/** Up to which amount of the platform's support a harvest may be exchanged for something else. */
export function getMaxSubstituteSupportPrice(crop: LegacyItem): number {
  const { optionsInfo } = crop as { optionsInfo?: { optionPrices?: unknown[] } };
  const [first] = (optionsInfo?.optionPrices ?? []).flat() as { platformSupportPrice?: number }[];
  return Math.max((first?.platformSupportPrice ?? 0) - belowCrop, minCeiling);
}

/** The product that stands for the crop, and what the user may have in its place. */
export function useHarvestItems(itemId: string) {
  const crop = useRef<LegacyItem>(undefined);
  const order = useRef<readonly number[]>([]);
  const request = useRef(0);
  return useRestList({
    queryKey: ['harvestItems', itemId],
    load: createProductListPageLoader(async (start) => {
      if (start === 0) {
        crop.current = (await ItemStore.loadTargetItemInfo({ itemId })) as LegacyItem | undefined;
        order.current = [];
        request.current = 0;
      }
      const target = crop.current;
      if (!target) return undefined;
      // A crop for a team is that product alone.
      if (GameStore.grovioItemType.toLowerCase().includes('team'))
        return { status: 200, data: target.soldOut ? [] : [target] };
      const ceiling = getMaxSubstituteSupportPrice(target);
      const from = request.current * pageSize;
      const response = await unwrap(
        BackendApis.getTimeDealItemsForGrovioHarvest(
          start,
          -1,
          ceiling,
          start ? order.current.slice(from, from + pageSize) : [],
          request.current,
        ),
      );
      request.current++;
      if (response.itemIndexes?.length) order.current = response.itemIndexes;
      const otherItems = (response.data ?? []).filter(
        (item) => item._id !== target._id && Number(item.psp) <= ceiling,
      );
      return {
        status: 200,
        data: (start ? otherItems : [target, ...otherItems]).filter(({ soldOut }) => !soldOut),
        nextPage: response.data?.length ? start + response.data.length : null,
      };
    }),
  });
}
