import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { SweepingView } from '../platform/SweepingView';

interface Props extends ViewStyle {
  /** Milliseconds of one sweep of the light. */
  duration?: number;
}

/** A grey block in place of something that is still loading. A band of light sweeps across it. */
export const Skeleton = ({ duration = 1200, borderRadius = 2, ...style }: Props) => (
  <View style={[styles.block, { borderRadius }, style]}>
    <SweepingView duration={duration} style={styles.light}>
      <LinearGradient
        colors={['#ebebeb', '#f5f5f5', '#ebebeb']}
        end={{ x: 1, y: 0.5 }}
        start={{ x: 0, y: 0.5 }}
        style={StyleSheet.absoluteFill}
      />
    </SweepingView>
  </View>
);

const styles = StyleSheet.create({
  block: { overflow: 'hidden', backgroundColor: '#ebebeb' },
  light: { position: 'absolute', top: 0, bottom: 0, left: 0, width: '200%' },
});
