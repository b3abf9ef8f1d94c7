/**
 * Offset pagination for lists in a store. Appends pages without gaps or duplicates, even if the backend's list changes
 * while the user scrolls. For the list of a single screen use `ui/lists/useRestList` instead.
 *
 * ```ts
 * const questionPages = {
 *   read: () => userState.userQuestions,
 *   write: userState.setUserQuestions,
 *   fetchPage: (start: number) => unwrapSessionRecords(BackendApis.getUserQuestions(start)),
 * };
 * await loadPage(0, questionPages); // (re)loads the first page
 * await loadPage(userState.userQuestions.length, questionPages); // appends the next one
 * await refetchPages(questionPages); // refreshes as many entries as are loaded
 * ```
 */

import { runInAction } from 'mobx';
import { appendNewItems } from '../appendNewItems';
import { copyFreshness, loadLatest } from './loadLatest';

/**
 * For each list, the backend's offset of the next page. It differs from the list's length once entries were added or
 * removed. Lists are replaced at each change, never mutated.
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
      // Uses the list from `read()` as the key, because a store may keep an observable copy instead of the written
      // list.
      nextOffsets.set(read(), page.length);
    },
  );
  return isLoaded ? [...read()] : undefined;
}

/**
 * Appends the next page, or reloads the list if `offset` is 0. Returns the new entries, `[]` at the end of the list and
 * `undefined` after a failure. Skips a page that contains only known entries, because new entries may have moved them
 * back.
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
      // The list was reloaded during the request, so this page would leave a gap. Continues at the end of the current
      // list.
      list = currentList;
      start = nextOffset ?? currentList.length;
      previousPage = [];
      continue;
    }
    start += page.length;
    const mergedList = appendNewItems(currentList, page, keyOf);
    const hasNewEntries = mergedList.length > currentList.length;
    // A backend that ignores the offset returns the same page forever.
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
 * Reloads as many entries as the list has, and replaces the list once all have arrived. Returns whether that succeeded.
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
    // `read()` each time, because the user may have loaded another page during the refetch.
  } while (page?.length && refetchedList.length < read().length);
  if (!page) return false;
  runInAction(() => write(refetchedList));
  nextOffsets.set(read(), nextOffsets.get(refetchedList)!);
  return true;
}
