import type { FlashListRef, ListRenderItemInfo } from '@shopify/flash-list';
import type { ComponentProps, ComponentType, ReactNode, Ref } from 'react';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { TypedHorizontalItemListV3 } from '../TypedHorizontalItemListV3';
import { useItemListImpressions } from './useItemListImpressions';

type ListItem = LegacyItem | undefined;

interface Props
  extends Pick<
    ComponentProps<typeof TypedHorizontalItemListV3<ListItem>>,
    | 'ItemSeparatorComponent'
    | 'ListBottomComponent'
    | 'ListFooterComponent'
    | 'ListHeaderComponent'
    | 'ListTitleComponent'
    | 'viewStyle'
  > {
  data: readonly LegacyItem[];
  renderItem: (item: LegacyItem, index: number) => ReactNode;
  /** Placeholder while `data` is empty. Without a placeholder, an empty list renders nothing. */
  EmptyComponent?: ComponentType;
  /** The list's name in impression records. */
  isFrom: string;
  isViewable: boolean;
  /** Height of the row, without the title. */
  height: number;
  onEndReached?: () => void;
  flatListRef?: Ref<FlashListRef<ListItem>>;
}

const placeholders = [undefined, undefined, undefined, undefined];

/** A horizontal list of products from a REST endpoint. */
export function HorizontalItemList({
  data,
  renderItem,
  EmptyComponent,
  isFrom,
  isViewable,
  height,
  onEndReached,
  flatListRef,
  ...listProps
}: Props) {
  const viewabilityConfigCallbackPairs = useItemListImpressions<ListItem>({
    isFrom,
    isViewable,
    isHorizontal: true,
    getItems: (item, index) => ({ items: [item], firstIndex: index }),
  });
  if (!data.length && !EmptyComponent) return null;
  return (
    <TypedHorizontalItemListV3<ListItem>
      {...listProps}
      data={data.length ? data : placeholders}
      flashListRef={flatListRef}
      keyExtractor={(item, index) => `${item?._id}${index}`}
      onEndReached={data.length ? onEndReached : undefined}
      renderItem={({ item, index }: ListRenderItemInfo<ListItem>) => (
        <>{item ? renderItem(item, index) : EmptyComponent && <EmptyComponent />}</>
      )}
      style={{ height }}
      viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
    />
  );
}
