import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { prefersReducedMotion } from './prefersReducedMotion';

/** What a view goes through from the start of a round to its end, in equal steps. */
export interface LoopFrames {
  opacity?: number[];
  scale?: number[];
  /** To the right, in widths of the view itself. */
  shift?: number[];
}

interface Props {
  /** Milliseconds of one round, and of the wait before the first. */
  duration: number;
  delay?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const stepsOf = (frames: number[]) => frames.map((_, step) => step / (frames.length - 1));

/**
 * Makes a view that moves without end, beside the event thread. Were it moved by React, each frame would interrupt the
 * drawing of whatever has waited for data, and a screen that takes longer than a frame would never appear. For users who
 * want stillness it stays as it is at the start of a round, and under another screen it rests.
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
        // It never ends, and whoever waits for the end of interactions must not wait for it.
        isInteraction: false,
      });
      const loop = Animated.sequence([Animated.delay(delay), Animated.loop(cycle)]);
      const startLoop = () => {
        // A round that was left half-way would be its beginning from then on.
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
