import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TypedHorizontalItemListV3 } from '../../catalog/TypedHorizontalItemListV3';
import { ColorPalette } from '../../ui/ColorPalette';

type Props<Row> = ComponentProps<typeof TypedHorizontalItemListV3<Row>>;

export const ProductDetailSellerSectionProductListLayout = <Row,>(props: Props<Row>) => (
  <TypedHorizontalItemListV3<Row>
    contentContainerStyle={styles.tiles}
    ItemSeparatorComponent={Gap}
    viewStyle={styles.strip}
    {...props}
  />
);

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  strip: { backgroundColor: ColorPalette.white },
  tiles: { paddingTop: 16, paddingHorizontal: 16 },
  gap: { width: 12 },
});
