/*
 * Turns touches on a row of photos into page, pull, zoom and offset values that a view can
 * animate. A closure created on the first render keeps the logical state, and the animated values
 * follow it. A grant records the starting transform, moves compute a new transform from that
 * start, and the release decides between a tap, closing, turning the page and moving back. `index`
 * is React state, updated when a gesture starts or an animation ends.
 */
import { useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, PanResponder } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';

interface Options {
  count: number;
  start: number;
  width: number;
  height: number;
  onClose: () => void;
}

const largestZoom = 4;
const zoomOfDoubleTap = 2.5;
const clamp = (value: number, limit: number) => Math.max(-limit, Math.min(limit, value));

/** `x` and `y` are the center between the fingers, relative to the center of the screen. */
function touchesOf({ nativeEvent }: GestureResponderEvent, { width, height }: Options) {
  const { touches, pageX, pageY } = nativeEvent;
  // With one finger, `second` equals `first`, so the center is that finger and the distance is 0.
  // If `touches` is empty, the event's own position is used.
  const [first = { pageX, pageY }, second = first] = touches;
  return {
    fingers: Math.max(1, touches.length),
    x: (first.pageX + second.pageX) / 2 - width / 2,
    y: (first.pageY + second.pageY) / 2 - height / 2,
    distance: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY),
  };
}

interface PhotoTransform {
  /** Index of the visible page. While two pages are visible, a fraction such as 1.5. */
  page: number;
  pull: number;
  zoom: number;
  x: number;
  y: number;
}

const initialTransform = (page: number): PhotoTransform => ({ page, pull: 0, zoom: 1, x: 0, y: 0 });

/**
 * Handles swipes, pinches and double taps in the photo viewer. A `ScrollView` would take over the first finger of a
 * pinch.
 */
export function usePhotoGestures(options: Options) {
  // The handlers below are created once, so they read the current size, count and onClose through
  // this ref instead of using the options of the first render.
  const latestOptions = useRef(options);
  latestOptions.current = options;
  const [index, setIndex] = useState(options.start);

  const [{ values, responder, turn }] = useState(() => {
    let current = options.start;
    let transform = initialTransform(current);
    let gestureStart = { ...transform, touch: { fingers: 0, x: 0, y: 0, distance: 0 } };
    let direction: 'across' | 'down' | undefined;
    let lastTap = 0;

    const names = Object.keys(transform) as (keyof PhotoTransform)[];
    const values = Object.fromEntries(
      names.map((name) => [name, new Animated.Value(transform[name])]),
    ) as Record<keyof PhotoTransform, Animated.Value>;

    const setTransform = (target: PhotoTransform) => {
      transform = target;
      for (const name of names) values[name].setValue(target[name]);
    };
    const animateTo = (target: PhotoTransform, onEnd?: () => void) => {
      // The logical state jumps to the target at once, so a gesture that starts during the
      // animation continues from the target.
      transform = target;
      const duration = prefersReducedMotion() ? 0 : 200;
      const moves = names.map((name) =>
        Animated.timing(values[name], { toValue: target[name], duration, useNativeDriver }),
      );
      Animated.parallel(moves).start(({ finished }) => {
        setIndex(current);
        // An interrupted animation reports `finished` as false, so onClose doesn't run if a drag
        // stops the closing animation.
        if (finished) onEnd?.();
      });
    };

    /** Keeps the point under the fingers in place while zooming. */
    const zoomAround = (zoom: number, from: PhotoTransform, anchor: Point, to: Point) => {
      const { width, height } = latestOptions.current;
      // Zooming from 1 to 2 around x = 50 gives 50 - 50 * 2 = -50. The limit is half of the width
      // gained by zooming, here 200 for a width of 400.
      const growth = zoom / from.zoom;
      return {
        ...initialTransform(current),
        zoom,
        x: clamp(to.x - (anchor.x - from.x) * growth, ((zoom - 1) * width) / 2),
        y: clamp(to.y - (anchor.y - from.y) * growth, ((zoom - 1) * height) / 2),
      };
    };

    const move = (event: GestureResponderEvent) => {
      const touch = touchesOf(event, latestOptions.current);
      // When a finger is added or lifted, the gesture restarts from the present transform.
      // Otherwise the jump of the center would move the photo.
      if (touch.fingers !== gestureStart.touch.fingers) {
        gestureStart = { ...transform, touch };
        return;
      }
      if (touch.fingers > 1) {
        // Two fingers at the same point have distance 0, and the fallback to 1 avoids dividing by
        // it.
        const zoom = gestureStart.zoom * (touch.distance / (gestureStart.touch.distance || 1));
        setTransform(
          zoomAround(
            Math.min(largestZoom, Math.max(1, zoom)),
            gestureStart,
            gestureStart.touch,
            touch,
          ),
        );
        return;
      }
      const { width, height } = latestOptions.current;
      const [dx, dy] = [touch.x - gestureStart.touch.x, touch.y - gestureStart.touch.y];
      // The first movement beyond 6 fixes the direction until the next grant, so a page swipe
      // can't turn into a pull.
      if (Math.hypot(dx, dy) > 6) direction ??= Math.abs(dx) > Math.abs(dy) ? 'across' : 'down';
      const { zoom } = gestureStart;
      // Only the part of a drag beyond this limit moves the page. At zoom 1 the limit is 0, so
      // dragging across by -100 at width 400 adds 0.25 to the page.
      const x = clamp(gestureStart.x + dx, ((zoom - 1) * width) / 2);
      setTransform({
        page:
          direction === 'across' ? gestureStart.page - (gestureStart.x + dx - x) / width : current,
        pull: zoom === 1 && direction === 'down' ? Math.max(0, dy) : 0,
        zoom,
        x,
        y: clamp(gestureStart.y + dy, ((zoom - 1) * height) / 2),
      });
    };

    const tap = (event: GestureResponderEvent) => {
      const time = Date.now();
      const isSecond = time - lastTap < 300;
      // Resetting to 0 after a double tap makes a third quick tap count as a first one.
      lastTap = isSecond ? 0 : time;
      if (!isSecond) return;
      const point = touchesOf(event, latestOptions.current);
      animateTo(
        transform.zoom > 1
          ? initialTransform(current)
          : zoomAround(zoomOfDoubleTap, transform, point, point),
      );
    };

    const turn = (step: number) => {
      const next = current + step;
      if (next < 0 || next >= latestOptions.current.count) return;
      current = next;
      animateTo(initialTransform(next));
    };

    const snapBack = () => animateTo({ ...transform, page: current, pull: 0 });
    const release = (event: GestureResponderEvent, speed: { vx: number; vy: number }) => {
      // No direction and an unchanged zoom mean that the finger hardly moved, so the touch counts
      // as a tap.
      if (!direction && transform.zoom === gestureStart.zoom) return tap(event);
      const { height, count, onClose } = latestOptions.current;
      if (transform.pull > 100 || (transform.pull > 0 && speed.vy > 0.5)) {
        return animateTo({ ...transform, pull: height }, onClose);
      }
      const pageOffset = transform.page - current;
      // A fling counts only if it goes the way the page has moved. Swiping left gives a negative
      // speed and a positive offset, so their product is negative.
      const isFlung = Math.abs(speed.vx) > 0.3 && speed.vx * pageOffset < 0;
      const next = current + (isFlung || Math.abs(pageOffset) > 0.4 ? Math.sign(pageOffset) : 0);
      if (next === current || next < 0 || next >= count) return snapBack();
      turn(next - current);
    };

    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant: (event) => {
        direction = undefined;
        setIndex(current);
        gestureStart = { ...transform, touch: touchesOf(event, latestOptions.current) };
      },
      onPanResponderMove: move,
      onPanResponderRelease: release,
      onPanResponderTerminate: snapBack,
    });
    return { values, responder, turn };
  });
  return { index, values, turn, panHandlers: responder.panHandlers };
}

interface Point {
  x: number;
  y: number;
}
