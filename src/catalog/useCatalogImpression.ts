import type { ViewToken } from '@shopify/flash-list';
import { useCallback, useMemo } from 'react';
import { graphql, readInlineData } from 'react-relay';
import type { ImpressionProperties } from '../analytics/ProductImpressionProvider';
import { useProductImpressionBase } from '../analytics/useProductImpressionBase';
import type { useCatalogImpression_CatalogCard$key } from './__generated__/useCatalogImpression_CatalogCard.graphql';
import { isVerticalListItemData, type ListRow } from './catalogRows';
import { impressionPrice } from './price/impressionPrice';

type LoggedCard = useCatalogImpression_CatalogCard$key;

/** Tells the log service which catalogue cards of a list came into view. */
export function useCatalogImpression<Card extends LoggedCard>({
  type,
  ...properties
}: ImpressionProperties & { type: string }) {
  const { impression, keyRef } = useProductImpressionBase(properties);

  const handleLogImpression = useCallback(
    (cardRef: LoggedCard, options: { index: number; type: string; displayPrice?: number }) => {
      const card = readInlineData(
        graphql`
          fragment useCatalogImpression_CatalogCard on CatalogCard
          @inline
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            newRecoMeta
            ad {
              type
            }
            ... on SkuCatalogCard {
              sku {
                skuId: _id
                skuCatalogId
                skuCatalogGroupId
                teamPurchasePrice
              }
            }
            product {
              _id
              title
              deal(dealType: $dealType, useFallback: $useFallback) {
                type
              }
              seller {
                _id
              }
              variantGroups(dealType: $dealType, useFallback: $useFallback) {
                originalVariantGroup {
                  minPriceVariant {
                    skuId: _id
                    skuCatalogId
                    individualPurchasePrice
                    teamPurchasePrice
                  }
                }
                dealVariantGroup {
                  minPriceVariant {
                    skuId: _id
                    skuCatalogId
                    individualPurchasePrice
                    teamPurchasePrice
                  }
                }
              }
            }
            ... on ProductCatalogCard {
              recoMeta {
                ad
                r
                recoKey
                s
              }
            }
          }
        `,
        cardRef,
      );
      const product = card.product!;
      const { dealVariantGroup, originalVariantGroup } = product.variantGroups;
      const cheapest = dealVariantGroup?.minPriceVariant ?? originalVariantGroup?.minPriceVariant;
      const sku = card.sku ?? cheapest;
      if (!sku) return;
      const individualPurchasePrice = cheapest?.individualPurchasePrice ?? 0;
      const displayPrice =
        options.displayPrice ??
        impressionPrice({
          itemId: product._id,
          sellerId: product.seller?._id ?? '',
          individualPurchasePrice,
          teamPurchasePrice: sku.teamPurchasePrice ?? 0,
        });
      impression?.({
        key: keyRef.current,
        event: {
          adType: card.ad?.type ?? null,
          dealType: product.deal?.type ?? null,
          displayPrice,
          index: options.index,
          itemId: product._id,
          newRecoMeta: card.newRecoMeta ?? null,
          recoMeta: card.newRecoMeta ? null : (card.recoMeta ?? null),
          skuCatalogId: sku.skuCatalogId ?? null,
          skuId: String(sku.skuId),
          skuPrice: individualPurchasePrice,
          title: product.title ?? '',
          type: options.type,
        },
      });
    },
    [impression, keyRef],
  );

  const onViewableItemsChanged = useMemo(
    () => ({
      viewabilityConfig: { minimumViewTime: 150, itemVisiblePercentThreshold: 85 },
      onViewableItemsChanged: ({ changed }: { changed: ViewToken<ListRow<Card>>[] }) => {
        for (const { item: row, isViewable } of changed) {
          if (!isViewable || row.type !== 'CATALOG') continue;
          for (const cell of row.items) {
            if (isVerticalListItemData(cell)) {
              handleLogImpression(cell.item, { index: cell.index, type });
            }
          }
        }
      },
    }),
    [handleLogImpression, type],
  );
  return { handleLogImpression, onViewableItemsChanged };
}
