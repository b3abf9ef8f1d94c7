import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { prefersReducedMotion } from './prefersReducedMotion';

/** The values of one cycle, from its start to its end in equal steps. */
export interface LoopFrames {
  opacity?: number[];
  scale?: number[];
  /** Offset to the right, in widths of the view. */
  shift?: number[];
}

interface Props {
  /** Duration of one cycle in milliseconds. `delay` is the wait before the first cycle. */
  duration: number;
  delay?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const stepsOf = (frames: number[]) => frames.map((_, step) => step / (frames.length - 1));

/**
 * Creates a component that loops an animation on the native thread. If React animated it, each frame would interrupt
 * renders that have waited for data, and a screen that takes longer than a frame to render would never appear. With
 * reduced motion, the component shows its first frame. While its screen isn't focused, it is paused.
 */
export const createLoopingView = ({ opacity, scale, shift }: LoopFrames) =>
  function LoopedView({ duration, delay = 0, style, children }: Props) {
    const [progress] = useState(() => new Animated.Value(0));
    const [width, setWidth] = useState(0);
    const navigation = useContext(NavigationContext);
    useEffect(() => {
      if (prefersReducedMotion()) return;
      const cycle = Animated.timing(progress, {
        toValue: 1,
        duration,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: true,
        // The loop never ends, so code that waits for the end of all interactions must not wait for it.
        isInteraction: false,
      });
      const loop = Animated.sequence([Animated.delay(delay), Animated.loop(cycle)]);
      const startLoop = () => {
        // Starts at the beginning. Otherwise each cycle would begin where the loop was stopped.
        loop.reset();
        loop.start();
      };
      if (navigation?.isFocused() !== false) startLoop();
      const unsubscribers = [
        navigation?.addListener('focus', startLoop),
        navigation?.addListener('blur', () => loop.stop()),
      ];
      return () => {
        loop.stop();
        for (const unsubscribe of unsubscribers) unsubscribe?.();
      };
    }, [duration, delay, progress, navigation]);

    const interpolate = (frames: number[]) =>
      progress.interpolate({ inputRange: stepsOf(frames), outputRange: frames });
    return (
      <Animated.View
        onLayout={shift && (({ nativeEvent }) => setWidth(nativeEvent.layout.width))}
        style={[
          style,
          {
            opacity: opacity && interpolate(opacity),
            transform: [
              ...(scale ? [{ scale: interpolate(scale) }] : []),
              ...(shift
                ? [{ translateX: interpolate(shift.map((widths) => widths * width)) }]
                : []),
            ],
          },
        ]}
      >
        {children}
      </Animated.View>
    );
  };
