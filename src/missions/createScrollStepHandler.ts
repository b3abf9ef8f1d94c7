const windowMs = 950;
const minEvents = 4;

/** Returns a scroll handler that calls `onStep` at most once per time window, and only after enough scroll events. */
export function createScrollStepHandler(onStep: () => void) {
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
