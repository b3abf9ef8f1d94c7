/**
 * Browser only: turns the browser's back button into the app's back key. The browser history contains several guard
 * entries for the same page. Each press of the button goes back by one guard entry, and the next touch adds the missing
 * entries again.
 */
const guardCount = 8;
/**
 * If fewer guard entries are left, the app goes forward again, so that pressing the button repeatedly doesn't leave the
 * page.
 */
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
 * Sends Escape to the open modal. If there is none, sends it to the window, because a modal that has just closed still
 * listens on the document.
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

/** Entries of all frames that close at the same time. */
let closedEntries: FrameEntry[] = [];

function goBelowClosedFrames() {
  const lowestDepth = Math.min(...closedEntries.map((entry) => entry.depth));
  const steps = closedEntries.length + depth - lowestDepth;
  closedEntries = [];
  // If the user has already gone back past the frames' entries, nothing has to be removed.
  if (depth < lowestDepth) return;
  // A `popstate` event follows only if a touch has added guard entries on top of the frame's entries.
  isRemovingEntries = depth > lowestDepth;
  window.history.go(-steps);
}

/**
 * Removes a frame's history entries when the frame closes. Otherwise the back button would seem to do nothing at these
 * entries.
 */
export class FrameHistory {
  private firstPage: string | undefined;
  private entries: FrameEntry[] = [];

  /**
   * Records the current page of the frame, by the key of the page's history entry. `hasReplaced` means that the page
   * has replaced the previous page in the history. Returns whether the frame went back to an earlier page.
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
