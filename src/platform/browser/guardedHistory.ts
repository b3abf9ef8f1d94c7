/** Number of history entries that the app adds. Without them, the back button would leave the page. */
const guardCount = 8;
/** Minimum number of extra history entries. With fewer, quick presses of the back button could leave the page. */
const minDepth = 2;

const getGuardDepth = (state: unknown) => (state as { guardDepth?: number } | null)?.guardDepth;
const createGuardState = (guardDepth: number) => ({ ...window.history.state, guardDepth });

let depth = 0;
let isRemovingEntries = false;

function pushMissingEntries() {
  while (depth < guardCount) window.history.pushState(createGuardState(++depth), '');
}

export const isModalOpen = () => document.querySelector('[aria-modal="true"]') !== null;

/** In browsers, the Escape key is the back key. */
export const pressBackKey = () =>
  (isModalOpen() ? document : window).dispatchEvent(
    new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }),
  );

/**
 * Calls `handleBack` when the user presses the back button. If `handleBack` returns false, the browser leaves the page.
 */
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

/** A history entry that a page in an iframe has added. */
interface FrameEntry {
  key: string;
  depth: number;
}

/** History entries of iframes that have just closed. */
let closedEntries: FrameEntry[] = [];

function goBelowClosedFrames() {
  const lowestDepth = Math.min(...closedEntries.map((entry) => entry.depth));
  const steps = closedEntries.length + depth - lowestDepth;
  closedEntries = [];
  // Removes nothing if the user has already gone back past these entries.
  if (depth < lowestDepth) return;
  // No `popstate` event follows if only entries of iframes are removed.
  isRemovingEntries = depth > lowestDepth;
  window.history.go(-steps);
}

/** Removes a frame's history entries when the frame closes. Otherwise the back button would seem to do nothing. */
export class FrameHistory {
  private firstPage: string | undefined;
  private entries: FrameEntry[] = [];

  /** Call this for each page that the iframe loads. Returns whether the user went back. */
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
