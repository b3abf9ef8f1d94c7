import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { loopedView } from '../platform/loopedView';

interface Props extends ViewStyle {
  /** Milliseconds in which the light crosses the block. */
  duration?: number;
}

const Light = loopedView({ shift: [-1, 1] });

/** A grey block in place of something that is still loading. A band of light sweeps across it. */
export const Skeleton = ({ duration = 1200, borderRadius = 2, ...style }: Props) => (
  <View style={[styles.block, { borderRadius }, style]}>
    <Light duration={duration} style={styles.light}>
      <LinearGradient
        colors={['#ebebeb', '#f5f5f5', '#ebebeb']}
        end={{ x: 1, y: 0.5 }}
        start={{ x: 0, y: 0.5 }}
        style={StyleSheet.absoluteFill}
      />
    </Light>
  </View>
);

const styles = StyleSheet.create({
  block: { overflow: 'hidden', backgroundColor: '#ebebeb' },
  light: { position: 'absolute', top: 0, bottom: 0, left: 0, width: '200%' },
});
