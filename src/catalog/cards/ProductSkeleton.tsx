import { StyleSheet, View } from 'react-native';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { type CardHeightOptions, minProductCardHeight } from './minProductCardHeight';
import { ProductLayout } from './ProductLayout';

/** Placeholder for a product card. Pass the list's options, so that the placeholder is as high as the cards. */
export const ProductSkeleton = (list: CardHeightOptions) => (
  <ProductLayout
    style={{ minHeight: minProductCardHeight(useZumivoWindowDimensions().width, list) }}
    imageNode={<View style={[styles.block, styles.image]} />}
    titleNode={<View style={[styles.block, styles.title]} />}
    priceNode={<View style={[styles.block, styles.price]} />}
    ratingNode={<View style={[styles.block, styles.rating]} />}
  />
);

const styles = StyleSheet.create({
  block: { backgroundColor: '#F2F3F5', borderRadius: 4 },
  image: { width: '100%', aspectRatio: 1, borderRadius: 8 },
  title: { width: '80%', height: 34 },
  price: { width: '70%', height: 30, marginTop: 5 },
  rating: { width: '50%', height: 14 },
});
