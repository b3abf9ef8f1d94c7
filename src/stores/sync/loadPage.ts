import { runInAction } from 'mobx';
import { appendNew } from '../appendNew';
import { keepFreshness, loadLatest } from './loadLatest';

/** Where the server's page ended that completed a list. Whoever changes a list makes another one of it. */
const nextOffsets = new WeakMap<object, number>();

interface PageSource<Entry> {
  read: () => readonly Entry[];
  write: (list: Entry[]) => void;
  /** Gives the page that begins there, and nothing when it could not be had. */
  fetchPage: (start: number) => Promise<readonly Entry[] | undefined>;
  keyOf?: (entry: Entry) => unknown;
}

async function loadFirstPage<Entry extends object>({
  read,
  write,
  fetchPage: ask,
  keyOf,
}: PageSource<Entry>) {
  const haveCome = await loadLatest(
    read,
    () => ask(0),
    (page) => {
      write(appendNew([], page, keyOf));
      // A store may keep a copy that can be observed.
      nextOffsets.set(read(), page.length);
    },
  );
  return haveCome ? [...read()] : undefined;
}

/**
 * Adds a page to a list, or begins it anew without an offset, and gives what was new. Entries that have come to the list's
 * head meanwhile push the others on: a page without anything new is passed over, and only an empty one is the end.
 */
export async function loadPage<Entry extends object>(
  offset: number,
  pages: PageSource<Entry>,
): Promise<Entry[] | undefined> {
  if (!offset) return loadFirstPage(pages);
  const { read, write, fetchPage: ask, keyOf } = pages;
  let list = read();
  let start = nextOffsets.get(list) ?? offset;
  let former: readonly Entry[] = [];
  for (;;) {
    const page = await ask(start);
    if (!page) return undefined;
    const latest = read();
    const end = nextOffsets.get(latest);
    if (latest !== list && (end !== undefined || latest.length < list.length)) {
      // Somebody has begun the list anew meanwhile: between that and this page entries would be missing.
      list = latest;
      start = end ?? latest.length;
      former = [];
      continue;
    }
    start += page.length;
    const after = appendNew(latest, page, keyOf);
    const isNew = after.length > latest.length;
    // A server that heeds no place gives the same page for ever.
    const isRepeated = appendNew(former, page, keyOf).length === former.length;
    if (isNew || isRepeated) {
      runInAction(() => write(after));
      nextOffsets.set(read(), start);
      keepFreshness(read(), latest);
      return after.slice(latest.length);
    }
    former = page;
  }
}

/**
 * Brings a list up to date as far as it was read: what is gone leaves it, and everything else keeps its place. Gives
 * whether that came.
 */
export async function refetchPages<Entry extends object>({
  read,
  write,
  fetchPage: ask,
  keyOf,
}: PageSource<Entry>): Promise<boolean> {
  let latest: Entry[] = [];
  const pages = {
    read: () => latest,
    write: (list: Entry[]) => {
      latest = list;
    },
    fetchPage: ask,
    keyOf,
  };
  let page: Entry[] | undefined;
  do {
    page = await loadPage(latest.length, pages);
    // The reader may go on meanwhile.
  } while (page?.length && latest.length < read().length);
  if (!page) return false;
  runInAction(() => write(latest));
  nextOffsets.set(read(), nextOffsets.get(latest)!);
  return true;
}
