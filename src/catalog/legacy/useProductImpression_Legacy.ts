import { useCallback } from 'react';
import type { ImpressionProperties } from '../../analytics/ProductImpressionProvider';
import { useProductImpressionBase } from '../../analytics/useProductImpressionBase';
import type { DealItemInfo, LegacyItem } from '../../net/records/LegacyItem';
import { type ImpressionOptions, impressionDetail } from '../impressionDetail';
import { dealPrice, getDealOptionsInfo } from './legacyDeal';

/** Tells the log service which products of an older list came into view. */
export function useProductImpression_Legacy(properties: ImpressionProperties) {
  const { impression, keyRef } = useProductImpressionBase(properties);
  const handleLogImpression = useCallback(
    (item: LegacyItem, options: ImpressionOptions) => {
      if (!item._id) return;
      const { individualPurchasePrice, sellerInfo, recoMeta } = item;
      const deal =
        getDealOptionsInfo(item) ?? (item.dealOptionsInfo as Partial<DealItemInfo> | undefined);
      impression?.({
        key: keyRef.current,
        event: impressionDetail(
          {
            _id: item._id,
            title: item.itemTitle,
            deal: { type: deal?.dealType },
            seller: { _id: sellerInfo?.sellerId ?? '' },
          },
          { individualPurchasePrice, teamPurchasePrice: dealPrice(item) },
          options,
          {
            skuId: null,
            skuPrice:
              deal?.dealTeamPurchasePrice ??
              item.minDealTeamPurchasePrice ??
              item.teamPurchasePrice ??
              0,
            recoMeta: recoMeta ?? null,
          },
        ),
      });
    },
    [impression, keyRef],
  );
  return { handleLogImpression };
}
