import { useRef } from 'react';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { unwrap } from '../../net/unwrap';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { useRestList } from '../../ui/lists/useRestList';

const pageSize = 32;
/** In won. */
const minCeiling = 2900;
const belowCrop = 1000;

export function getMaxSubstituteSupportPrice(crop: LegacyItem): number {
  const { optionsInfo } = crop as { optionsInfo?: { optionPrices?: unknown[] } };
  const [first] = (optionsInfo?.optionPrices ?? []).flat() as { platformSupportPrice?: number }[];
  return Math.max((first?.platformSupportPrice ?? 0) - belowCrop, minCeiling);
}

/** Loads the harvested crop, followed by products that the user may choose instead. */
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
      // A team's crop can't be exchanged for other products.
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
