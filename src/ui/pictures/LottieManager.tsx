import type { LottieViewProps } from 'lottie-react-native';
import { View } from 'react-native';
import { AnimationPlayer } from '../../platform/AnimationPlayer';
import { ANIMATION_SOURCES } from './animationSources';
import { findNamedResource } from './findNamedResource';

interface LottieManagerProps extends Omit<LottieViewProps, 'source'> {
  source?: keyof typeof ANIMATION_SOURCES;
  /** Size of the empty box for an unknown name. */
  size?: number;
}

export function LottieManager({ source, size = 200, style, ...playerProps }: LottieManagerProps) {
  const animation = findNamedResource(ANIMATION_SOURCES, source);
  return animation === undefined ? (
    <View style={[{ width: size, height: size }, style]} />
  ) : (
    <AnimationPlayer
      speed={1}
      resizeMode="contain"
      {...playerProps}
      source={animation}
      style={style}
    />
  );
}
