/**
 * Offset pagination for lists in a store. For the list of a single screen use `ui/lists/useRestList` instead.
 *
 * ```ts
 * const questionPages = {
 *   read: () => userState.userQuestions,
 *   write: userState.setUserQuestions,
 *   fetchPage: (start: number) => recordsIfSameSession(BackendApis.getUserQuestions(start)),
 * };
 * await loadPage(0, questionPages); // (re)loads the first page
 * await loadPage(userState.userQuestions.length, questionPages); // appends the next one
 * await refetchPages(questionPages); // refreshes all loaded entries
 * ```
 */

import { runInAction } from 'mobx';
import { appendNewItems } from '../appendNewItems';
import { copyFreshness, loadLatest } from './loadLatest';

/**
 * For each list, the offset of its next page. A list can be shorter than this offset, because duplicates are left out.
 */
const nextOffsets = new WeakMap<object, number>();

interface PageSource<Entry> {
  read: () => readonly Entry[];
  write: (list: Entry[]) => void;
  /** Resolves to `undefined` after a failure. */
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
      nextOffsets.set(read(), page.length);
    },
  );
  return isLoaded ? [...read()] : undefined;
}

/** Returns the new entries, `[]` at the end of the list, and `undefined` after a failure. */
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
      // The list has changed during the request, so the fetched page may not be the next one.
      list = currentList;
      start = nextOffset ?? currentList.length;
      previousPage = [];
      continue;
    }
    start += page.length;
    const mergedList = appendNewItems(currentList, page, keyOf);
    const hasNewEntries = mergedList.length > currentList.length;
    // An empty or repeated page also ends the loop. A page is repeated if the backend ignores the offset.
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

/** Refetches all loaded entries, and replaces the list once all have arrived. */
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
    // Reads the current length, because the user may have loaded another page during the refetch.
  } while (page?.length && refetchedList.length < read().length);
  if (!page) return false;
  runInAction(() => write(refetchedList));
  nextOffsets.set(read(), nextOffsets.get(refetchedList)!);
  return true;
}
