/*
 * Shows a banner at a time that the backend plans. Each return to the app asks for the next toast
 * and sets a timer, which puts the toast into the state of `InAppToast`. That state mounts a
 * `Banner`, which slides in, and a timeout, an upward swipe or a tap ends it through `onHidden`.
 * Leaving the app cancels a planned toast but not one that is already visible.
 */
import { useEffect, useState } from 'react';
import { Animated, PanResponder, StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import type { InAppToast as ToastInfo } from '../net/endpoints/notifications';
import { announce } from '../platform/announce';
import { onAppStateChange } from '../platform/appState';
import { useNativeDriver } from '../platform/nativeDriver';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../ui/pictures/resize';
import { GrayText } from '../ui/text/GrayText';

const restingTop = 40;
const height = 80;
const slideMs = 700;
const visibleMs = 5000;

const log = (action: string) => BackendApis.recordEventLog('tenMinDealToast', action);

/** Calls `onDue` at the time that the backend has planned for the next toast. */
function usePlannedToast(onDue: (toast: ToastInfo) => void) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: `onDue` only calls a state setter, which is stable
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let returnCount = 0;
    const stopListening = onAppStateChange(async (state) => {
      clearTimeout(timer);
      // Numbers every state change, not only returns. If the app becomes active (1) and goes to
      // the background (2) during the request, the response finds 1 instead of 2 and is dropped.
      const returnNumber = ++returnCount;
      if (state !== 'active') return;
      const response = await BackendApis.getInAppToastInfo(UserStore.currentScreenName);
      if (
        returnNumber !== returnCount ||
        response?.status !== 200 ||
        !((response.data?.timediff ?? 0) > 0)
      )
        return;
      // Converts seconds to milliseconds, so 3 becomes 3000. The last argument is what the timer
      // passes to `onDue`.
      timer = setTimeout(onDue, response.data!.timediff * 1000, response.data);
    });
    return () => {
      // Makes a request that is still running outdated, so its response can't set a timer after
      // the unmount.
      returnCount++;
      clearTimeout(timer);
      stopListening();
    };
  }, []);
}

export function InAppToast() {
  const [shown, setShown] = useState<{ toast: ToastInfo; shownAt: number }>();
  usePlannedToast((toast) => setShown({ toast, shownAt: Date.now() }));
  // Hides only this toast, because another one may have replaced it.
  const hide = () => setShown((current) => (current === shown ? undefined : current));
  // The key changes with each toast, so a replacement mounts a new `Banner` with its own position,
  // animation and hide timer.
  return shown && <Banner key={shown.shownAt} onHidden={hide} toast={shown.toast} />;
}

function Banner({ toast, onHidden }: { toast: ToastInfo; onHidden: () => void }) {
  const { pushBannerImage, description = '', fontSize = 13, screen, params } = toast;
  const navigation = useAppNavigation();
  const width = useZumivoWindowDimensions().width - 15;
  // Starts above the top edge, because -100 exceeds the height of 80. The value moves the banner
  // by `translateY`, since the native driver can't animate the layout property `top`.
  const [top] = useState(() => new Animated.Value(-100));

  const slideTo = (toValue: number, duration = slideMs) =>
    Animated.timing(top, {
      toValue,
      duration: prefersReducedMotion() ? 0 : duration,
      useNativeDriver,
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the animation runs once
  useEffect(() => {
    log('toastOn');
    announce(description);
    slideTo(restingTop).start();
    // Counts from the mount, so the 5000 ms include the 700 ms of the slide-in. The toast is
    // removed at about 5700 ms, once the slide-out has ended.
    const hideTimer = setTimeout(() => slideTo(-200).start(onHidden), visibleMs);
    return () => clearTimeout(hideTimer);
  }, []);

  // Keeps the `onHidden` of the first render. It still refers to the right toast, because a
  // `Banner` never changes to another one.
  const [panResponder] = useState(() =>
    PanResponder.create({
      // Leaves small movements to the `Touchable`: with a `dy` of 4 the touch can still be a tap,
      // while 6 starts a drag.
      onMoveShouldSetPanResponder: (_event, { dy }) => Math.abs(dy) > 5,
      onPanResponderMove: (_event, { dy }) => top.setValue(dy),
      onPanResponderRelease: (_event, { dy }) => {
        // A release at -80 hides the toast, and one at -50 or at 80 springs back. The hide timer
        // keeps running during a drag.
        if (dy < -50) slideTo(-100, 300).start(onHidden);
        else
          Animated.spring(top, {
            toValue: restingTop,
            tension: 80,
            friction: 3,
            useNativeDriver,
          }).start();
      },
    }),
  );

  const open = () => {
    // Runs before the check, so a tap also closes a toast that has no screen to open.
    onHidden();
    if (!screen) return;
    log('toastClicked');
    navigation.navigate(screen, params);
  };
  // In a window 390 wide the banner measures 375 by 80, and the picture is requested at twice that
  // size, 750 by 160.
  return (
    <Animated.View
      {...panResponder.panHandlers}
      style={[styles.banner, { width, transform: [{ translateY: top }] }]}
    >
      <Touchable
        accessibilityLabel={description}
        activeOpacity={0.9}
        onPress={open}
        style={styles.fill}
      >
        <RemotePicture
          style={styles.fill}
          uri={resize(pushBannerImage, Math.round(width * 2), height * 2)}
        />
        <GrayText dark fontSize={fontSize} style={styles.text} text={description} />
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    height,
    borderRadius: 12,
    overflow: 'hidden',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  fill: { width: '100%', height: '100%' },
  text: { position: 'absolute', right: 12, bottom: 8 },
});
