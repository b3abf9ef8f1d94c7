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

/** Where the fingers are, from the middle of the screen, and how far apart. */
function touchesOf({ nativeEvent }: GestureResponderEvent, { width, height }: Options) {
  const { touches, pageX, pageY } = nativeEvent;
  const [first = { pageX, pageY }, second = first] = touches;
  return {
    fingers: Math.max(1, touches.length),
    x: (first.pageX + second.pageX) / 2 - width / 2,
    y: (first.pageY + second.pageY) / 2 - height / 2,
    distance: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY),
  };
}

/** How the picture in front lies. */
interface PhotoTransform {
  /** Which page is in the middle; between two pages a fraction. */
  page: number;
  pull: number;
  zoom: number;
  x: number;
  y: number;
}

const initialTransform = (page: number): PhotoTransform => ({ page, pull: 0, zoom: 1, x: 0, y: 0 });

/**
 * One finger turns the pages, pulls the picture down to close, or moves an enlarged picture, which turns the page when
 * its edge is reached. Two fingers enlarge it, and so does a double tap. The pages are moved from here as well: a
 * scroller would take the first finger of a pinch for itself.
 */
export function usePhotoGestures(options: Options) {
  const latest = useRef(options);
  latest.current = options;
  const [index, setIndex] = useState(options.start);

  const [{ values, responder, turn }] = useState(() => {
    let current = options.start;
    let now = initialTransform(current);
    let before = { ...now, grip: { fingers: 0, x: 0, y: 0, distance: 0 } };
    let direction: 'across' | 'down' | undefined;
    let lastTap = 0;

    const names = Object.keys(now) as (keyof PhotoTransform)[];
    const values = Object.fromEntries(
      names.map((name) => [name, new Animated.Value(now[name])]),
    ) as Record<keyof PhotoTransform, Animated.Value>;

    const put = (place: PhotoTransform) => {
      now = place;
      for (const name of names) values[name].setValue(place[name]);
    };
    const glide = (place: PhotoTransform, then?: () => void) => {
      now = place;
      const duration = prefersReducedMotion() ? 0 : 200;
      const moves = names.map((name) =>
        Animated.timing(values[name], { toValue: place[name], duration, useNativeDriver }),
      );
      Animated.parallel(moves).start(({ finished }) => {
        setIndex(current);
        if (finished) then?.();
      });
    };

    /** What lies under the fingers stays under them. */
    const enlarged = (zoom: number, from: PhotoTransform, under: Point, to: Point) => {
      const { width, height } = latest.current;
      const growth = zoom / from.zoom;
      return {
        ...initialTransform(current),
        zoom,
        x: clamp(to.x - (under.x - from.x) * growth, ((zoom - 1) * width) / 2),
        y: clamp(to.y - (under.y - from.y) * growth, ((zoom - 1) * height) / 2),
      };
    };

    const move = (event: GestureResponderEvent) => {
      const grip = touchesOf(event, latest.current);
      if (grip.fingers !== before.grip.fingers) {
        before = { ...now, grip };
        return;
      }
      if (grip.fingers > 1) {
        const zoom = before.zoom * (grip.distance / (before.grip.distance || 1));
        put(enlarged(Math.min(largestZoom, Math.max(1, zoom)), before, before.grip, grip));
        return;
      }
      const { width, height } = latest.current;
      const [dx, dy] = [grip.x - before.grip.x, grip.y - before.grip.y];
      if (Math.hypot(dx, dy) > 6) direction ??= Math.abs(dx) > Math.abs(dy) ? 'across' : 'down';
      const { zoom } = before;
      const x = clamp(before.x + dx, ((zoom - 1) * width) / 2);
      put({
        page: direction === 'across' ? before.page - (before.x + dx - x) / width : current,
        pull: zoom === 1 && direction === 'down' ? Math.max(0, dy) : 0,
        zoom,
        x,
        y: clamp(before.y + dy, ((zoom - 1) * height) / 2),
      });
    };

    const tap = (event: GestureResponderEvent) => {
      const time = Date.now();
      const isSecond = time - lastTap < 300;
      lastTap = isSecond ? 0 : time;
      if (!isSecond) return;
      const point = touchesOf(event, latest.current);
      glide(
        now.zoom > 1 ? initialTransform(current) : enlarged(zoomOfDoubleTap, now, point, point),
      );
    };

    const turn = (step: number) => {
      const next = current + step;
      if (next < 0 || next >= latest.current.count) return;
      current = next;
      glide(initialTransform(next));
    };

    const stay = () => glide({ ...now, page: current, pull: 0 });
    const release = (event: GestureResponderEvent, speed: { vx: number; vy: number }) => {
      if (!direction && now.zoom === before.zoom) return tap(event);
      const { height, count, onClose } = latest.current;
      if (now.pull > 100 || (now.pull > 0 && speed.vy > 0.5)) {
        return glide({ ...now, pull: height }, onClose);
      }
      const turned = now.page - current;
      const isFlung = Math.abs(speed.vx) > 0.3 && speed.vx * turned < 0;
      const next = current + (isFlung || Math.abs(turned) > 0.4 ? Math.sign(turned) : 0);
      if (next === current || next < 0 || next >= count) return stay();
      turn(next - current);
    };

    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant: (event) => {
        direction = undefined;
        setIndex(current);
        before = { ...now, grip: touchesOf(event, latest.current) };
      },
      onPanResponderMove: move,
      onPanResponderRelease: release,
      onPanResponderTerminate: stay,
    });
    return { values, responder, turn };
  });
  return { index, values, turn, panHandlers: responder.panHandlers };
}

interface Point {
  x: number;
  y: number;
}
