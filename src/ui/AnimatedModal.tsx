import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';
import { ColorPalette } from './ColorPalette';
import { KeyboardAvoider } from './KeyboardAvoider';
import { ScreenModal } from './ScreenModal';
import { ToastHost } from './ToastHost';

/** Closes the layer. The next step starts once it has left the screen, so it can open a layer of its own. */
export type CloseAnimatedModal = (next?: () => void) => void;

export interface AnimatedModalProps {
  visible: boolean;
  /** What a screen reader calls the layer. */
  name: string;
  /**
   * The user has closed the layer and it has left the screen: set `visible` to false. Without it neither a tap outside
   * nor the back key closes. Not called when the owner itself sets `visible` to false.
   */
  onClose?: () => void;
  /** Stands for closing where the back key leads further, such as out of the screen. */
  onBackKey?: () => void;
  closeOnTapOutside?: boolean;
  /** The next step after a tap outside; the back key has none. */
  onTapOutside?: () => void;
  /** How dark the screen behind becomes, from 0 to 1. */
  backdropOpacity?: number;
  /** It concerns more than its own screen, and lies over whatever covers that. */
  isAboveAllScreens?: boolean;
}

export interface AnimatedModalControls {
  /** From 0, out of sight, to 1, in place. */
  progress: Animated.Value;
  animateIn: () => void;
  close: CloseAnimatedModal;
  isClosing: () => boolean;
}

interface Props extends AnimatedModalProps {
  style: StyleProp<ViewStyle>;
  children: (layer: AnimatedModalControls) => ReactNode;
}

/** What sheets and centre cards have in common: they come in over a dimmed screen and hold focus and back key. */
export function AnimatedModal({
  visible,
  name,
  onClose,
  onBackKey,
  closeOnTapOutside = true,
  onTapOutside,
  backdropOpacity = 0.5,
  isAboveAllScreens,
  style,
  children,
}: Props) {
  // It outlives `visible` by the time it takes to leave.
  const [isMounted, setIsMounted] = useState(visible);
  const progress = useRef(new Animated.Value(0)).current;
  const stage = useRef<'unseen' | 'coming' | 'inPlace' | 'leaving'>('unseen');
  const isClosing = () => stage.current === 'leaving';
  const afterClose = useRef<(() => void) | undefined>(undefined);
  // An owner that closes the layer has often dropped what it showed: the layer leaves as it was.
  const latestChildren = useRef(children);
  if (visible) latestChildren.current = children;

  const animateTo = (toValue: number, onEnd: Animated.EndCallback) =>
    Animated.timing(progress, {
      toValue,
      duration: prefersReducedMotion() ? 0 : 300,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    }).start(onEnd);

  const animateIn = () => {
    stage.current = 'coming';
    animateTo(1, ({ finished }) => {
      if (finished) stage.current = 'inPlace';
    });
  };
  const animateOut = (onEnd?: () => void) => {
    if (isClosing()) return;
    const isNotShownYet = stage.current === 'unseen';
    stage.current = 'leaving';
    afterClose.current = onEnd;
    // `animateIn` takes it back. Whatever else ends the movement, such as another screen, ends the way out as well.
    const unmount = () => isClosing() && setIsMounted(false);
    if (isNotShownYet) unmount();
    else animateTo(0, unmount);
  };
  const close: CloseAnimatedModal = (next) =>
    animateOut(() => {
      onClose?.();
      next?.();
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of the owner's wish moves the layer
  useEffect(() => {
    if (!visible && isMounted) animateOut();
    // Even one that still stands may just have ended its way out.
    if (visible) setIsMounted(true);
    if (visible && isClosing()) animateIn();
  }, [visible]);

  useEffect(() => {
    if (isMounted) return;
    stage.current = 'unseen';
    progress.setValue(0);
    const onEnd = afterClose.current;
    afterClose.current = undefined;
    onEnd?.();
  }, [isMounted, progress]);

  if (!isMounted) return null;
  // The second half of a double tap on the button that opens the layer lands outside of it.
  const handleTapOutside = () => {
    if (closeOnTapOutside && stage.current === 'inPlace' && onClose) close(onTapOutside);
  };
  return (
    <ScreenModal
      aria-label={name}
      isAboveAllScreens={isAboveAllScreens}
      onRequestClose={onBackKey ?? (onClose && (() => close()))}
      // Its owner may have closed it before it was shown.
      onShow={() => !isClosing() && animateIn()}
      transparent
    >
      <Animated.View
        onResponderRelease={handleTapOutside}
        onStartShouldSetResponder={() => true}
        style={[
          styles.dim,
          {
            opacity: progress.interpolate({
              inputRange: [0, 1],
              outputRange: [0, backdropOpacity],
            }),
          },
        ]}
      />
      <KeyboardAvoider pointerEvents="box-none" style={[styles.frame, style]}>
        {latestChildren.current({ progress, animateIn, close, isClosing })}
      </KeyboardAvoider>
      <ToastHost />
    </ScreenModal>
  );
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalette.black },
  frame: { flex: 1 },
});
