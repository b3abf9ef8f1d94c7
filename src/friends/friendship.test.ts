import { BackendApis } from '../net/BackendApis';
import type { FriendActivity } from '../net/endpoints/friends';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import {
  acceptFriend,
  deleteFriend,
  recentActivities,
  rejectFriend,
  relationTo,
  sendFriendRequest,
  syncRelation,
} from './friendship';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const minsu = { _id: 'minsu', userName: '민수' };
const request: FriendActivity = { _id: 'minsu', type: 'friend-requested', transactorInfo: minsu };
const answerWith = (status: number) => async () => ({ status });

beforeEach(() => {
  UserStore.setUserInfo({ ...UserStore.userInfo, friendIds: [], friendRequesterIds: ['minsu'] });
  UserStore.setFriendActivities([request]);
  UserStore.setFriendsInfo([]);
});
afterEach(() => jest.restoreAllMocks());

const everywhere = () => ({
  relation: relationTo('minsu'),
  ids: UserStore.userInfo.friendRequesterIds,
  friends: UserStore.friendsInfo.map(({ _id }) => _id),
  activity: UserStore.friendActivities[0]?.type,
});

test('an accepted request changes every list at once, and a refusal takes all of it back', async () => {
  const add = jest.spyOn(BackendApis, 'addFriend').mockImplementation(answerWith(500));
  const before = everywhere();
  const accepting = acceptFriend(minsu);
  expect(everywhere()).toEqual({
    relation: 'friend',
    ids: [],
    friends: ['minsu'],
    activity: 'friend-accepted',
  });
  await accepting;
  expect(everywhere()).toEqual(before);

  add.mockImplementation(answerWith(200));
  await acceptFriend(minsu);
  jest.spyOn(BackendApis, 'deleteFriend').mockImplementation(answerWith(200));
  await deleteFriend(minsu);
  expect(everywhere()).toEqual({ relation: 'none', ids: [], friends: [], activity: undefined });
});

test.each([
  [2000, 'invited'],
  [2001, 'friend'],
  [404, 'none'],
])('a request that is answered with %d', async (status, relation) => {
  jest.spyOn(BackendApis, 'postFriendRequest').mockImplementation(answerWith(status));
  await sendFriendRequest({ _id: 'jiwoo', userName: '지우' });
  expect(relationTo('jiwoo')).toBe(relation);
});

test.each([
  ['taken', { isRequestee: true }, 'invited'],
  ['taken, and makes friends of both', { isFriend: true }, 'friend'],
  ['never taken', {}, 'none'],
])('a request whose answer is lost, and that is %s', async (_case, known, relation) => {
  const jiwoo = { _id: 'jiwoo', userName: '지우' };
  const tellFailure = jest.fn();
  jest.spyOn(BackendApis, 'postFriendRequest').mockResolvedValue(undefined);
  const data = { ...jiwoo, ...known };
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data });
  await sendFriendRequest(jiwoo, tellFailure);
  expect(relationTo('jiwoo')).toBe(relation);
  expect(tellFailure).toHaveBeenCalledTimes(relation === 'none' ? 1 : 0);
});

test('somebody who was just asked and accepts is a friend, also when a copy that lags is read next', async () => {
  setUpRequestSession();
  UserStore.changeUserInfo({ _id: 'me' });
  const jiwoo = { _id: 'jiwoo', userName: '지우' };
  jest.spyOn(BackendApis, 'postFriendRequest').mockImplementation(answerWith(200));
  await sendFriendRequest(jiwoo);
  const record = { ...UserStore.userInfo, friendRequesteeIds: [] };
  const relationAfter = async (read: object) => {
    const answer = { status: 200, data: { ...record, ...read } };
    jest.spyOn(BackendApis, 'loadUserInfo').mockResolvedValue(answer);
    await UserStore.loadUserInfo(true);
    return relationTo('jiwoo');
  };
  expect(await relationAfter({})).toBe('invited');
  expect(await relationAfter({ friendIds: ['jiwoo'] })).toBe('friend');
  expect(await relationAfter({})).toBe('friend');
});

test('what is answered to one member changes nothing for the next', async () => {
  jest.spyOn(BackendApis, 'addFriend').mockImplementation(async () => {
    UserStore.changeUserInfo({ _id: 'next', friendIds: [] });
    UserStore.setFriendsInfo([]);
    return { status: 500 };
  });
  const tellFailure = jest.fn();
  await acceptFriend(minsu, tellFailure);
  expect(tellFailure).not.toHaveBeenCalled();
  expect(UserStore.userInfo.friendRequesterIds).toEqual([]);
});

test('what the server knows better changes every list', async () => {
  const none = { relation: 'none', ids: [], friends: [], activity: undefined };
  syncRelation({ ...minsu, isFriend: true });
  expect(everywhere()).toEqual({ ...none, relation: 'friend', friends: ['minsu'] });
  syncRelation(minsu);
  expect(everywhere()).toEqual(none);
  syncRelation({ ...minsu, isRequester: true });
  expect(everywhere()).toMatchObject({ relation: 'asked', activity: 'friend-requested' });
  // The other one has taken the request back.
  jest.spyOn(BackendApis, 'rejectFriendRequest').mockImplementation(answerWith(404));
  await rejectFriend(minsu);
  expect(everywhere()).toEqual(none);
});

test('friends are news for a day', () => {
  const now = Date.parse('2026-05-02T12:00:00Z');
  const at = (hours: number, more: Partial<FriendActivity> = {}): FriendActivity => ({
    ...request,
    type: 'friend-accepted',
    createdAt: new Date(now - hours * 3_600_000).toISOString(),
    ...more,
  });
  const kept = recentActivities(
    [
      at(23),
      at(25),
      at(23, { type: 'friend-requested', acceptedQueue: true }),
      at(23, { type: 'friend-requested', rejectedQueue: true }),
      at(90, { type: 'friend-requested' }),
    ],
    now,
  );
  expect(kept.map(({ type }) => type)).toEqual([
    'friend-accepted',
    'friend-accepted',
    'friend-requested',
  ]);
});
