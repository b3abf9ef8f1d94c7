import { useEffect, useRef } from 'react';
import type * as Android from './dragEvents';

const restMs = 100;

/** A browser tells only that a list moves: the first event after a rest begins a drag, and a rest ends it. */
export const useDragEvents: typeof Android.useDragEvents = (events) => {
  const latest = useRef(events);
  latest.current = events;
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);
  if (!events.onScrollBeginDrag && !events.onScrollEndDrag) return events;
  return {
    onScroll: (event) => {
      latest.current.onScroll?.(event);
      if (!rest.current) latest.current.onScrollBeginDrag?.(event);
      clearTimeout(rest.current);
      rest.current = setTimeout(() => {
        rest.current = undefined;
        latest.current.onScrollEndDrag?.(event);
      }, restMs);
    },
  };
};
