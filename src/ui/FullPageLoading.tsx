import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorPalette } from './ColorPalette';

/** Covers its parent and takes all touches while something runs that must not be disturbed. */
export const FullPageLoading = ({ size = 'small' }: { size?: 'small' | 'large' }) => (
  <View style={styles.layer}>
    <ActivityIndicator accessibilityLabel="처리 중" color={ColorPalette.red} size={size} />
  </View>
);

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFAA',
  },
});
