import { StyleSheet, View } from 'react-native';
import { ProductSkeleton } from '../catalog/cards/ProductSkeleton';
import { VerticalListRenderItem } from '../catalog/VerticalListRenderItem';
import { ColorPalette } from '../ui/ColorPalette';

const tabWidths = [36, 36, 62, 48, 36, 36];

export const HomeSkeleton = () => (
  <View accessibilityLabel="불러오는 중" style={styles.home}>
    <View style={styles.search}>
      <View style={[styles.block, styles.logo]} />
      <View style={[styles.block, styles.field]} />
    </View>
    <View style={styles.tabs}>
      {tabWidths.map((width, index) => (
        <View key={index} style={[styles.block, { width, height: 16 }]} />
      ))}
    </View>
    {[0, 1, 2].map((row) => (
      <VerticalListRenderItem gapX={10} key={row} numColumns={2} paddingHorizontal={16}>
        <ProductSkeleton />
        <ProductSkeleton />
      </VerticalListRenderItem>
    ))}
  </View>
);

const styles = StyleSheet.create({
  home: { flex: 1, overflow: 'hidden', backgroundColor: ColorPalette.white },
  block: { borderRadius: 4, backgroundColor: '#F2F3F5' },
  search: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 52, paddingHorizontal: 16 },
  logo: { width: 76, height: 22 },
  field: { flex: 1, height: 36, borderRadius: 18 },
  tabs: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    height: 40,
    paddingHorizontal: 12,
    marginBottom: 12,
    borderBottomWidth: 0.5,
    borderBottomColor: ColorPalette.gray20,
  },
});
