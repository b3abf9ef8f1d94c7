import { UserStore } from '../stores/UserStore';
import type { useGetImpressionDataFormatter_CatalogCard$key } from './__generated__/useGetImpressionDataFormatter_CatalogCard.graphql';
import { type CardNode, isSkeletonItem, isVerticalListItemData, type ListRow } from './catalogRows';
import { useGetImpressionDataFormatter } from './useGetImpressionDataFormatter';
import { useListImpressions, type ViewabilityPair } from './useListImpressions';

type LoggedCard = CardNode & useGetImpressionDataFormatter_CatalogCard$key;

interface Options<Card> {
  data: ListRow<Card>[];
  context: { isFrom: string; isViewable: boolean; isLoggingMetaData: boolean };
  /** One more rule for what counts as seen. */
  viewabilityConfigCallbackPair?: ViewabilityPair<ListRow<Card>>;
}

/** What a vertical list of catalog cards needs to draw its rows and to record what was seen. */
export function useTypedVerticalListWithHeaderV3<Card extends LoggedCard>({
  data,
  context: { isFrom, isViewable, isLoggingMetaData },
  viewabilityConfigCallbackPair,
}: Options<Card>) {
  const format = useGetImpressionDataFormatter();
  const viewabilityConfigCallbackPairs = useListImpressions<ListRow<Card>>({
    isFrom,
    isViewable,
    viewabilityConfigCallbackPair,
    getProducts: (row) =>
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
