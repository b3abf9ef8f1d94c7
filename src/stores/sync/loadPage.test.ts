import { loadPage, refetchPages } from './loadPage';

const entries = (...ids: string[]) => ids.map((_id) => ({ _id }));
let onServer: { _id: string }[];
let list: { _id: string }[];
const starts: number[] = [];
const feed = {
  read: () => list,
  write: (next: typeof list) => {
    list = next;
  },
  fetchPage: async (start: number) => {
    starts.push(start);
    return onServer.slice(start, start + 2);
  },
};
const ids = () => list.map(({ _id }) => _id).join('');
const readOn = async () => {
  while ((await loadPage(list.length, feed))?.length);
};

beforeEach(async () => {
  onServer = entries('a', 'b', 'c', 'd', 'e', 'f');
  list = [];
  await loadPage(0, feed);
});

test('loads the remaining entries even if a whole page of new entries was added at the top', async () => {
  await loadPage(list.length, feed);
  onServer = [...entries('x', 'y'), ...onServer];
  starts.length = 0;
  await readOn();
  expect(ids()).toBe('abcdef');
  // Offset 4 returns only entries that are already in the list.
  expect(starts).toEqual([4, 6, 8]);
});

test.each([
  ['reloaded', () => {}],
  [
    'reloaded and then changed',
    () => {
      list = [...list];
    },
  ],
])('loads all entries even if the list is %s while a page is in flight', async (_label, change) => {
  await loadPage(list.length, feed);
  const staleLoad = loadPage(list.length, {
    ...feed,
    async fetchPage(start) {
      if (start === 4) {
        await loadPage(0, feed);
        change();
      }
      return feed.fetchPage(start);
    },
  });
  await staleLoad;
  await readOn();
  expect(ids()).toBe('abcdef');
});

test('reloads the list only once if the next page arrives during the reload', async () => {
  starts.length = 0;
  await loadPage(0, {
    ...feed,
    async fetchPage(start) {
      if (!starts.length) await loadPage(list.length, feed);
      return feed.fetchPage(start);
    },
  });
  expect(starts).toEqual([2, 0]);
  expect(ids()).toBe('ab');
});

test("doesn't skip an entry after another entry was deleted", async () => {
  onServer = entries('b', 'c', 'd', 'e', 'f');
  list = list.slice(1);
  await readOn();
  expect(ids()).toBe('bcdef');
});

test('returns no new entries if the backend ignores the offset', async () => {
  const fetchPage = async () => onServer.slice(0, 2);
  expect(await loadPage(list.length, { ...feed, fetchPage })).toEqual([]);
});

test('`refetchPages` refreshes all loaded entries', async () => {
  await loadPage(list.length, feed);
  onServer = entries('x', 'a', 'c', 'd', 'e', 'f');
  await refetchPages({ ...feed, fetchPage: async () => undefined });
  expect(ids()).toBe('abcd');
  await refetchPages(feed);
  expect(ids()).toBe('xacd');
  await readOn();
  expect(ids()).toBe('xacdef');
});
