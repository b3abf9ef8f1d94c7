import { StyleSheet, View } from 'react-native';
import { BadgePill } from './BadgePill';
import { productBadges } from './badges';

export const ProductBadge = ({ product }: { product: Parameters<typeof productBadges>[0] }) => (
  <View style={styles.row}>
    {productBadges(product).map((badge, place, { length }) => (
      <BadgePill canShrink={place === length - 1} key={badge.title} {...badge} />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 4 } });
