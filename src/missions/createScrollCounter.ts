const windowMs = 950;
const minEvents = 4;

/** Counts events in windows of about a second. A window with enough of them is a step. */
export function createScrollCounter(onStep: () => void) {
  let count = 0;
  return () => {
    count++;
    // The first event opens the window.
    if (count > 1) return;
    setTimeout(() => {
      if (count >= minEvents) onStep();
      count = 0;
    }, windowMs);
  };
}
