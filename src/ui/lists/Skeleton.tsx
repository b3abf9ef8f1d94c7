import { createContext, useContext } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { createLoopingView } from '../../platform/createLoopingView';
import { ColorPalette } from '../ColorPalette';

interface Props extends ViewStyle {
  /** Time in which the light crosses the block, in milliseconds. */
  duration?: number;
}

const Shimmer = createLoopingView({ shift: [-2, 4] });

/** Whether the skeletons inside stand still, because nothing is loading there yet. */
export const SkeletonPausedContext = createContext(false);

/** A gray placeholder for something that is still loading, with a band of light moving across it. */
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
  // The shadow softens the edges of the light. For a gradient, each block would have to be measured.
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
