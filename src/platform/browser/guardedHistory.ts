/**
 * Browser only: makes the browser's back button a key that the application hears. Beneath the entry that is shown lie
 * guard entries of the same page. Back reaches a guard, the application answers, and the page goes forward again. There
 * are two guards, so that a second press on a busy phone does not leave the page.
 */
const shown = 2;

const depthOf = (state: unknown) => (state as { guardDepth?: number } | null)?.guardDepth;
const stateAt = (guardDepth: number) => ({ ...window.history.state, guardDepth });

let depth = 0;
let isForgetting = false;
let mustForget = false;

function pushMissingEntries() {
  while (depth < shown) window.history.pushState(stateAt(++depth), '');
}

/** Starts the guard. `press` answers false when nobody has used the key: then the page is left as usual. */
export function guardHistory(press: () => boolean) {
  const startHere = () => {
    depth = depthOf(window.history.state) ?? 0;
    if (depth === 0) window.history.replaceState(stateAt(0), '');
    pushMissingEntries();
  };
  startHere();
  window.addEventListener('pageshow', (event) => event.persisted && startHere());
  // With no page to go back to, the browser stays on a guard.
  window.addEventListener('pointerdown', pushMissingEntries);

  window.addEventListener('popstate', ({ state }) => {
    const reached = depthOf(state);
    if (reached === undefined) return;
    const isPress = reached < depth && !isForgetting;
    depth = reached;
    if (isForgetting) {
      isForgetting = false;
      pushMissingEntries();
    } else if (isPress && !press()) {
      window.history.go(-(depth + 1));
    } else if (depth < shown) {
      window.history.go(shown - depth);
    } else if (mustForget) {
      mustForget = false;
      forgetFrameEntries();
    }
  });
}

/**
 * A frame that showed several pages leaves an entry for each when it closes, and back would do nothing at them. Pushing
 * a fresh entry from the guard drops them all.
 */
export function forgetFrameEntries() {
  if (!window.navigation?.canGoBack) return;
  if (depth < shown) {
    // A press has closed the frame, and the way forward from it is not over: both at once would count as another press.
    mustForget = true;
    return;
  }
  isForgetting = true;
  window.navigation.back();
}
