import { afterNextFrame } from '../platform/afterNextFrame';

/** Maximum time between the two taps of a double tap. */
const doubleTapMs = 400;
let lastTapAt = Number.NEGATIVE_INFINITY;

/**
 * Calls `goBack`, but ignores the second tap of a double tap, which would also close the screen below. A slow phone
 * reports the second tap only after it has rendered that screen, so the time is measured from then on.
 */
export function goBackOnce(goBack: () => void) {
  const isDoubleTap = performance.now() - lastTapAt <= doubleTapMs;
  lastTapAt = Number.POSITIVE_INFINITY;
  afterNextFrame().then(() => {
    lastTapAt = performance.now();
  });
  if (!isDoubleTap) goBack();
}
