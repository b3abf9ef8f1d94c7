import { StyleSheet, View, type ViewStyle } from 'react-native';
import type * as Android from './createLoopingView';
import { prefersReducedMotion } from './prefersReducedMotion';

function keyframesOf({ opacity = [], scale = [], shift = [] }: Android.LoopFrames) {
  const keyframes: Record<string, { opacity?: number; transform?: string }> = {};
  const add = (frames: number[], style: (value: number) => object) => {
    for (const [step, value] of frames.entries()) {
      // biome-ignore lint/plugin: a CSS keyframe, not a text for users
      const at = `${(step / (frames.length - 1)) * 100}%`;
      keyframes[at] = { ...keyframes[at], ...style(value) };
    }
  };
  add(opacity, (value) => ({ opacity: value }));
  add(scale, (value) => ({ transform: `scale(${value})` }));
  add(shift, (widths) => ({ transform: `translateX(${widths * 100}%)` }));
  return keyframes;
}

export const createLoopingView: typeof Android.createLoopingView = (frames) => {
  const styles = StyleSheet.create({
    loop: {
      animationKeyframes: keyframesOf(frames),
      animationTimingFunction: 'ease-in-out',
      animationIterationCount: 'infinite',
    } as ViewStyle,
    still: { animationPlayState: 'paused' } as ViewStyle,
  });
  return ({ duration, delay = 0, style, children }) => {
    const isStill = prefersReducedMotion();
    const timing = {
      animationDuration: `${duration}ms`,
      // A paused animation with a delay would never show its first frame.
      animationDelay: `${isStill ? 0 : delay}ms`,
    } as ViewStyle;
    return <View style={[styles.loop, style, timing, isStill && styles.still]}>{children}</View>;
  };
};
