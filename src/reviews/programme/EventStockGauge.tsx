import { StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { TextAtom } from '../../ui/TextAtom';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';

/** Of each product so many pieces are in an event. */
const totalStock = 10;
/** The round end of the gauge is there before anybody has bought. */
const roundEndWidth = 16;

/** How many pieces of an event are left, and how many are gone. */
export function EventStockGauge({ left }: { left: number }) {
  const width = useZumivoWindowDimensions().width * 0.26 + roundEndWidth;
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
