import { useCallback } from 'react';
import type { ImpressionProperties } from '../../analytics/ProductImpressionProvider';
import { useProductImpressionBase } from '../../analytics/useProductImpressionBase';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ItemInfoFormulator } from './ItemInfoFormulator';

/** Returns a function that logs a product that became visible. For lists, use `useItemListImpressions`. */
export function useProductImpression_Legacy(properties: ImpressionProperties) {
  const { impression, keyRef } = useProductImpressionBase(properties);
  return useCallback(
    (item: LegacyItem, { index, type }: { index: number; type: string }) => {
      if (!item._id) return;
      const deal = ItemInfoFormulator.getDealOptionsInfo(item) ?? item.dealOptionsInfo;
      impression?.({
        key: keyRef.current,
        event: {
          adType: null,
          dealType: deal?.dealType ?? null,
          displayPrice: ItemInfoFormulator.getDisplayedPrice(item),
          index,
          itemId: item._id,
          newRecoMeta: null,
          recoMeta: item.recoMeta ?? null,
          skuCatalogId: null,
          skuId: null,
          skuPrice:
            deal?.dealTeamPurchasePrice ??
            item.minDealTeamPurchasePrice ??
            item.teamPurchasePrice ??
            0,
          title: item.itemTitle ?? '',
          type,
        },
      });
    },
    [impression, keyRef],
  );
}
