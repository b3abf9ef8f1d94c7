import LottieView, { type LottieViewProps } from 'lottie-react-native';

export interface AnimationPlayerProps extends Omit<LottieViewProps, 'source'> {
  /** What the table of animations holds on this platform. */
  source: unknown;
}

/** Plays a Lottie document. */
export const AnimationPlayer = ({ source, ...props }: AnimationPlayerProps) => (
  <LottieView {...props} source={source as LottieViewProps['source']} />
);
