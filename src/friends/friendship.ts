/*
 * Keeps the relation between the signed-in user and other users, in UserStore and at the backend.
 * getRelation derives it from three lists, and setRelation rewrites all three together. User
 * actions go through changeOptimistically, which updates the store first and then confirms,
 * corrects or rolls back the change. Records from the backend enter through applyBackendRelation,
 * where a recent change by the user can take precedence.
 */
import { runInAction } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import type { Friend, FriendActivity, UserWithFriendStatus } from '../net/endpoints/friends';
import { retryOnce } from '../net/idempotencyKeys';
import type { ServiceResponse } from '../net/service';
import { alert } from '../platform/dialogs';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import {
  applyRelationOverride,
  findRelation,
  overrideRelation,
  type UserRelation,
  withRelation,
} from '../stores/user/relations';
import { showFailureToast } from '../stores/user/toast';
import { toEpochMs } from '../text/toKoreanTime';

const findActivity = (id: string) => UserStore.friendActivities.find(({ _id }) => _id === id);

/** Components that call this function have to be an `observer`. */
export function getRelation(id: string): UserRelation {
  // The order decides when the lists disagree: a friend comes first, then an open request, then
  // the IDs in the user's record.
  if (UserStore.friendsInfo.some(({ _id }) => _id === id)) return 'friend';
  if (findActivity(id)?.type === 'friend-requested') return 'asked';
  return findRelation(UserStore.userInfo, id);
}

function setRelation(otherUser: Friend, relation: UserRelation, activity?: FriendActivity) {
  const { _id, userName, profile, userImageUri } = otherUser;
  const isOtherUser = (each: { _id: string }) => each._id !== _id;
  // One action groups the changes, so observers don't react to a state in which only some lists
  // are updated.
  runInAction(() => {
    UserStore.mergeUserInfo(withRelation(UserStore.userInfo, _id, relation));
    // Deleting comes before adding; the other way round, a new friend would be removed again.
    UserStore.deleteUserFriend(_id);
    if (relation === 'friend') UserStore.addUserFriendInfo(_id, userName, profile, userImageUri);
    const otherActivities = UserStore.friendActivities.filter(isOtherUser);
    UserStore.setFriendActivities(activity ? [activity, ...otherActivities] : otherActivities);
  });
}

/**
 * The spread order matters: an existing activity keeps its `transactorInfo` and other fields, but
 * its type and time are replaced.
 */
const createActivity = (
  { _id, userName, profile, userImageUri }: Friend,
  type: FriendActivity['type'],
): FriendActivity => ({
  transactorInfo: { _id, userName, profile, userImageUri },
  ...findActivity(_id),
  _id,
  type,
  createdAt: new Date(serverNow()).toISOString(),
});
const newFriend = (otherUser: Friend) => createActivity(otherUser, 'friend-accepted');

/** Saves the friendship status from the backend, unless the user has just changed the status. */
export function applyBackendRelation(otherUser: UserWithFriendStatus) {
  const { _id, isFriend, isRequester, isRequestee } = otherUser;
  if (_id === UserStore.userInfo._id) return;
  // If several flags are set, the first match wins, so a friendship outranks a request.
  const backendRelation = isFriend
    ? 'friend'
    : isRequester
      ? 'asked'
      : isRequestee
        ? 'invited'
        : 'none';
  const relation = applyRelationOverride(_id, backendRelation);
  // An unchanged relation returns here, which keeps the existing activity and its `createdAt`.
  if (relation === getRelation(_id)) return;
  setRelation(
    otherUser,
    relation,
    relation === 'asked' ? createActivity(otherUser, 'friend-requested') : undefined,
  );
}

const becameFriendsStatus = 2001;
const notFoundStatus = 404;

/** Shows the new relation before the backend responds. Returns `undefined` on failure. */
async function changeOptimistically(
  otherUser: Friend,
  [relation, activity]: [UserRelation, FriendActivity?],
  sendRequest: (id: string) => Promise<ServiceResponse | undefined>,
  showFailure = showFailureToast,
): Promise<number | undefined> {
  const currentUserId = UserStore.userInfo._id;
  // Has to be read before setRelation overwrites both values; the tuple matches the last two
  // parameters of setRelation.
  const previousState = [getRelation(otherUser._id), findActivity(otherUser._id)] as const;
  const request = sendRequest(otherUser._id);
  overrideRelation(otherUser._id, previousState[0], relation, request);
  setRelation(otherUser, relation, activity);
  const response = await request;
  // Without a response, the backend may or may not have made the change, so the user's current
  // record is fetched to find out.
  const fetchedUser = response
    ? undefined
    : (await BackendApis.getUserBasicInfo(otherUser._id))?.data;
  const status = response?.status ?? 0;
  // Another user may have signed in during the request.
  if (UserStore.userInfo._id !== currentUserId) return undefined;
  if ([200, 2000, becameFriendsStatus].includes(status)) return status;
  // Status 404: the friendship or request has already been removed.
  if (relation === 'none' && status === notFoundStatus) return status;
  // A fetched record settles the relation. If it is the wanted one, the lost response counts as
  // 200; if a sent request turns out to be a friendship, 2001 lets sendFriendRequest finish as it
  // would after a normal response. Without a record, the previous relation and activity return.
  if (fetchedUser?._id) {
    applyBackendRelation(fetchedUser);
    const currentRelation = getRelation(otherUser._id);
    if (currentRelation === relation) return 200;
    if (currentRelation === 'friend' && relation === 'invited') return becameFriendsStatus;
  } else setRelation(otherUser, ...previousState);
  showFailure();
  return undefined;
}

/**
 * newFriend runs before the store changes, so it can carry over the fields of the open request's
 * activity.
 */
export const acceptFriend = (otherUser: Friend, showFailure?: () => void) =>
  changeOptimistically(
    otherUser,
    ['friend', newFriend(otherUser)],
    BackendApis.addFriend,
    showFailure,
  );

/**
 * A repeated request may find the relation already removed; a 404 then counts as success.
 */
export const rejectFriend = (otherUser: Friend) =>
  changeOptimistically(otherUser, ['none'], (id) =>
    retryOnce(() => BackendApis.rejectFriendRequest(id)),
  );

export const deleteFriend = (otherUser: Friend) =>
  changeOptimistically(otherUser, ['none'], (id) => retryOnce(() => BackendApis.deleteFriend(id)));

/** Sends a friend request. If the other user has already sent one, the two users become friends immediately. */
export async function sendFriendRequest(otherUser: Friend, showFailure?: () => void) {
  const status = await changeOptimistically(
    otherUser,
    ['invited'],
    BackendApis.postFriendRequest,
    showFailure,
  );
  if (status !== becameFriendsStatus) return;
  const friend = newFriend(otherUser);
  // The other user had asked first, so 'asked' is the relation being replaced here.
  overrideRelation(otherUser._id, 'asked', 'friend');
  setRelation(otherUser, 'friend', { ...friend, confirmedAt: friend.createdAt });
  alert('친구 추가 안내', `${otherUser.userName}님과 바로 친구가 되었습니다.`, [
    { text: '확인', style: 'cancel' },
  ]);
}

/**
 * 24 hours in milliseconds. The filter keeps a friend of exactly this age, and also one whose age
 * is NaN, because neither passes the `>` comparison. Requests marked as accepted are turned into
 * friends first, so the limit applies to them too.
 */
const dayMs = 86_400_000;

/** Returns friends who were added in the last day, and open friend requests. */
export const filterCurrentActivities = (activities: readonly FriendActivity[], now = serverNow()) =>
  activities
    .map(
      (activity): FriendActivity =>
        activity.type === 'friend-requested' && activity.acceptedQueue
          ? { ...activity, type: 'friend-accepted' }
          : activity,
    )
    .filter(({ type, createdAt, rejectedQueue }) =>
      type === 'friend-accepted' ? !(now - toEpochMs(createdAt) > dayMs) : !rejectedQueue,
    );
