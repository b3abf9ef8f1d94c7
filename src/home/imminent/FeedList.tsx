import type { FlashListRef } from '@shopify/flash-list';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMPRESSION_VIEWABILITY_CONFIG } from '../../catalog/IMPRESSION_VIEWABILITY_CONFIG';
import { TypedVerticalListWithHeaderV3 } from '../../catalog/TypedVerticalListWithHeaderV3';
import { useListImpressions } from '../../catalog/useListImpressions';
import { ListState } from '../../ui/lists/ListState';

/** What a feed tells of a product. */
export interface FeedItemInfo {
  _id: string;
  itemId?: string;
  itemTitle?: string;
  itemImageUri?: string;
  teamPurchasePrice?: number;
  individualPurchasePrice?: number;
  totalOrderQuantity?: number;
  totalRatingScore?: number;
  totalRatingCount?: number;
  sellerInfo?: { sellerId?: string };
}

interface Props<Entry> {
  entries: readonly Entry[];
  renderEntry: (entry: Entry) => ReactNode;
  placeholder: ReactNode;
  emptyText: string;
  isLoading: boolean;
  hasFailed: boolean;
  loadMore: () => void;
  /** The label in the records of what was seen. */
  isFrom: string;
  onRefresh?: () => void;
  refreshing?: boolean;
  flatListRef?: (list: FlashListRef<Entry> | null) => void;
}

/** What other buyers do, each entry with its product. */
export function FeedList<Entry extends { _id: string; itemInfo: FeedItemInfo }>({
  entries,
  renderEntry,
  placeholder,
  emptyText,
  isLoading,
  hasFailed,
  loadMore,
  isFrom,
  onRefresh,
  refreshing,
  flatListRef,
}: Props<Entry>) {
  const onViewableItemsChanged = useListImpressions<Entry>({
    isFrom,
    isViewable: true,
    productsOf: ({ itemInfo }, index) => {
      const itemId = itemInfo.itemId ?? itemInfo._id;
      const itemTitle = itemInfo.itemTitle ?? '';
      return [
        {
          itemId,
          index,
          record: () => ({ index, itemId, itemTitle, loggedAt: new Date(), isFrom }),
        },
      ];
    },
  });
  const viewabilityConfigCallbackPairs = useMemo(
    () => [{ viewabilityConfig: IMPRESSION_VIEWABILITY_CONFIG, onViewableItemsChanged }],
    [onViewableItemsChanged],
  );
  return (
    <TypedVerticalListWithHeaderV3<Entry>
      data={entries}
      flashListRef={flatListRef}
      ItemSeparatorComponent={Gap}
      keyExtractor={({ _id }) => _id}
      ListFooterComponent={
        <ListState
          count={entries.length}
          emptyText={emptyText}
          hasFailed={hasFailed}
          isLoading={isLoading}
          onRetry={loadMore}
          placeholder={placeholder}
        />
      }
      onEndReached={loadMore}
      onEndReachedThreshold={1}
      onRefresh={onRefresh}
      refreshing={refreshing}
      renderItem={({ item }) => <View key={item._id}>{renderEntry(item)}</View>}
      viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
    />
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ gap: { height: 8 } });
