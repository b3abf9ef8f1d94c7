/*
 * Draws a row for each entry of `ratingObject`, with a label, a bar for its share of the total,
 * and the count, and gives each row one text for screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { ScreenReaderLabel } from '../../ui/text/ScreenReaderLabel';
import { TextAtom } from '../../ui/text/TextAtom';

const noRatings = { 5: 0, 4: 0, 3: 0, 2: 0, 1: 0 };

/** Bar chart of the number of reviews for each rating. */
export function RenderRatingSummary({
  ratingObject = noRatings,
}: {
  ratingObject?: Record<string, number>;
}) {
  // Needed because integer-like keys are listed in ascending order, while 5 must be on top. The
  // keys are compared as strings, which suits single digits: '10' would come after '2'.
  const rows = Object.entries(ratingObject).sort(([a], [b]) => b.localeCompare(a));
  // Counts of 6, 3 and 1 give a total of 10 and bars of 60%, 30% and 10%. A total of 0 gives bars
  // of 0% instead of a division by zero.
  const total = rows.reduce((sum, [, count]) => sum + count, 0);
  return (
    <View style={styles.rows}>
      {rows.map(([stars, count]) => (
        <ScreenReaderLabel key={stars} style={styles.row} text={`${stars}점 ${count}건`}>
          <BlackText fontSize={12} fontWeight="bold" style={styles.stars} text={`${stars}점`} />
          <View style={styles.track}>
            <View style={[styles.share, { width: `${total ? (count / total) * 100 : 0}%` }]} />
          </View>
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={12}
            style={styles.count}
            text={withCommas(count)}
          />
        </ScreenReaderLabel>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { flex: 1, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stars: { width: 36, textAlign: 'right' },
  track: {
    flex: 1,
    height: 4,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: '#f1f1f1',
  },
  share: { height: 4, backgroundColor: '#FFD004' },
  count: { minWidth: 36 },
});
