/*
 * Shows a star, a score and a review count in one row. Figures from `skuCatalogMeta.review` are
 * preferred, with the product's own as the fallback for each.
 */
import { StyleSheet, View } from 'react-native';
import { ImageManager } from '../ui/ImageManager';
import { TextAtom } from '../ui/TextAtom';
import { withCommas } from './withCommas';

/**
 * Every field may be null or absent, so products from queries that select fewer fields fit as
 * well.
 */
interface RatedProduct {
  displayRatingScore?: number | null;
  totalRatingCount?: number | null;
  skuCatalogMeta?: {
    review?: { avgOfReviewScore?: number | null; totalRatingCount?: number | null } | null;
  } | null;
}

/** One decimal, halves upward: 4.25 is 4.3. */
const oneDecimal = (score: number) => (Math.round(score * 10) / 10).toFixed(1);

/** The score and the number of reviews; nothing for a product that nobody has reviewed. */
export function ProductRating({ product }: { product: RatedProduct }) {
  const review = product.skuCatalogMeta?.review;
  const average = review?.avgOfReviewScore;
  // An average of 4.96 becomes "5.0", because `toFixed` keeps the decimal that rounding to 5 would
  // lose. The fallback score is shown as it comes, without rounding.
  const score = typeof average === 'number' ? oneDecimal(average) : product.displayRatingScore;
  const count = review?.totalRatingCount ?? product.totalRatingCount;
  // The empty row still takes up its `minHeight` of 15, so cards with and without reviews line up.
  // A count of 0 ends up here even if there is a score.
  if (score == null || !count) return <View style={styles.row} />;
  return (
    <View style={styles.row}>
      <ImageManager size={14} source="StarFullVer2" />
      <TextAtom color="#18191B" fontSize={12} fontWeight="bold" text={score} />
      <TextAtom color="#A5A6A8" fontSize={12} text={`후기 ${withCommas(count)}`} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: 15 },
});
