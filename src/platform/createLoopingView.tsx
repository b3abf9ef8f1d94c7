import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { prefersReducedMotion } from './prefersReducedMotion';

/** Each list contains the values of one cycle, at equal intervals. */
export interface LoopFrames {
  opacity?: number[];
  scale?: number[];
  /** Offset to the right, as a multiple of the view's width. */
  shift?: number[];
}

interface Props {
  /** In milliseconds. */
  duration: number;
  delay?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const stepsOf = (frames: number[]) => frames.map((_, step) => step / (frames.length - 1));

/** Creates a view that loops an animation on the native thread. The animation stops while the screen isn't focused. */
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
      });
      const loop = Animated.sequence([Animated.delay(delay), Animated.loop(cycle)]);
      const startLoop = () => {
        // After a stop, `reset` makes the animation begin at its start again.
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
