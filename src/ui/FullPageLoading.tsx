import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { shutBeside } from '../platform/shutBeside';
import { ColorPalette } from './ColorPalette';

/** Covers its parent and takes all touches while something runs that must not be disturbed. */
export function FullPageLoading({ size = 'small' }: { size?: 'small' | 'large' }) {
  const layer = useRef<View>(null);
  useEffect(() => shutBeside(layer.current), []);
  return (
    <View ref={layer} style={styles.layer}>
      <ActivityIndicator accessibilityLabel="처리 중" color={ColorPalette.red} size={size} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFAA',
  },
});
