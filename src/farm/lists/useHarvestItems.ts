import { useRef } from 'react';
import { createProductPageLoader } from '../../catalog/legacy/createProductPageLoader';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { unwrap } from '../../net/unwrap';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { useRestList } from '../../ui/lists/useRestList';

const pageSize = 32;
/** Won. */
const lowestCeiling = 2900;
const belowCrop = 1000;

/** Up to which amount of the platform's support a harvest may be exchanged for something else. */
export function harvestCeiling(crop: LegacyItem): number {
  const { optionsInfo } = crop as { optionsInfo?: { optionPrices?: unknown[] } };
  const [first] = (optionsInfo?.optionPrices ?? []).flat() as { platformSupportPrice?: number }[];
  return Math.max((first?.platformSupportPrice ?? 0) - belowCrop, lowestCeiling);
}

/** The product that stands for the crop, and what the user may have in its place. */
export function useHarvestItems(itemId: string) {
  const crop = useRef<LegacyItem>(undefined);
  const order = useRef<readonly number[]>([]);
  const request = useRef(0);
  return useRestList({
    queryKey: ['harvestItems', itemId],
    load: createProductPageLoader(async (start) => {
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
      const ceiling = harvestCeiling(target);
      const from = request.current * pageSize;
      const answer = await unwrap(
        BackendApis.getTimeDealItemsForGrovioHarvest(
          start,
          -1,
          ceiling,
          start ? order.current.slice(from, from + pageSize) : [],
          request.current,
        ),
      );
      request.current++;
      if (answer.itemIndexes?.length) order.current = answer.itemIndexes;
      const others = (answer.data ?? []).filter(
        (item) => item._id !== target._id && Number(item.psp) <= ceiling,
      );
      return {
        status: 200,
        data: (start ? others : [target, ...others]).filter(({ soldOut }) => !soldOut),
        nextPage: answer.data?.length ? start + answer.data.length : null,
      };
    }),
  });
}
