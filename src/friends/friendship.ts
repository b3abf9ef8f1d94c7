import { runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import type { Acquaintance, Friend, FriendActivity } from '../net/endpoints/friends';
import type { Answer } from '../net/service';
import { alert } from '../platform/dialogs';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import {
  heedRelation,
  listsWith,
  noteRelation,
  type Relation,
  relationIn,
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
    UserStore.showUserInfo(listsWith(UserStore.userInfo, _id, relation));
    UserStore.deleteUserFriend(_id);
    if (relation === 'friend') UserStore.addUserFriendInfo(_id, userName, profile, userImageUri);
    const others = UserStore.friendActivities.filter(isOther);
    UserStore.setFriendActivities(activity ? [activity, ...others] : others);
  });
}

const newsOf = (
  { _id, userName, profile, userImageUri }: Friend,
  type: FriendActivity['type'],
): FriendActivity => ({
  transactorInfo: { _id, userName, profile, userImageUri },
  ...activityOf(_id),
  _id,
  type,
  createdAt: new Date(serverNow()).toISOString(),
});
const newFriend = (person: Friend) => newsOf(person, 'friend-accepted');

/** What the server says of somebody holds, unless the user has changed it just now. */
export function learnRelation(person: Acquaintance) {
  const { _id, isFriend, isRequester, isRequestee } = person;
  if (_id === UserStore.userInfo._id) return;
  const read = isFriend ? 'friend' : isRequester ? 'asked' : isRequestee ? 'invited' : 'none';
  const relation = heedRelation(_id, read);
  if (relation === relationTo(_id)) return;
  setRelation(
    person,
    relation,
    relation === 'asked' ? newsOf(person, 'friend-requested') : undefined,
  );
}

const became = 2001;
const notThere = 404;

/**
 * Shows the change at once, and takes it back when the server refuses. Answers the status of one that was taken. After a
 * lost answer the server is asked how the two stand.
 */
async function change(
  person: Friend,
  [relation, activity]: [Relation, FriendActivity?],
  send: (id: string) => Promise<Answer | undefined>,
  tellFailure = toastFailure,
): Promise<number | undefined> {
  const user = UserStore.userInfo._id;
  const before = [relationTo(person._id), activityOf(person._id)] as const;
  const request = send(person._id);
  noteRelation(person._id, before[0], relation, request);
  setRelation(person, relation, activity);
  const answer = await request;
  const known = answer ? undefined : (await BackendApis.getUserBasicInfo(person._id))?.data;
  const status = answer?.status ?? 0;
  // Somebody else has signed in.
  if (UserStore.userInfo._id !== user) return undefined;
  if ([200, 2000, became].includes(status)) return status;
  // What the other one has taken back already is gone, as the user wants it.
  if (relation === 'none' && status === notThere) return status;
  if (known?._id) {
    learnRelation(known);
    const present = relationTo(person._id);
    if (present === relation) return 200;
    if (present === 'friend' && relation === 'invited') return became;
  } else setRelation(person, ...before);
  tellFailure();
  return undefined;
}

export const acceptFriend = (person: Friend, tellFailure?: () => void) =>
  change(person, ['friend', newFriend(person)], BackendApis.addFriend, tellFailure);

export const rejectFriend = (person: Friend) =>
  change(person, ['none'], BackendApis.rejectFriendRequest);

export const deleteFriend = (person: Friend) => change(person, ['none'], BackendApis.deleteFriend);

/** Whoever had asked the other way round is a friend from now on. */
export async function askFriend(person: Friend, tellFailure?: () => void) {
  const status = await change(person, ['invited'], BackendApis.postFriendRequest, tellFailure);
  if (status !== became) return;
  const friend = newFriend(person);
  noteRelation(person._id, 'asked', 'friend');
  setRelation(person, 'friend', { ...friend, confirmedAt: friend.createdAt });
  alert('친구 추가 안내', `${person.userName}님과 바로 친구가 되었습니다.`, [
    { text: '확인', style: 'cancel' },
  ]);
}

const dayMs = 86_400_000;

/** What is still news: friends of the last day, and requests that wait for an answer. */
export const presentActivities = (activities: readonly FriendActivity[], now = serverNow()) =>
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
