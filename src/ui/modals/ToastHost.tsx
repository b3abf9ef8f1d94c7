/*
 * Shows the first toast of `ToastStore`: it fades in, waits, fades out and is then removed from
 * the store, which brings up the next one. Each mounted host registers itself, and only the last
 * one renders. A toast therefore appears in the modal that opened last, and moves to the previous
 * host when that modal unmounts.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { announce } from '../../platform/announce';
import { useNativeDriver } from '../../platform/nativeDriver';
import { type Toast, ToastStore } from '../../stores/ToastStore';
import { ColorPalette } from '../ColorPalette';
import { useKeyboardHeight } from '../hooks/useKeyboardHeight';
import { TextAtom } from '../text/TextAtom';

/**
 * Comes on top of the duration twice: a toast of 1000 ms takes 1400 ms.
 */
const fadeMs = 200;

/** Prevents a screen reader from reading the same toast twice. */
const announcedToasts = new WeakSet<Toast>();

/** Shows the toasts of `showToast`. A modal needs its own host, because a `Modal` covers everything outside. */
export const ToastHost = observer(function ToastHost() {
  // An empty object that serves only as the identity of this host. It is compared by reference.
  const [host] = useState(() => ({}));
  useEffect(() => {
    ToastStore.setHosts([...ToastStore.hosts, host]);
    return () => ToastStore.setHosts(ToastStore.hosts.filter((other) => other !== host));
  }, [host]);
  const { toasts, hosts } = ToastStore;
  // Tracks the keyboard all the time, because it may already be open when a toast appears.
  const keyboardHeight = useKeyboardHeight();
  return toasts[0] && hosts.at(-1) === host ? (
    <ShownToast keyboardHeight={keyboardHeight} toast={toasts[0]} />
  ) : null;
});

function ShownToast({ toast, keyboardHeight }: { toast: Toast; keyboardHeight: number }) {
  const { content, durationMs } = toast;
  const { bottom } = useSafeAreaInsets();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (typeof content === 'string' && !announcedToasts.has(toast)) announce(content);
    announcedToasts.add(toast);
    // The component stays mounted when the next toast follows, so the opacity has to start from 0
    // again.
    opacity.setValue(0);
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: fadeMs, useNativeDriver });
    const animation = Animated.sequence([fade(1), Animated.delay(durationMs), fade(0)]);
    // `finished` is false if the cleanup stops the animation. The toast then stays in the store,
    // and another host can show it from the start.
    animation.start(
      ({ finished }) =>
        finished && ToastStore.setToasts(ToastStore.toasts.filter((other) => other !== toast)),
    );
    return () => animation.stop();
  }, [toast, content, durationMs, opacity]);

  // Content other than a string gets a layer that fills the host's area, and has to position
  // itself there. It isn't announced.
  if (typeof content !== 'string') {
    return <Animated.View style={[styles.free, { opacity }]}>{content}</Animated.View>;
  }
  // The toast stays at least 76 above the bottom inset, or 16 above the keyboard. With an inset of
  // 48, that is 124 without a keyboard and 48 + 296 = 344 with one of 280.
  return (
    <Animated.View
      style={[styles.toast, { bottom: bottom + Math.max(76, keyboardHeight + 16), opacity }]}
    >
      <TextAtom color={ColorPalette.white} lineHeight={20} style={styles.text} text={content} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  free: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  toast: {
    pointerEvents: 'none',
    position: 'absolute',
    left: 16,
    right: 16,
    padding: 16,
    borderRadius: 12,
    backgroundColor: 'rgba(25, 28, 40, 0.9)',
  },
  text: { textAlign: 'center' },
});
