import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { useEffect } from 'react';
import { prefersReducedMotion } from './prefersReducedMotion';

export interface AnimationPlayerProps extends Omit<LottieViewProps, 'source'> {
  /** A Lottie source. In the browser, a function that loads the animation. */
  source: unknown;
}

/** Plays a Lottie animation. If the user prefers reduced motion, shows only the last frame. */
export function AnimationPlayer({ source, ...props }: AnimationPlayerProps) {
  const isStill = prefersReducedMotion();
  const { loop, onAnimationFinish } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: called once, on mount
  useEffect(() => {
    if (isStill && loop === false) onAnimationFinish?.(false);
  }, []);
  return (
    <LottieView
      {...props}
      {...(isStill && { autoPlay: false, progress: 1 })}
      source={source as LottieViewProps['source']}
    />
  );
}
