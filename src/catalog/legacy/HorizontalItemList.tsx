import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import { type ComponentProps, type ReactNode, type Ref, useMemo } from 'react';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { IMPRESSION_VIEWABILITY_CONFIG } from '../IMPRESSION_VIEWABILITY_CONFIG';
import { TypedHorizontalItemListV3 } from '../TypedHorizontalItemListV3';
import { useListImpressions } from '../useListImpressions';

type Place<Item> = Item | undefined;

interface Props<Item>
  extends Pick<
    ComponentProps<typeof TypedHorizontalItemListV3<Place<Item>>>,
    | 'ItemSeparatorComponent'
    | 'ListBottomComponent'
    | 'ListFooterComponent'
    | 'ListHeaderComponent'
    | 'ListTitleComponent'
    | 'viewStyle'
  > {
  data: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** Draws what stands there while there are no items. Without it an empty list is no list. */
  EmptyComponent?: () => ReactNode;
  /** The list's label in the records of what was seen. */
  isFrom: string;
  /** It is in sight on its screen. */
  isViewable: boolean;
  /** Of the row, without title. */
  height: number;
  onEndReached?: () => void;
  flatListRef?: Ref<FlashListRef<Place<Item>>>;
}

const placeholders = [undefined, undefined, undefined, undefined];

/** Records of the REST services in a row that scrolls sideways. */
export function HorizontalItemList<Item extends Pick<LegacyItem, '_id' | 'itemTitle'>>({
  data,
  renderItem,
  EmptyComponent,
  isFrom,
  isViewable,
  height,
  onEndReached,
  flatListRef,
  ...frame
}: Props<Item>) {
  const onViewableItemsChanged = useListImpressions<Place<Item>>({
    isFrom,
    isViewable,
    isHorizontal: true,
    keepsLastReportOnly: true,
    productsOf: (item, index) =>
      item
        ? [
            {
              itemId: item._id,
              index,
              record: () => ({
                index,
                itemId: item._id,
                itemTitle: item.itemTitle ?? '',
                loggedAt: new Date(),
                isFrom,
              }),
            },
          ]
        : [],
  });
  const viewabilityConfigCallbackPairs = useMemo(
    () => [{ viewabilityConfig: IMPRESSION_VIEWABILITY_CONFIG, onViewableItemsChanged }],
    [onViewableItemsChanged],
  );
  if (!data.length && !EmptyComponent) return null;
  return (
    <TypedHorizontalItemListV3<Place<Item>>
      {...frame}
      data={data.length ? data : placeholders}
      flashListRef={flatListRef}
      keyExtractor={(item, index) => `${item?._id}${index}`}
      onEndReached={data.length ? onEndReached : undefined}
      renderItem={({ item, index }: ListRenderItemInfo<Place<Item>>) => (
        <>{item ? renderItem(item, index) : EmptyComponent?.()}</>
      )}
      style={{ height }}
      viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
    />
  );
}
