import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { ColorPalette } from '../ColorPalette';
import { KeyboardAvoider } from '../inputs/KeyboardAvoider';
import { ScreenModal } from './ScreenModal';
import { ToastHost } from './ToastHost';

/** `next` runs after the closing animation, so it can open another modal. */
export type CloseAnimatedModal = (next?: () => void) => void;

export interface AnimatedModalProps {
  visible: boolean;
  /** For screen readers. */
  name: string;
  /** Called when the user has closed the modal. Has to set `visible` to false. */
  onClose?: () => void;
  /** Called instead of closing the modal when the user presses the back key. */
  onBackKey?: () => void;
  closeOnTapOutside?: boolean;
  /** Called after a tap outside has closed the modal. */
  onTapOutside?: () => void;
  /** From 0 to 1. */
  backdropOpacity?: number;
  /** Shows the modal even if another screen is open above its own, or if an update or maintenance blocks the app. */
  isAboveAllScreens?: boolean;
  /** Keeps the modal open if a link closes the screen on which it opened. */
  outlivesScreen?: boolean;
}

export interface AnimatedModalControls {
  /** From 0 (hidden) to 1 (fully open). */
  progress: Animated.Value;
  animateIn: () => void;
  close: CloseAnimatedModal;
  isClosing: () => boolean;
}

interface Props extends AnimatedModalProps {
  style: StyleProp<ViewStyle>;
  children: (layer: AnimatedModalControls) => ReactNode;
}

/** The base of `Sheet` and `CenteredModal`. */
export function AnimatedModal({
  visible,
  name,
  onClose,
  onBackKey,
  closeOnTapOutside = true,
  onTapOutside,
  backdropOpacity = 0.5,
  isAboveAllScreens,
  outlivesScreen,
  style,
  children,
}: Props) {
  // Stays true until the closing animation has ended.
  const [isMounted, setIsMounted] = useState(visible);
  const progress = useRef(new Animated.Value(0)).current;
  const stage = useRef<'unseen' | 'coming' | 'inPlace' | 'leaving'>('unseen');
  const isClosing = () => stage.current === 'leaving';
  const afterClose = useRef<(() => void) | undefined>(undefined);
  // The closing animation shows the last content, even if the parent has already cleared the content.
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
    // `isClosing()` is false if `animateIn` has reopened the modal.
    const unmount = () => isClosing() && setIsMounted(false);
    if (isNotShownYet) unmount();
    else animateTo(0, unmount);
  };
  const close: CloseAnimatedModal = (next) =>
    animateOut(() => {
      onClose?.();
      next?.();
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: must run only when `visible` changes
  useEffect(() => {
    if (!visible && isMounted) animateOut();
    // Doesn't check `isMounted`, because this value is outdated if the closing animation has just ended.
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
  // Ignores taps outside until the modal is in place, because the user may double-tap the button that opens the modal.
  const handleTapOutside = () => {
    if (closeOnTapOutside && stage.current === 'inPlace' && onClose) close(onTapOutside);
  };
  return (
    <ScreenModal
      aria-label={name}
      isAboveAllScreens={isAboveAllScreens}
      onRequestClose={onBackKey ?? (onClose && (() => close()))}
      // Skips the opening animation if the modal is already closing.
      onShow={() => !isClosing() && animateIn()}
      outlivesScreen={outlivesScreen}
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
