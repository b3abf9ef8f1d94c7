/*
 * Lays a translucent white layer with a spinner over the parent.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { Spinner } from './Spinner';

/** Covers its parent and blocks touches there. */
export const FullPageLoading = ({ size = 'small' }: { size?: 'small' | 'large' }) => (
  <View style={styles.layer}>
    <Spinner color={ColorPalette.red} size={size} />
  </View>
);

/**
 * The last two digits of the color are its opacity: `AA` is 170 of 255, about two thirds, so the
 * content stays faintly visible.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFAA',
  },
});
