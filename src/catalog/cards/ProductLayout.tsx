import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { minProductCardHeight } from './minProductCardHeight';

interface Props {
  imageNode?: ReactNode;
  titleTopBanner?: ReactNode;
  titleNode?: ReactNode;
  priceNode?: ReactNode;
  ratingNode?: ReactNode;
  badgeNode?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Layout of a product card. The skeleton has the same layout, so that nothing moves when the cards arrive. */
export function ProductLayout({
  imageNode,
  titleTopBanner,
  titleNode,
  priceNode,
  ratingNode,
  badgeNode,
  style,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  return (
    <View style={[{ minHeight: minProductCardHeight(width) }, style]}>
      <View>{imageNode}</View>
      <View style={styles.words}>
        {titleTopBanner}
        <View style={styles.title}>{titleNode}</View>
        <View style={styles.price}>{priceNode}</View>
        <View style={styles.rating}>{ratingNode}</View>
        {badgeNode}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  words: { paddingHorizontal: 2, paddingTop: 12 },
  // Room for two lines, so that the prices of neighboring cards align.
  title: { minHeight: 34 },
  price: { marginTop: 1 },
  rating: { marginTop: 4, marginBottom: 6 },
});
