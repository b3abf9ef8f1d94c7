import { afterNextFrame } from '../../platform/afterNextFrame';

/** Maximum time between the two taps of a double tap. */
const doubleTapMs = 400;
let lastTapAt = Number.NEGATIVE_INFINITY;

/** Ignores the second tap of a double tap, which would close another screen. */
export function goBackOnce(goBack: () => void) {
  const isDoubleTap = performance.now() - lastTapAt <= doubleTapMs;
  lastTapAt = Number.POSITIVE_INFINITY;
  // On a slow phone, the second tap arrives only after the next frame.
  afterNextFrame().then(() => {
    lastTapAt = performance.now();
  });
  if (!isDoubleTap) goBack();
}
