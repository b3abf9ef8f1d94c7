/**
 * Browser only: makes the browser's back button a key that the application hears. Beneath the entry that is shown lie
 * guard entries of the same page, and each press reaches the next of them. The first touch after that puts back what is
 * missing. Going forward again after each press would do, too, but a press on that way is lost without a word.
 */
const shown = 8;
/** Whoever presses on and on without a touch has to be taken forward, so that one more press does not leave the page. */
const reserve = 2;

const depthOf = (state: unknown) => (state as { guardDepth?: number } | null)?.guardDepth;
const stateAt = (guardDepth: number) => ({ ...window.history.state, guardDepth });

let depth = 0;
let isForgetting = false;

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
    } else if (depth < reserve) {
      window.history.go(reserve - depth);
    }
  });
}

/**
 * A frame that showed several pages leaves an entry for each when it closes, and back would do nothing at them. Pushing
 * a fresh entry from the guard drops them all. After a press has closed the frame they lie ahead, where nobody meets them.
 */
export function forgetFrameEntries() {
  if (!window.navigation?.canGoBack || window.navigation.canGoForward) return;
  isForgetting = true;
  window.navigation.back();
}
