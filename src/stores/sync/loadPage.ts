import { runInAction } from 'mobx';
import { appendNewItems } from '../appendNewItems';
import { copyFreshness, loadLatest } from './loadLatest';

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
  fetchPage,
  keyOf,
}: PageSource<Entry>) {
  const isLoaded = await loadLatest(
    read,
    () => fetchPage(0),
    (page) => {
      write(appendNewItems([], page, keyOf));
      // A store may keep a copy that can be observed.
      nextOffsets.set(read(), page.length);
    },
  );
  return isLoaded ? [...read()] : undefined;
}

/**
 * Adds a page to a list, or begins it anew without an offset, and gives what was new. Entries that have come to the list's
 * head meanwhile push the others on: a page without anything new is passed over, and only an empty one is the end.
 */
export async function loadPage<Entry extends object>(
  offset: number,
  source: PageSource<Entry>,
): Promise<Entry[] | undefined> {
  if (!offset) return loadFirstPage(source);
  const { read, write, fetchPage, keyOf } = source;
  let list = read();
  let start = nextOffsets.get(list) ?? offset;
  let previousPage: readonly Entry[] = [];
  for (;;) {
    const page = await fetchPage(start);
    if (!page) return undefined;
    const currentList = read();
    const nextOffset = nextOffsets.get(currentList);
    if (currentList !== list && (nextOffset !== undefined || currentList.length < list.length)) {
      // Somebody has begun the list anew meanwhile: between that and this page entries would be missing.
      list = currentList;
      start = nextOffset ?? currentList.length;
      previousPage = [];
      continue;
    }
    start += page.length;
    const mergedList = appendNewItems(currentList, page, keyOf);
    const hasNewEntries = mergedList.length > currentList.length;
    // A server that heeds no place gives the same page for ever.
    const isRepeated = appendNewItems(previousPage, page, keyOf).length === previousPage.length;
    if (hasNewEntries || isRepeated) {
      runInAction(() => write(mergedList));
      nextOffsets.set(read(), start);
      copyFreshness(read(), currentList);
      return mergedList.slice(currentList.length);
    }
    previousPage = page;
  }
}

/**
 * Brings a list up to date as far as it was read: what is gone leaves it, and everything else keeps its place. Gives
 * whether that came.
 */
export async function refetchPages<Entry extends object>({
  read,
  write,
  fetchPage,
  keyOf,
}: PageSource<Entry>): Promise<boolean> {
  let refetchedList: Entry[] = [];
  const source = {
    read: () => refetchedList,
    write: (list: Entry[]) => {
      refetchedList = list;
    },
    fetchPage,
    keyOf,
  };
  let page: Entry[] | undefined;
  do {
    page = await loadPage(refetchedList.length, source);
    // The reader may go on meanwhile.
  } while (page?.length && refetchedList.length < read().length);
  if (!page) return false;
  runInAction(() => write(refetchedList));
  nextOffsets.set(read(), nextOffsets.get(refetchedList)!);
  return true;
}
