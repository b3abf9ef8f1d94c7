import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';

const medals = 3;

/** `index` starts at 0. */
export const RankBadge = ({ index, size = 28 }: { index: number; size?: number }) => (
  <View style={[styles.position, { width: size, height: size }, index < medals && styles.medal]}>
    <TextAtom color={ColorPalette.white} fontSize={16} fontWeight="bold" text={index + 1} />
  </View>
);

const styles = StyleSheet.create({
  position: {
    position: 'absolute',
    top: 0,
    left: 0,
    minWidth: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: 4,
    borderBottomRightRadius: 4,
    backgroundColor: '#21212190',
  },
  medal: { backgroundColor: '#ff3e3ecc' },
});
