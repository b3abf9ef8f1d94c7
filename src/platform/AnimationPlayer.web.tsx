import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type * as Android from './AnimationPlayer';

/** Its module is loaded with the first animation, because most people never see one. */
export const AnimationPlayer: typeof Android.AnimationPlayer = (props) => {
  const { source, style, autoPlay = false, loop = false, speed = 1, resizeMode } = props;
  const box = useRef<HTMLDivElement>(null);
  const onFinish = useRef(props.onAnimationFinish);
  onFinish.current = props.onAnimationFinish;

  useEffect(() => {
    let stop = () => {};
    let isGone = false;
    import('lottie-web/build/player/lottie_light').then(({ default: lottie }) => {
      if (isGone) return;
      const animation = lottie.loadAnimation({
        container: box.current!,
        path: String(source),
        autoplay: autoPlay,
        loop,
        rendererSettings: {
          preserveAspectRatio: resizeMode === 'cover' ? 'xMidYMid slice' : 'xMidYMid meet',
        },
      });
      animation.setSpeed(speed);
      animation.addEventListener('complete', () => onFinish.current?.(false));
      stop = () => animation.destroy();
    });
    return () => {
      isGone = true;
      stop();
    };
  }, [source, autoPlay, loop, speed, resizeMode]);

  return (
    <View style={style}>
      <div ref={box} style={{ position: 'absolute', inset: 0, overflow: 'hidden' }} />
    </View>
  );
};
