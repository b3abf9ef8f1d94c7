import type { FlashListProps } from '@shopify/flash-list';
import { useMemo } from 'react';
import { UserStore } from '../stores/UserStore';
import type { useGetImpressionDataFormatter_CatalogCard$key } from './__generated__/useGetImpressionDataFormatter_CatalogCard.graphql';
import { type CardNode, isSkeletonItem, isVerticalListItemData, type ListRow } from './catalogRows';
import { IMPRESSION_VIEWABILITY_CONFIG } from './IMPRESSION_VIEWABILITY_CONFIG';
import { useGetImpressionDataFormatter } from './useGetImpressionDataFormatter';
import { useListImpressions } from './useListImpressions';

type LoggedCard = CardNode & useGetImpressionDataFormatter_CatalogCard$key;
type ViewabilityPair<Item> = NonNullable<
  FlashListProps<Item>['viewabilityConfigCallbackPairs']
>[number];

interface Options<Card> {
  data: ListRow<Card>[];
  context: { isFrom: string; isViewable: boolean; isLoggingMetaData: boolean };
  /** One more rule for what counts as seen. */
  viewabilityConfigCallbackPair?: ViewabilityPair<ListRow<Card>>;
}

/** What a vertical list of catalogue cards needs to draw its rows and to record what was seen. */
export function useTypedVerticalListWithHeaderV3<Card extends LoggedCard>({
  data,
  context: { isFrom, isViewable, isLoggingMetaData },
  viewabilityConfigCallbackPair,
}: Options<Card>) {
  const format = useGetImpressionDataFormatter();
  const onViewableItemsChanged = useListImpressions<ListRow<Card>>({
    isFrom,
    isViewable,
    productsOf: (row) =>
      row.type === 'CATALOG'
        ? row.items.filter(isVerticalListItemData).map(({ item, index }) => ({
            itemId: item.product?._id ?? '',
            index,
            record: () =>
              format(item, {
                index,
                isFrom,
                isLoggingMetaData,
                userCoupons: UserStore.couponsInfo,
                userLoggedIn: !UserStore.userInfo.needsLogin,
              }).impressionItem,
          }))
        : [],
  });
  const viewabilityConfigCallbackPairs = useMemo(
    () => [
      { viewabilityConfig: IMPRESSION_VIEWABILITY_CONFIG, onViewableItemsChanged },
      ...(viewabilityConfigCallbackPair ? [viewabilityConfigCallbackPair] : []),
    ],
    [onViewableItemsChanged, viewabilityConfigCallbackPair],
  );
  return { data, numColumns: 1, keyExtractor, getItemType, viewabilityConfigCallbackPairs };
}

const keyExtractor = ({ key }: { key: string }) => key;

/**
 * Rows of one type use each other's cells again. Sections differ too much for that, and a row of placeholders would take
 * the cards of another apart: those of the next page would have to be drawn from scratch, all at once.
 */
const getItemType = (row: ListRow<unknown>) => {
  if (row.type === 'SECTION') return row.key;
  return row.items.every(isSkeletonItem) ? 'PLACEHOLDERS' : row.type;
};
