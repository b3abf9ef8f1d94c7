/*
 * Draws a short message that fades in, stays for the given time and fades out again. On mount the
 * component hands a `show` function to `UserStore`, so code elsewhere can trigger it without
 * props. Each call stores a new toast in state, which makes the second effect announce the text
 * and run the animation.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { announce } from '../platform/announce';
import { useNativeDriver } from '../platform/nativeDriver';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/TextAtom';

const fadeMs = 200;

/** Shows for a moment what `showToast` is told, near the bottom of the screen. A newer text takes the place at once. */
export function TextToast() {
  const [toast, setToast] = useState<{ text: string; durationMs: number }>();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Builds a new object even for the same text, so showing a text twice runs the effect again.
    const show = (text: string, durationMs: number) => setToast({ text, durationMs });
    UserStore.setMainStackToastRef({ current: { show } });
  }, []);
  useEffect(() => {
    if (!toast) return;
    announce(toast.text);
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: fadeMs, useNativeDriver });
    // The given time doesn't include the fades: 1000 ms gives 200 + 1000 + 200 = 1400 ms in all.
    const showing = Animated.sequence([fade(1), Animated.delay(toast.durationMs), fade(0)]);
    // Stopping an animation also calls this, with `finished` false, so a replaced toast doesn't
    // clear the newer one.
    showing.start(({ finished }) => finished && setToast(undefined));
    return () => showing.stop();
  }, [toast, opacity]);

  return (
    toast && (
      <Animated.View style={[styles.toast, { opacity }]}>
        <TextAtom
          color={ColorPalette.white}
          lineHeight={20}
          style={styles.text}
          text={toast.text}
        />
      </Animated.View>
    )
  );
}

const styles = StyleSheet.create({
  toast: {
    pointerEvents: 'none',
    position: 'absolute',
    bottom: 76,
    left: 16,
    right: 16,
    padding: 16,
    borderRadius: 12,
    backgroundColor: 'rgba(25, 28, 40, 0.9)',
  },
  text: { textAlign: 'center' },
});
