import LottieView, { type LottieViewProps } from 'lottie-react-native';

/** Plays a Lottie document, given as `require` gives it or by its address. */
export const AnimationPlayer = (props: LottieViewProps) => <LottieView {...props} />;
