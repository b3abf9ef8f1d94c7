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

export const isModalOpen = () => document.querySelector('[aria-modal="true"]') !== null;

/** All that hears the back key hears this one. A modal listens on the document, and still does when it has just gone. */
export const pressBackKey = () =>
  (isModalOpen() ? document : window).dispatchEvent(
    new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }),
  );

/** Starts the guard. `press` answers false when nobody has used the key: then the page is left as usual. */
export function interceptBackButton(press: () => boolean) {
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

/** An entry that a frame has added, and how deep the guard entry is on which it lies. */
interface FrameEntry {
  key: string;
  guard: number;
}

/** Those of the frames that close at this moment. */
let forgotten: FrameEntry[] = [];

function returnBelow() {
  const guard = Math.min(...forgotten.map((entry) => entry.guard));
  const steps = forgotten.length + depth - guard;
  forgotten = [];
  // After a press has closed the frame its entries lie ahead, where nobody meets them.
  if (depth < guard) return;
  // The page hears of the return only if a touch has put guard entries on top meanwhile.
  isForgetting = depth > guard;
  window.history.go(-steps);
}

/**
 * A frame adds an entry for each further page. Once it has closed, back would do nothing at them: the browser returns to
 * the one from which the frame went on. Frames that are still open keep theirs.
 */
export class FrameHistory {
  private firstPage: string | undefined;
  private added: FrameEntry[] = [];

  /**
   * The frame shows the page that has this key. One that was left in haste, before it had loaded, has given its entry to
   * the next. Answers whether the page is one from before.
   */
  follow(key: string, hasReplaced = false) {
    this.firstPage ??= key;
    const place = this.added.findIndex((entry) => entry.key === key);
    const isNew = place < 0 && key !== this.firstPage;
    const latest = this.added.at(-1);
    if (isNew && !hasReplaced) this.added.push({ key, guard: depth });
    else if (isNew && latest) latest.key = key;
    else if (isNew) this.firstPage = key;
    return !isNew && this.added.splice(place + 1).length > 0;
  }

  forget() {
    if (!this.added.length) return;
    if (!forgotten.length) queueMicrotask(returnBelow);
    forgotten.push(...this.added);
  }
}
