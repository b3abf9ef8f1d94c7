/**
 * Browser only: turns the browser's back button into the app's back key. Guard entries of the same page lie below the
 * current history entry, and each press of the button goes back by one of them. The next touch adds the missing entries
 * again. Going forward after each press would also work, but a second press during that step would be lost.
 */
const guardCount = 8;
/** Below this depth the app goes forward again, so that a user who only presses back doesn't leave the page. */
const minDepth = 2;

const getGuardDepth = (state: unknown) => (state as { guardDepth?: number } | null)?.guardDepth;
const createGuardState = (guardDepth: number) => ({ ...window.history.state, guardDepth });

let depth = 0;
let isRemovingEntries = false;

function pushMissingEntries() {
  while (depth < guardCount) window.history.pushState(createGuardState(++depth), '');
}

export const isModalOpen = () => document.querySelector('[aria-modal="true"]') !== null;

/**
 * Sends Escape to the app. An open modal listens on the document. A modal that has just closed still listens there, so
 * if no modal is open, the event goes straight to the window.
 */
export const pressBackKey = () =>
  (isModalOpen() ? document : window).dispatchEvent(
    new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }),
  );

/** `handleBack` returns false if no listener has handled the key. The browser then leaves the page as usual. */
export function interceptBackButton(handleBack: () => boolean) {
  const initialize = () => {
    depth = getGuardDepth(window.history.state) ?? 0;
    if (depth === 0) window.history.replaceState(createGuardState(0), '');
    pushMissingEntries();
  };
  initialize();
  window.addEventListener('pageshow', (event) => event.persisted && initialize());
  // Also needed after a failed attempt to leave. If there is no previous page, the browser stays on a guard entry.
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

/** A history entry that a frame has added, with the depth of the guard entry below it. */
interface FrameEntry {
  key: string;
  depth: number;
}

/** Entries of all frames that close in the same tick. */
let closedEntries: FrameEntry[] = [];

function goBelowClosedFrames() {
  const lowestDepth = Math.min(...closedEntries.map((entry) => entry.depth));
  const steps = closedEntries.length + depth - lowestDepth;
  closedEntries = [];
  // If the back button has closed the frame, the frame's entries are ahead in the history and do no harm.
  if (depth < lowestDepth) return;
  // A `popstate` event follows only if a touch has added guard entries on top of the frame's entries.
  isRemovingEntries = depth > lowestDepth;
  window.history.go(-steps);
}

/**
 * Removes a frame's history entries when the frame closes. A frame adds an entry for each further page. Without the
 * frame, the back button would seem dead at these entries.
 */
export class FrameHistory {
  private firstPage: string | undefined;
  private entries: FrameEntry[] = [];

  /**
   * Records the page that the frame shows, by the key of its history entry. `hasReplaced` means that the page took over
   * the entry of a page that was left before it had loaded. Returns whether the frame went back to an earlier page.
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
