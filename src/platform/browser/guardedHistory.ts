/**
 * Browser only: makes the browser's back button a key that the application hears. Beneath the entry that is shown lie
 * guard entries of the same page, and each press reaches the next of them. The first touch after that puts back what is
 * missing. Going forward again after each press would do, too, but a press on that way is lost without a word.
 */
const guardCount = 8;
/** Whoever presses on and on without a touch has to be taken forward, so that one more press does not leave the page. */
const minDepth = 2;

const getGuardDepth = (state: unknown) => (state as { guardDepth?: number } | null)?.guardDepth;
const createGuardState = (guardDepth: number) => ({ ...window.history.state, guardDepth });

let depth = 0;
let isRemovingEntries = false;

function pushMissingEntries() {
  while (depth < guardCount) window.history.pushState(createGuardState(++depth), '');
}

export const isModalOpen = () => document.querySelector('[aria-modal="true"]') !== null;

/** All that hears the back key hears this one. A modal listens on the document, and still does when it has just gone. */
export const pressBackKey = () =>
  (isModalOpen() ? document : window).dispatchEvent(
    new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }),
  );

/** Starts the guard. `handleBack` answers false when nobody has used the key: then the page is left as usual. */
export function interceptBackButton(handleBack: () => boolean) {
  const initialize = () => {
    depth = getGuardDepth(window.history.state) ?? 0;
    if (depth === 0) window.history.replaceState(createGuardState(0), '');
    pushMissingEntries();
  };
  initialize();
  window.addEventListener('pageshow', (event) => event.persisted && initialize());
  // With no page to go back to, the browser stays on a guard.
  window.addEventListener('pointerdown', pushMissingEntries);

  window.addEventListener('popstate', ({ state }) => {
    const newDepth = getGuardDepth(state);
    if (newDepth === undefined) return;
    const isBackPress = newDepth < depth && !isRemovingEntries;
    depth = newDepth;
    if (isRemovingEntries) {
      isRemovingEntries = false;
      pushMissingEntries();
    } else if (isBackPress && !handleBack()) {
      window.history.go(-(depth + 1));
    } else if (depth < minDepth) {
      window.history.go(minDepth - depth);
    }
  });
}

/** An entry that a frame has added, and how deep the guard entry is on which it lies. */
interface FrameEntry {
  key: string;
  depth: number;
}

/** Those of the frames that close at this moment. */
let closedEntries: FrameEntry[] = [];

function goBelowClosedFrames() {
  const lowestDepth = Math.min(...closedEntries.map((entry) => entry.depth));
  const steps = closedEntries.length + depth - lowestDepth;
  closedEntries = [];
  // After a press has closed the frame its entries lie ahead, where nobody meets them.
  if (depth < lowestDepth) return;
  // The page hears of the return only if a touch has put guard entries on top meanwhile.
  isRemovingEntries = depth > lowestDepth;
  window.history.go(-steps);
}

/**
 * A frame adds an entry for each further page. Once it has closed, back would do nothing at them: the browser returns to
 * the one from which the frame went on. Frames that are still open keep theirs.
 */
export class FrameHistory {
  private firstPage: string | undefined;
  private entries: FrameEntry[] = [];

  /**
   * The frame shows the page that has this key. One that was left in haste, before it had loaded, has given its entry to
   * the next. Answers whether the page is one from before.
   */
  follow(key: string, hasReplaced = false) {
    this.firstPage ??= key;
    const index = this.entries.findIndex((entry) => entry.key === key);
    const isNew = index < 0 && key !== this.firstPage;
    const lastEntry = this.entries.at(-1);
    if (isNew && !hasReplaced) this.entries.push({ key, depth });
    else if (isNew && lastEntry) lastEntry.key = key;
    else if (isNew) this.firstPage = key;
    return !isNew && this.entries.splice(index + 1).length > 0;
  }

  forget() {
    if (!this.entries.length) return;
    if (!closedEntries.length) queueMicrotask(goBelowClosedFrames);
    closedEntries.push(...this.entries);
  }
}
