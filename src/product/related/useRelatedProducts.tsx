import type { ListRenderItemInfo } from '@shopify/flash-list';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { CatalogListRow } from '../../catalog/CatalogListRow';
import { ProductItemCardBaseSkeleton } from '../../catalog/cards/ProductItemCardBaseSkeleton';
import type { ListRow } from '../../catalog/catalogRows';
import { ProductDetailScreenRelatedProductListItem } from '../../catalog/related/ProductDetailScreenRelatedProductListItem';
import {
  type RelatedCard,
  useLoadRelatedProductListQuery,
} from '../../catalog/related/useLoadRelatedProductListQuery';
import { useCatalogImpression } from '../../catalog/useCatalogImpression';
import { useTypedVerticalListWithHeaderV3 } from '../../catalog/useTypedVerticalListWithHeaderV3';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { BrandWeekModule } from '../../purchase/brandWeek/BrandWeekModule';
import { useIsMaskOtherItemsInProductDetailScreen } from '../../purchase/entry/useIsMaskOtherItemsInProductDetailScreen';
import { PagedListFooter } from '../../ui/lists/PagedListFooter';
import { SkeletonPausedContext } from '../../ui/lists/Skeleton';
import { RelatedProductsTitle } from './RelatedProductsTitle';

export type RelatedRow = ListRow<RelatedCard>;

const type = 'ItemScreen_RelatedItems';

/** Call `startLoading` when the user scrolls down. Use this hook in an `observer`. */
export function useRelatedProducts(
  productId: string,
  minimumCategoryId: number | undefined,
  params: ProductDetailScreenParams,
) {
  const { enteringComponent, initialComponent, skuId, skuCatalogId } = params;
  const hidesOtherProducts = useIsMaskOtherItemsInProductDetailScreen(params);
  const isFrom = BrandWeekModule.checkIsBrandWeek(params) ? `Brand_Week_${type}` : type;
  const { loadInitial, isRequested, related, listData } = useLoadRelatedProductListQuery({
    disable: hidesOtherProducts,
  });

  const { onViewableItemsChanged } = useCatalogImpression<RelatedCard>({
    initialComponent,
    isFrom: params.isFrom,
    query: params.query,
    type: 'relatedProduct_vertical',
  });
  const list = useTypedVerticalListWithHeaderV3<RelatedCard>({
    data: listData,
    context: {
      isFrom: params.isFrom ?? '',
      isLoggingMetaData: true,
      isViewable: true,
    },
    viewabilityConfigCallbackPair: onViewableItemsChanged,
  });

  const renderItem = useCallback(
    (row: ListRenderItemInfo<RelatedRow>) => (
      <CatalogListRow
        {...row}
        placeholder={
          <SkeletonPausedContext value={!isRequested}>
            <ProductItemCardBaseSkeleton />
          </SkeletonPausedContext>
        }
        renderCard={({ item }) => (
          <ProductDetailScreenRelatedProductListItem
            index={row.index}
            initialComponent={initialComponent || enteringComponent}
            isFrom={isFrom}
            productCatalogCardRef={item}
            type={type}
          />
        )}
      />
    ),
    [initialComponent, enteringComponent, isFrom, isRequested],
  );
  return {
    startLoading: () =>
      loadInitial({
        productId,
        initialComponent: initialComponent || params.isFrom || enteringComponent,
        isFrom,
        skuId,
        skuCatalogId,
        minimumCategoryId,
      }),
    listProps: {
      ...list,
      renderItem,
      onEndReached: related.loadMore,
      ListFooterComponent: (
        <View style={styles.footer}>
          {listData.length > 0 && <PagedListFooter list={related} morePlaceholder={null} />}
        </View>
      ),
    },
    title: listData.length > 0 && <RelatedProductsTitle />,
  };
}

const styles = StyleSheet.create({
  footer: { minHeight: 24 },
});
