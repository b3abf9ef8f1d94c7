import { afterNextFrame } from '../platform/afterNextFrame';

/** Maximum time between the two taps of a double tap. */
const doubleTapMs = 400;
let lastTapAt = Number.NEGATIVE_INFINITY;

/**
 * Calls `goBack`, but ignores the second tap of a double tap, which would close another screen. A slow phone reports
 * the second tap only after it has rendered the screen below. So the time between the taps is measured from the next
 * frame.
 */
export function goBackOnce(goBack: () => void) {
  const isDoubleTap = performance.now() - lastTapAt <= doubleTapMs;
  lastTapAt = Number.POSITIVE_INFINITY;
  afterNextFrame().then(() => {
    lastTapAt = performance.now();
  });
  if (!isDoubleTap) goBack();
}
