const windowMs = 950;
const minEvents = 4;

/**
 * Returns a handler for scroll events. The handler calls `onStep` at most about once a second, and only if there were
 * enough events in that time.
 */
export function createScrollCounter(onStep: () => void) {
  let count = 0;
  return () => {
    count++;
    // The first event starts the time window.
    if (count > 1) return;
    setTimeout(() => {
      if (count >= minEvents) onStep();
      count = 0;
    }, windowMs);
  };
}
