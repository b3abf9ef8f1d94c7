/*
 * Shows how many pieces are left as text, above a bar that grows with the share already sold.
 */
import { StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { TextAtom } from '../../ui/text/TextAtom';

/** Number of pieces of each product in an event. */
const totalStock = 10;
/** Width of the gauge's round end, which is visible even if nothing is sold. */
const roundEndWidth = 16;

export function EventStockGauge({ left }: { left: number }) {
  const width = useZumivoWindowDimensions().width * 0.26 + roundEndWidth;
  // With 7 left the share is 0.3. With more than 10 left the result would be negative, so it is
  // held at 0.
  const soldShare = Math.max(0, 1 - left / totalStock);
  return (
    <View style={[styles.stock, { width }]}>
      <TextAtom
        color="#C9252E"
        fontSize={12}
        fontWeight="bold"
        numberOfLines={1}
        text={`${withCommas(left)}개 남았어요`}
      />
      <View style={styles.track}>
        <View style={{ width: `${soldShare * 100}%` }}>
          <View style={styles.fill} />
        </View>
      </View>
    </View>
  );
}

/**
 * The track's right padding and the fill's negative margin cancel out. At a share of 0 the fill is
 * still 16 wide, and at 1 it reaches the track's right edge exactly.
 */
const styles = StyleSheet.create({
  stock: { flexShrink: 1, gap: 4 },
  track: {
    height: 16,
    paddingRight: roundEndWidth,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#ffdbdb',
  },
  fill: { height: 16, marginRight: -roundEndWidth, borderRadius: 12, backgroundColor: '#EC4F48' },
});
