import { runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import type { Acquaintance, Friend, FriendActivity } from '../net/endpoints/friends';
import type { ServiceResponse } from '../net/service';
import { alert } from '../platform/dialogs';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import {
  applyRelationOverride,
  overrideRelation,
  type Relation,
  relationIn,
  withRelation,
} from '../stores/user/relations';
import { toastFailure } from '../stores/user/toast';
import { timeOf } from '../text/inKorea';

const activityOf = (id: string) => UserStore.friendActivities.find(({ _id }) => _id === id);

/** For observers. */
export function relationTo(id: string): Relation {
  if (UserStore.friendsInfo.some(({ _id }) => _id === id)) return 'friend';
  if (activityOf(id)?.type === 'friend-requested') return 'asked';
  return relationIn(UserStore.userInfo, id);
}

/** The stores hold a friendship in four places, which change together. */
function setRelation(person: Friend, relation: Relation, activity?: FriendActivity) {
  const { _id, userName, profile, userImageUri } = person;
  const isOther = (each: { _id: string }) => each._id !== _id;
  runInAction(() => {
    UserStore.mergeUserInfo(withRelation(UserStore.userInfo, _id, relation));
    UserStore.deleteUserFriend(_id);
    if (relation === 'friend') UserStore.addUserFriendInfo(_id, userName, profile, userImageUri);
    const others = UserStore.friendActivities.filter(isOther);
    UserStore.setFriendActivities(activity ? [activity, ...others] : others);
  });
}

const createActivity = (
  { _id, userName, profile, userImageUri }: Friend,
  type: FriendActivity['type'],
): FriendActivity => ({
  transactorInfo: { _id, userName, profile, userImageUri },
  ...activityOf(_id),
  _id,
  type,
  createdAt: new Date(serverNow()).toISOString(),
});
const newFriend = (person: Friend) => createActivity(person, 'friend-accepted');

/** What the server says of somebody holds, unless the user has changed it just now. */
export function syncRelation(person: Acquaintance) {
  const { _id, isFriend, isRequester, isRequestee } = person;
  if (_id === UserStore.userInfo._id) return;
  const read = isFriend ? 'friend' : isRequester ? 'asked' : isRequestee ? 'invited' : 'none';
  const relation = applyRelationOverride(_id, read);
  if (relation === relationTo(_id)) return;
  setRelation(
    person,
    relation,
    relation === 'asked' ? createActivity(person, 'friend-requested') : undefined,
  );
}

const becameFriendsStatus = 2001;
const notFoundStatus = 404;

/**
 * Shows the change at once, and takes it back when the server refuses. Answers the status of one that was taken. After a
 * lost answer the server is asked how the two stand.
 */
async function changeOptimistically(
  person: Friend,
  [relation, activity]: [Relation, FriendActivity?],
  send: (id: string) => Promise<ServiceResponse | undefined>,
  tellFailure = toastFailure,
): Promise<number | undefined> {
  const user = UserStore.userInfo._id;
  const before = [relationTo(person._id), activityOf(person._id)] as const;
  const request = send(person._id);
  overrideRelation(person._id, before[0], relation, request);
  setRelation(person, relation, activity);
  const answer = await request;
  const known = answer ? undefined : (await BackendApis.getUserBasicInfo(person._id))?.data;
  const status = answer?.status ?? 0;
  // Somebody else has signed in.
  if (UserStore.userInfo._id !== user) return undefined;
  if ([200, 2000, becameFriendsStatus].includes(status)) return status;
  // What the other one has taken back already is gone, as the user wants it.
  if (relation === 'none' && status === notFoundStatus) return status;
  if (known?._id) {
    syncRelation(known);
    const present = relationTo(person._id);
    if (present === relation) return 200;
    if (present === 'friend' && relation === 'invited') return becameFriendsStatus;
  } else setRelation(person, ...before);
  tellFailure();
  return undefined;
}

export const acceptFriend = (person: Friend, tellFailure?: () => void) =>
  changeOptimistically(person, ['friend', newFriend(person)], BackendApis.addFriend, tellFailure);

export const rejectFriend = (person: Friend) =>
  changeOptimistically(person, ['none'], BackendApis.rejectFriendRequest);

export const deleteFriend = (person: Friend) =>
  changeOptimistically(person, ['none'], BackendApis.deleteFriend);

/** Whoever had asked the other way round is a friend from now on. */
export async function sendFriendRequest(person: Friend, tellFailure?: () => void) {
  const status = await changeOptimistically(
    person,
    ['invited'],
    BackendApis.postFriendRequest,
    tellFailure,
  );
  if (status !== becameFriendsStatus) return;
  const friend = newFriend(person);
  overrideRelation(person._id, 'asked', 'friend');
  setRelation(person, 'friend', { ...friend, confirmedAt: friend.createdAt });
  alert('친구 추가 안내', `${person.userName}님과 바로 친구가 되었습니다.`, [
    { text: '확인', style: 'cancel' },
  ]);
}

const dayMs = 86_400_000;

/** What is still news: friends of the last day, and requests that wait for an answer. */
export const recentActivities = (activities: readonly FriendActivity[], now = serverNow()) =>
  activities
    .map(
      (activity): FriendActivity =>
        activity.type === 'friend-requested' && activity.acceptedQueue
          ? { ...activity, type: 'friend-accepted' }
          : activity,
    )
    .filter(({ type, createdAt, rejectedQueue }) =>
      type === 'friend-accepted' ? !(now - timeOf(createdAt) > dayMs) : !rejectedQueue,
    );
