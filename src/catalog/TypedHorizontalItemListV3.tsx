/*
 * Lays out a horizontal recycling list between an optional title and an optional bottom part. Both
 * stand outside the list, so they stay put while the items scroll sideways.
 */
import type { FlashListRef } from '@shopify/flash-list';
import type { ComponentType, Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseRecyclingList, type BaseRecyclingListProps } from '../ui/lists/BaseRecyclingList';

/**
 * Leaves out `horizontal`, which is fixed below, and `ref`, which callers pass as `flashListRef`.
 */
interface Props<Row> extends Omit<BaseRecyclingListProps<Row>, 'ref' | 'horizontal'> {
  ListTitleComponent?: ComponentType;
  ListBottomComponent?: ComponentType;
  viewStyle?: StyleProp<ViewStyle>;
  flashListRef?: Ref<FlashListRef<Row>>;
}

/**
 * The comma in `<Row,>` keeps the parser from reading the type parameter as a JSX tag.
 */
export const TypedHorizontalItemListV3 = <Row,>({
  ListTitleComponent,
  ListBottomComponent,
  viewStyle,
  flashListRef,
  ...listProps
}: Props<Row>) => (
  <View style={[styles.strip, viewStyle]}>
    {ListTitleComponent && <ListTitleComponent />}
    <BaseRecyclingList {...listProps} horizontal ref={flashListRef} />
    {ListBottomComponent && <ListBottomComponent />}
  </View>
);

const styles = StyleSheet.create({ strip: { flexGrow: 1 } });
