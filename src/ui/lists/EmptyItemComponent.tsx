import { type DimensionValue, StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';

interface Props {
  type?: 'oneColumn' | 'twoColumn';
  index?: number;
}

/** Placeholder for a product that is still loading. */
export function EmptyItemComponent({ type = 'twoColumn', index }: Props) {
  if (type === 'oneColumn') {
    return (
      <View style={styles.row}>
        <View style={[styles.picture, styles.smallPicture]} />
        <View style={styles.beside}>
          <Bar height={24} isRound width="90%" />
          <Bar height={16} isRound width="50%" />
          <Bar height={16} isRound width="70%" />
        </View>
      </View>
    );
  }
  const isLeft = index !== undefined && index % 2 === 0;
  return (
    <View style={[styles.half, isLeft ? styles.left : styles.right]}>
      <View style={styles.picture} />
      <View style={styles.below}>
        <Bar height={24} width="80%" />
        <Bar height={16} width="70%" />
      </View>
    </View>
  );
}

interface BarProps {
  width: DimensionValue;
  height: number;
  isRound?: boolean;
}

const Bar = ({ width, height, isRound }: BarProps) => (
  <View style={[styles.bar, { width, height, borderRadius: isRound ? 4 : 0 }]} />
);

const styles = StyleSheet.create({
  row: {
    width: '100%',
    flexDirection: 'row',
    paddingTop: 16,
    paddingBottom: 16,
    paddingLeft: 16,
    borderRadius: 8,
    backgroundColor: ColorPalette.white,
  },
  half: { width: '50%', backgroundColor: ColorPalette.white },
  left: { paddingLeft: 16, paddingRight: 5 },
  right: { paddingLeft: 5, paddingRight: 16 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 8, backgroundColor: ColorPalette.ground },
  smallPicture: { width: 140 },
  beside: { flex: 1, marginLeft: 16, paddingTop: 4, gap: 8 },
  below: { height: 160, paddingTop: 16, gap: 8 },
  bar: { backgroundColor: ColorPalette.ground },
});
