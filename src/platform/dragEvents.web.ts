import { useEffect, useRef } from 'react';
import type * as Android from './dragEvents';

const restMs = 100;

/** Browsers don't report drags. The first scroll event counts as the beginning, and the next pause as the end. */
export const useDragEvents: typeof Android.useDragEvents = (events) => {
  const latest = useRef(events);
  latest.current = events;
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(restTimer.current), []);
  if (!events.onScrollBeginDrag && !events.onScrollEndDrag) return events;
  return {
    onScroll: (event) => {
      latest.current.onScroll?.(event);
      if (!restTimer.current) latest.current.onScrollBeginDrag?.(event);
      clearTimeout(restTimer.current);
      restTimer.current = setTimeout(() => {
        restTimer.current = undefined;
        latest.current.onScrollEndDrag?.(event);
      }, restMs);
    },
  };
};
