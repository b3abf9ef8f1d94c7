/*
 * Puts a vertical recycling list and optional floating content into one container. The children
 * come after the list, so they are painted over it and don't scroll with it.
 */
import type { FlashListRef } from '@shopify/flash-list';
import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseRecyclingList, type BaseRecyclingListProps } from '../ui/lists/BaseRecyclingList';

/**
 * `ref` is left out because the list's ref goes through `flashListRef`.
 */
interface Props<Item> extends Omit<BaseRecyclingListProps<Item>, 'ref'> {
  viewStyle?: StyleProp<ViewStyle>;
  flashListRef?: Ref<FlashListRef<Item>>;
  /** Floats over the list, such as the button that scrolls to the top. */
  children?: ReactNode;
}

export const TypedVerticalListWithHeaderV3 = <Item,>({
  viewStyle,
  flashListRef,
  children,
  ...listProps
}: Props<Item>) => (
  <View style={[styles.list, viewStyle]}>
    <BaseRecyclingList {...listProps} ref={flashListRef} />
    {children}
  </View>
);

/**
 * Fills the parent, which therefore needs a bounded height for the list to scroll.
 */
const styles = StyleSheet.create({ list: { flex: 1 } });
