/** Milliseconds between the presses of a double press, at most. */
const doublePress = 400;
let lastPress = 0;

/**
 * For back buttons: the second press of a double press lands on the button of the screen below, which was not meant to
 * close.
 */
export function goBackOnce(goBack: () => void) {
  const now = Date.now();
  if (now - lastPress > doublePress) goBack();
  lastPress = now;
}
