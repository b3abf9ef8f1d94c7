import { createContext, useContext } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { createLoopingView } from '../../platform/createLoopingView';
import { ColorPalette } from '../ColorPalette';

interface Props extends ViewStyle {
  /** Duration of the animation in milliseconds. */
  duration?: number;
}

const Shimmer = createLoopingView({ shift: [-2, 4] });

export const SkeletonPausedContext = createContext(false);

export const Skeleton = ({ duration = 1200, borderRadius = 2, ...style }: Props) => {
  const isPaused = useContext(SkeletonPausedContext);
  return (
    <View style={[styles.block, { borderRadius }, style]}>
      {!isPaused && <Shimmer duration={duration} style={styles.light} />}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { overflow: 'hidden', backgroundColor: '#ebebeb' },
  // The shadow gives the moving light soft edges.
  light: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: '33%',
    backgroundColor: ColorPalette.ground,
    boxShadow: '0 0 32px 16px #f5f5f5',
  },
});
