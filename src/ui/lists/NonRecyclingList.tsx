import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

export interface NonRecyclingListProps<Item> extends FlatListProps<Item> {
  ref?: Ref<FlatList<Item>>;
}

/**
 * Use this list instead of `BaseRecyclingList` if rows can be selected or changed. `BaseRecyclingList` could reuse the
 * focused row for another item.
 */
export const NonRecyclingList = <Item,>(props: NonRecyclingListProps<Item>) => (
  <FlatList showsVerticalScrollIndicator={false} windowSize={5} {...props} />
);
