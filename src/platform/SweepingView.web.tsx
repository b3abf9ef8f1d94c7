import { StyleSheet, View, type ViewStyle } from 'react-native';
import type * as Android from './SweepingView';

export const SweepingView: typeof Android.SweepingView = ({ duration, style, children }) => (
  <View style={[styles.sweep, style, { animationDuration: `${duration}ms` } as ViewStyle]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  sweep: {
    animationKeyframes: {
      from: { transform: 'translateX(-100%)' },
      to: { transform: 'translateX(100%)' },
    },
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  } as ViewStyle,
});
