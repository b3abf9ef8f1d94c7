/*
 * Renders a rounded block as a placeholder. `height` includes the bottom padding of 16, so 100
 * gives a block of 84.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';

export const SectionSkeleton = ({ height }: { height: number }) => (
  <View style={[styles.room, { height }]}>
    <View style={styles.block} />
  </View>
);

const styles = StyleSheet.create({
  room: { paddingHorizontal: 16, paddingBottom: 16 },
  block: { flex: 1, borderRadius: 12, backgroundColor: ColorPalette.ground },
});
