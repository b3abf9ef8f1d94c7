import { useCallback, useMemo } from 'react';
import type { ViewToken } from 'react-native';
import { graphql } from 'react-relay';
import type { ImpressionProperties } from '../analytics/ProductImpressionProvider';
import { useProductImpressionBase } from '../analytics/useProductImpressionBase';
import type { useCatalogImpression_CatalogCard$key } from './__generated__/useCatalogImpression_CatalogCard.graphql';
import { isVerticalListItemData, type ListRow } from './catalogRows';
import { getCheapestVariant, type ImpressionOptions, impressionDetail } from './impressionDetail';
import { useFragmentReader } from './useFragmentReader';

type LoggedCard = useCatalogImpression_CatalogCard$key;

/** Logs which catalog cards of a list became visible. */
export function useCatalogImpression<Card extends LoggedCard>({
  type,
  ...properties
}: ImpressionProperties & { type: string }) {
  const readFragment = useFragmentReader();
  const { impression, keyRef } = useProductImpressionBase(properties);

  const handleLogImpression = useCallback(
    (cardRef: LoggedCard, options: ImpressionOptions) => {
      const card = readFragment(
        graphql`
          fragment useCatalogImpression_CatalogCard on CatalogCard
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
                displayEndDate # for useRemoveEndedDeals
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
      const cheapest = getCheapestVariant(product.variantGroups);
      const sku = card.sku ?? cheapest;
      if (!sku) return;
      const individualPurchasePrice = cheapest?.individualPurchasePrice ?? 0;
      const { teamPurchasePrice, skuCatalogId, skuId } = sku;
      impression?.({
        key: keyRef.current,
        event: impressionDetail(product, { individualPurchasePrice, teamPurchasePrice }, options, {
          adType: card.ad?.type ?? null,
          newRecoMeta: card.newRecoMeta ?? null,
          recoMeta: card.newRecoMeta ? null : (card.recoMeta ?? null),
          skuCatalogId: skuCatalogId ?? null,
          skuId: String(skuId),
          skuPrice: individualPurchasePrice,
        }),
      });
    },
    [impression, keyRef, readFragment],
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
