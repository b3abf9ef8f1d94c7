import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { useEffect } from 'react';
import { prefersReducedMotion } from './prefersReducedMotion';

export interface AnimationPlayerProps extends Omit<LottieViewProps, 'source'> {
  /** What the table of animations holds on this platform. */
  source: unknown;
}

/** Plays a Lottie document. Users who want stillness see its last picture, and it has ended as soon as it is there. */
export function AnimationPlayer({ source, ...props }: AnimationPlayerProps) {
  const isStill = prefersReducedMotion();
  const { loop, onAnimationFinish } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it ends once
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
