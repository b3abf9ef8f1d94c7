import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type * as Android from './AnimationPlayer';
import { prefersReducedMotion } from './prefersReducedMotion';

/** Loads the player and the animation on mount, to keep the first bundle small. */
export const AnimationPlayer: typeof Android.AnimationPlayer = (props) => {
  const { source, style, autoPlay = false, loop = false, speed = 1, resizeMode } = props;
  const box = useRef<HTMLDivElement>(null);
  const onFinish = useRef(props.onAnimationFinish);
  onFinish.current = props.onAnimationFinish;

  useEffect(() => {
    let stop = () => {};
    let isUnmounted = false;
    const load = source as () => Promise<{ default: object }>;
    const play = async () => {
      const [player, file] = await Promise.all([
        import('lottie-web/build/player/lottie_light'),
        load(),
      ]);
      if (isUnmounted) return;
      const isStill = prefersReducedMotion();
      const animation = player.default.loadAnimation({
        container: box.current!,
        // A copy, because the player modifies the animation data.
        animationData: structuredClone(file.default),
        autoplay: autoPlay && !isStill,
        loop,
        rendererSettings: {
          preserveAspectRatio: resizeMode === 'cover' ? 'xMidYMid slice' : 'xMidYMid meet',
        },
      });
      if (isStill) animation.goToAndStop(animation.totalFrames - 1, true);
      animation.setSpeed(speed);
      animation.addEventListener('complete', () => onFinish.current?.(false));
      stop = () => animation.destroy();
      if (isStill && !loop) onFinish.current?.(false);
    };
    play().catch(() => {});
    return () => {
      isUnmounted = true;
      stop();
    };
  }, [source, autoPlay, loop, speed, resizeMode]);

  return (
    <View style={style}>
      <div ref={box} style={{ position: 'absolute', inset: 0, overflow: 'hidden' }} />
    </View>
  );
};
