/*
 * Draws a static speech bubble with a hint that friends can also buy at a low price through the
 * link. It has no props or state; the parent decides when it appears.
 */
import { StyleSheet, View } from 'react-native';
import { WhiteText } from '../../ui/text/WhiteText';

const ground = 'rgba(33, 33, 33, 0.88)';

/** Speech bubble that points to the share button. */
export const DealOrderBarPurchaseIndicator = () => (
  <View style={styles.position}>
    <View style={styles.bubble}>
      <WhiteText fontSize={13} text="링크를 통해 친구도 저렴하게 구매할 수 있어요" />
    </View>
    <View style={styles.tip} />
  </View>
);

/**
 * The tip is a box without size whose coloured top border, between two transparent side borders,
 * forms a triangle pointing down. It uses the bubble's colour so that both look like one shape.
 */
const styles = StyleSheet.create({
  position: { alignSelf: 'center', marginBottom: -12 },
  bubble: { paddingVertical: 10, paddingHorizontal: 16, borderRadius: 20, backgroundColor: ground },
  tip: {
    left: '75%',
    width: 0,
    height: 0,
    borderTopWidth: 8,
    borderRightWidth: 6,
    borderLeftWidth: 6,
    borderTopColor: ground,
    borderRightColor: 'transparent',
    borderLeftColor: 'transparent',
  },
});
