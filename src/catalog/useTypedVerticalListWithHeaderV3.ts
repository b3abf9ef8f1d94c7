/*
 * Connects a list of ready-made catalog rows to `useListImpressions`. For each row that is
 * reported, the cards in it are turned into products whose records are formatted from the card and
 * the user's current state. The rows themselves pass through unchanged, together with the key and
 * the type that the list needs for them.
 */
import { UserStore } from '../stores/UserStore';
import type { useGetImpressionDataFormatter_CatalogCard$key } from './__generated__/useGetImpressionDataFormatter_CatalogCard.graphql';
import { type CardNode, isSkeletonItem, isVerticalListItemData, type ListRow } from './catalogRows';
import { useGetImpressionDataFormatter } from './useGetImpressionDataFormatter';
import { useListImpressions, type ViewabilityPair } from './useListImpressions';

type LoggedCard = CardNode & useGetImpressionDataFormatter_CatalogCard$key;

interface Options<Card> {
  data: ListRow<Card>[];
  context: { isFrom: string; isViewable: boolean; isLoggingMetaData: boolean };
  viewabilityConfigCallbackPair?: ViewabilityPair<ListRow<Card>>;
}

/** Records which catalog cards of a vertical list were seen. Returns the properties of the list. */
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
    // Sections give no products, and neither do placeholders within a catalog row. The index comes
    // from the card's own entry, because the row's position also counts sections and a row can
    // hold several cards.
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

/** Cards are slow to mount, so placeholders don't take over their recycled views. */
const getItemType = (row: ListRow<unknown>) => {
  // Each section has its own type, so its view isn't recycled for a section with another key.
  if (row.type === 'SECTION') return row.key;
  // One card is enough to make it a catalog row: a card beside a placeholder gives `CATALOG`, two
  // placeholders give `PLACEHOLDERS`.
  return row.items.every(isSkeletonItem) ? 'PLACEHOLDERS' : row.type;
};
