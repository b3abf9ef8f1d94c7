/*
 * Runs one mixed list through the selection as buyer and as staff, then checks how long titles are
 * cut.
 */
import { type ContentsTabEntry, selectVisibleContents, shorten } from './selectVisibleContents';

const entry = (
  _id: string,
  contentType: string,
  contentInfo: ContentsTabEntry['contentInfo'] = {},
): ContentsTabEntry => ({ _id, contentType, contentInfo });

/**
 * The array order differs from the priorities, so the expected order proves the sort. `third` has
 * no priority and therefore comes last.
 */
const entries = [
  entry('third', 'wempa'),
  entry('second', 'wempa', { priority: 3 }),
  entry('first', 'wempa', { priority: 1 }),
  entry('staff', 'wempa', { priority: 2, isAdminOnly: true }),
  entry('banner', 'banner_wempa_main', { isAdminOnly: true }),
  entry('notice', 'noticeInfo', { isAdminOnly: true, noticeInfo: { title: '공지' } }),
];
const ids = (entries: ContentsTabEntry[]) => entries.map(({ _id }) => _id);

test('staff-only web comics and notices are hidden from other users', () => {
  const forBuyers = selectVisibleContents(entries, false);
  expect(ids(forBuyers.works('wempa'))).toEqual(['first', 'second', 'third']);
  expect(ids(forBuyers.banners)).toEqual(['banner']);
  expect(forBuyers.notice).toBeUndefined();
  const forStaff = selectVisibleContents(entries, true);
  expect(ids(forStaff.works('wempa'))).toEqual(['first', 'staff', 'second', 'third']);
  expect(forStaff.notice?.title).toBe('공지');
});

test('shortens long titles with two dots', () => {
  expect(shorten('열 글자인 제목이요', 10)).toBe('열 글자인 제목이요');
  // The title has 12 characters. The first 10 stay, including the space at the end, and two dots
  // follow. The title above has exactly 10 and stays whole.
  expect(shorten('열한 글자나 되는 제목', 10)).toBe('열한 글자나 되는 ..');
});
