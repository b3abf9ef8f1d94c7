/*
 * Tests the friendship functions against the real UserStore with mocked backend calls. Before each
 * test, the store gets one open friend request; the tests then change relations and read them back
 * through getRelation or the store's lists. They cover success, refusal, a lost response, stale
 * records and a sign-in during a request, while filterCurrentActivities is tested with plain data.
 */
import { BackendApis } from '../net/BackendApis';
import type { FriendActivity } from '../net/endpoints/friends';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import {
  acceptFriend,
  applyBackendRelation,
  deleteFriend,
  filterCurrentActivities,
  getRelation,
  rejectFriend,
  sendFriendRequest,
} from './friendship';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const minsu = { _id: 'minsu', userName: '민수' };
const request: FriendActivity = { _id: 'minsu', type: 'friend-requested', transactorInfo: minsu };
const respondWith = (status: number) => async () => ({ status });

beforeEach(() => {
  // The open request is stored twice, as a requester ID and as an activity, so the starting
  // relation is 'asked'.
  UserStore.setUserInfo({ ...UserStore.userInfo, friendIds: [], friendRequesterIds: ['minsu'] });
  UserStore.setFriendActivities([request]);
  UserStore.setFriendsInfo([]);
});
afterEach(() => jest.restoreAllMocks());

/**
 * Collects the relation and the three lists it is derived from, so that one comparison finds a
 * list left behind.
 */
const readFriendState = () => ({
  relation: getRelation('minsu'),
  ids: UserStore.userInfo.friendRequesterIds,
  friends: UserStore.friendsInfo.map(({ _id }) => _id),
  activity: UserStore.friendActivities[0]?.type,
});

test('accepting a friend updates all lists optimistically, and rolls them back if the backend refuses', async () => {
  const add = jest.spyOn(BackendApis, 'addFriend').mockImplementation(respondWith(500));
  const previousState = readFriendState();
  const accepting = acceptFriend(minsu);
  // Read before the await: the store has to change as soon as acceptFriend is called.
  expect(readFriendState()).toEqual({
    relation: 'friend',
    ids: [],
    friends: ['minsu'],
    activity: 'friend-accepted',
  });
  await accepting;
  // Status 500 is a response, so the previous relation and activity are restored without fetching
  // the user's record.
  expect(readFriendState()).toEqual(previousState);

  add.mockImplementation(respondWith(200));
  await acceptFriend(minsu);
  jest.spyOn(BackendApis, 'deleteFriend').mockImplementation(respondWith(200));
  await deleteFriend(minsu);
  expect(readFriendState()).toEqual({
    relation: 'none',
    ids: [],
    friends: [],
    activity: undefined,
  });
});

// Status 404 counts as success only when a relation is being removed, so here it is a failure and
// the relation returns to 'none'.
test.each([
  ['is pending after the user has sent it', 2000, 'invited'],
  ['makes both users friends if both have sent one', 2001, 'friend'],
  ['is rolled back if the backend refuses it', 404, 'none'],
])('a friend request %s', async (_label, status, relation) => {
  jest.spyOn(BackendApis, 'postFriendRequest').mockImplementation(respondWith(status));
  await sendFriendRequest({ _id: 'jiwoo', userName: '지우' });
  expect(getRelation('jiwoo')).toBe(relation);
});

// The user record decides when the response is lost. An open request confirms the change, a
// friendship counts as status 2001, and a record without flags means failure, so only the last
// case calls `showFailure`.
test.each([
  ['pending', { isRequestee: true }, 'invited'],
  ['already accepted', { isFriend: true }, 'friend'],
  ['missing', {}, 'none'],
])(
  'after a lost response, finds out that the request is %s',
  async (_label, reportedRelation, relation) => {
    const jiwoo = { _id: 'jiwoo', userName: '지우' };
    const showFailure = jest.fn();
    jest.spyOn(BackendApis, 'postFriendRequest').mockResolvedValue(undefined);
    const data = { ...jiwoo, ...reportedRelation };
    jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data });
    await sendFriendRequest(jiwoo, showFailure);
    expect(getRelation('jiwoo')).toBe(relation);
    expect(showFailure).toHaveBeenCalledTimes(relation === 'none' ? 1 : 0);
  },
);

test('after a lost response, finds out that a friend was deleted', async () => {
  applyBackendRelation({ ...minsu, isFriend: true });
  jest.spyOn(BackendApis, 'deleteFriend').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data: minsu });
  // The record has no `isFriend` flag, so the relation is 'none' as wanted and the lost response
  // is reported as 200.
  expect(await deleteFriend(minsu)).toBe(200);
  expect(getRelation('minsu')).toBe('none');
});

test("a stale user record doesn't undo a sent friend request", async () => {
  setUpRequestSession();
  UserStore.changeUserInfo({ _id: 'me' });
  const jiwoo = { _id: 'jiwoo', userName: '지우' };
  jest.spyOn(BackendApis, 'postFriendRequest').mockImplementation(respondWith(200));
  await sendFriendRequest(jiwoo);
  // Looks like a record that was read before the request: the requestee ID is missing.
  const record = { ...UserStore.userInfo, friendRequesteeIds: [] };
  const relationAfterLoading = async (changedFields: object) => {
    const response = { status: 200, data: { ...record, ...changedFields } };
    jest.spyOn(BackendApis, 'loadUserInfo').mockResolvedValue(response);
    await UserStore.loadUserInfo(true);
    return getRelation('jiwoo');
  };
  expect(await relationAfterLoading({})).toBe('invited');
  expect(await relationAfterLoading({ friendIds: ['jiwoo'] })).toBe('friend');
  // Depends on the load before it: once the friendship has been seen, the older record doesn't
  // take it back.
  expect(await relationAfterLoading({})).toBe('friend');
});

test('ignores a response if another user has signed in during the request', async () => {
  // changeOptimistically has already noted the current user ID when it calls this mock, so the IDs
  // differ afterwards.
  jest.spyOn(BackendApis, 'addFriend').mockImplementation(async () => {
    UserStore.changeUserInfo({ _id: 'next', friendIds: [] });
    UserStore.setFriendsInfo([]);
    return { status: 500 };
  });
  const showFailure = jest.fn();
  await acceptFriend(minsu, showFailure);
  expect(showFailure).not.toHaveBeenCalled();
  // A rollback would have put 'minsu' back among the requesters, this time of the wrong user.
  expect(UserStore.userInfo.friendRequesterIds).toEqual([]);
});

test('applies a changed relation from the backend to all lists', async () => {
  const noRelation = { relation: 'none', ids: [], friends: [], activity: undefined };
  applyBackendRelation({ ...minsu, isFriend: true });
  expect(readFriendState()).toEqual({ ...noRelation, relation: 'friend', friends: ['minsu'] });
  applyBackendRelation(minsu);
  expect(readFriendState()).toEqual(noRelation);
  applyBackendRelation({ ...minsu, isRequester: true });
  expect(readFriendState()).toMatchObject({ relation: 'asked', activity: 'friend-requested' });
  // Status 404: the other user has withdrawn the request.
  jest.spyOn(BackendApis, 'rejectFriendRequest').mockImplementation(respondWith(404));
  await rejectFriend(minsu);
  expect(readFriendState()).toEqual(noRelation);
});

test('a new friend is listed as recent for a day', () => {
  const now = Date.parse('2026-05-02T12:00:00Z');
  const activityBefore = (hours: number, more: Partial<FriendActivity> = {}): FriendActivity => ({
    ...request,
    type: 'friend-accepted',
    createdAt: new Date(now - hours * 3_600_000).toISOString(),
    ...more,
  });
  const recent = filterCurrentActivities(
    [
      activityBefore(23),
      activityBefore(25),
      activityBefore(23, { type: 'friend-requested', acceptedQueue: true }),
      activityBefore(23, { type: 'friend-requested', rejectedQueue: true }),
      activityBefore(90, { type: 'friend-requested' }),
    ],
    now,
  );
  // What remains is the friend of 23 hours, the accepted request shown as a friend, and the open
  // request of 90 hours, since open requests don't expire. The friend of 25 hours and the rejected
  // request are dropped.
  expect(recent.map(({ type }) => type)).toEqual([
    'friend-accepted',
    'friend-accepted',
    'friend-requested',
  ]);
});
