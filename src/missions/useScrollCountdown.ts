import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { MissionStore } from '../stores/MissionStore';

const tickMs = 950;
const scrollIdleMs = 2000;

interface Options {
  /** Called once, at the end. */
  onComplete?: () => void;
  /** The user has been on a product's page, which takes a second more off. */
  onBonus?: () => void;
}

/** Counts `MissionStore`'s seconds down while the user scrolls through the list that gets `listProps`. */
export function useScrollCountdown(options: Options) {
  const latest = useRef(options);
  latest.current = options;
  const tick = useRef<ReturnType<typeof setTimeout>>(undefined);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isCompleted = useRef(false);
  const hasVisitedProduct = useRef(false);
  const [isScrolling, setIsScrolling] = useState(false);
  useEffect(
    () => () => {
      clearTimeout(tick.current);
      clearTimeout(rest.current);
    },
    [],
  );

  const count = useCallback(() => {
    const { onComplete, onBonus } = latest.current;
    const left = MissionStore.browsingMissionLeftSeconds;
    const step = hasVisitedProduct.current ? 2 : 1;
    if (hasVisitedProduct.current) onBonus?.();
    hasVisitedProduct.current = false;
    if (Number.isNaN(left)) return;
    MissionStore.setBrowsingMissionLeftSeconds(left > step ? left - step : 0);
    if (left > step || isCompleted.current || !onComplete) return;
    isCompleted.current = true;
    onComplete();
  }, []);

  const listProps = useMemo(
    () => ({
      scrollEventThrottle: 50,
      onScroll: () => {
        if (tick.current) return;
        clearTimeout(rest.current);
        rest.current = setTimeout(() => setIsScrolling(false), scrollIdleMs);
        setIsScrolling(true);
        tick.current = setTimeout(() => {
          tick.current = undefined;
          count();
        }, tickMs);
      },
      onPressProductItem: () => {
        hasVisitedProduct.current = latest.current.onBonus !== undefined;
      },
    }),
    [count],
  );
  return { isScrolling, listProps };
}
