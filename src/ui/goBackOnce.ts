import { afterNextFrame } from '../platform/afterNextFrame';

/** Milliseconds between the presses of a double tap, at most. */
const doubleTapMs = 400;
let lastTapAt = Number.NEGATIVE_INFINITY;

/**
 * For back buttons: the second press of a double tap lands on the button of the screen below, which was not meant to
 * close. A slow phone hears of it only once it has drawn that screen, so the time counts from there.
 */
export function goBackOnce(goBack: () => void) {
  const isDoubleTap = performance.now() - lastTapAt <= doubleTapMs;
  lastTapAt = Number.POSITIVE_INFINITY;
  afterNextFrame().then(() => {
    lastTapAt = performance.now();
  });
  if (!isDoubleTap) goBack();
}
