/*
 * Turns scroll events into countdown ticks: an event starts a timer, and when it fires,
 * `countDown` lowers the seconds in `MissionStore`. Events that arrive while the timer runs are
 * dropped, so the pace doesn't depend on how fast the list reports scrolling. A second timer
 * switches `isScrolling` off after a pause. Timers and flags live in refs, which lets `listProps`
 * stay the same object between renders.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { MissionStore } from '../stores/MissionStore';

const tickMs = 950;
const scrollIdleMs = 2000;

interface Options {
  /** Called once, when the time is up. */
  onComplete?: () => void;
  /** If set, each visit to a product page shortens the countdown. */
  onBonus?: () => void;
}

/** Counts down the seconds in `MissionStore` while the user scrolls. Pass `listProps` to the list. */
export function useScrollCountdown(options: Options) {
  // Holds the options of the latest render, so the stable callbacks never call an outdated
  // `onComplete` or `onBonus`.
  const latestOptions = useRef(options);
  latestOptions.current = options;
  const tickTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const idleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isCompleted = useRef(false);
  const hasVisitedProduct = useRef(false);
  const [isScrolling, setIsScrolling] = useState(false);
  useEffect(
    () => () => {
      clearTimeout(tickTimer.current);
      clearTimeout(idleTimer.current);
    },
    [],
  );

  const countDown = useCallback(() => {
    const { onComplete, onBonus } = latestOptions.current;
    const left = MissionStore.browsingMissionLeftSeconds;
    const step = hasVisitedProduct.current ? 2 : 1;
    if (hasVisitedProduct.current) onBonus?.();
    // The visit is used up by one tick. Several visits before the same tick still take only two
    // seconds and call `onBonus` once.
    hasVisitedProduct.current = false;
    if (Number.isNaN(left)) return;
    MissionStore.setBrowsingMissionLeftSeconds(left > step ? left - step : 0);
    // With a step of 2, both 2 and 1 seconds left end at 0 and complete. Without `onComplete` the
    // flag stays unset, so a callback passed later can still run.
    if (left > step || isCompleted.current || !onComplete) return;
    isCompleted.current = true;
    onComplete();
  }, []);

  const listProps = useMemo(
    () => ({
      scrollEventThrottle: 50,
      onScroll: () => {
        // The timer ref doubles as the throttle. The idle timer is therefore renewed only by an
        // event that starts a tick, not by each event.
        if (tickTimer.current) return;
        clearTimeout(idleTimer.current);
        idleTimer.current = setTimeout(() => setIsScrolling(false), scrollIdleMs);
        setIsScrolling(true);
        tickTimer.current = setTimeout(() => {
          // Must be cleared once the timer has fired, or `onScroll` would return early for good
          // and the countdown would stop after one tick.
          tickTimer.current = undefined;
          countDown();
        }, tickMs);
      },
      onPressProductItem: () => {
        hasVisitedProduct.current = latestOptions.current.onBonus !== undefined;
      },
    }),
    [countDown],
  );
  return { isScrolling, listProps };
}
