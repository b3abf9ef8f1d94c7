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

test('a list is read to its end, though a whole page of new entries has pushed it on', async () => {
  await loadPage(list.length, feed);
  onServer = [...entries('x', 'y'), ...onServer];
  starts.length = 0;
  await readOn();
  expect(ids()).toBe('abcdef');
  // What the server has pushed on is passed over once.
  expect(starts).toEqual([4, 6, 8]);
});

test.each([
  ['has been begun anew', () => {}],
  [
    'has been begun anew, and changed since,',
    () => {
      list = [...list];
    },
  ],
])('a page that comes when the list %s leaves nothing out', async (_label, change) => {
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

test('a list that is begun anew while its next page comes is asked for once', async () => {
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

test('an entry that has gone from list and server makes no other one vanish', async () => {
  onServer = entries('b', 'c', 'd', 'e', 'f');
  list = list.slice(1);
  await readOn();
  expect(ids()).toBe('bcdef');
});

test('a server that heeds no place ends the list', async () => {
  const fetchPage = async () => onServer.slice(0, 2);
  expect(await loadPage(list.length, { ...feed, fetchPage })).toEqual([]);
});

test('a renewal keeps as much as was read, without what is gone, or all when it fails', async () => {
  await loadPage(list.length, feed);
  onServer = entries('x', 'a', 'c', 'd', 'e', 'f');
  await refetchPages({ ...feed, fetchPage: async () => undefined });
  expect(ids()).toBe('abcd');
  await refetchPages(feed);
  expect(ids()).toBe('xacd');
  await readOn();
  expect(ids()).toBe('xacdef');
});
