import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords, onlyTexts } from '../../net/onlyRecords';
import type { UserInfo } from '../../net/records/UserInfo';
import { appendNewItems } from '../appendNewItems';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { createRetryingLoader } from '../sync/retryingLoader';
import { userState } from './userState';

export async function loadPotentialFriendIds() {
  if (!userState.userInfo.phoneNumber) return;
  const response = await ifSameSession(BackendApis.getPotentialFriendIds());
  if (response?.status !== 200 || !response.data) return;
  userState.setPotentialFriendIds(onlyTexts(response.data.potentialFriendIds) ?? []);
  userState.setPotentialFriendsInfo(onlyRecords(response.data.potentialFriendsInfo) ?? []);
}

export const loadFriendActivities = createRetryingLoader(
  () =>
    loadLatest(
      () => userState.friendActivities,
      () =>
        recordsIfSameSession(
          BackendApis.getFriendActivities(),
          '_id',
          'transactorInfo._id',
          'transactorInfo.userName',
        ),
      userState.setFriendActivities,
    ),
  { isOnDemand: true },
);

const friendsPageSize = 30;

/** Loads the profiles of up to 30 more friends. Moves these friends from `friendIds` to `friendsInfo`. */
export async function loadFriendsInfo(): Promise<boolean> {
  const loaded = new Set(userState.friendsInfo.map(({ _id }) => _id));
  const missing = (userState.userInfo.friendIds ?? []).filter((id) => !loaded.has(id));
  if (!missing.length) return true;
  const requestedIds = missing.slice(0, friendsPageSize);
  const friends = await recordsIfSameSession(BackendApis.getUsersBasicInfo(requestedIds), '_id');
  if (!friends) return false;
  // Drops friends who were removed during the request.
  const { friendIds = [] } = userState.userInfo;
  const ids = new Set(friendIds);
  const currentFriends = friends.filter(({ _id }) => ids.has(_id));
  runInAction(() => {
    userState.setFriendsInfo(appendNewItems(userState.friendsInfo, currentFriends));
    userState.setUserInfo({
      ...userState.userInfo,
      friendIds: friendIds.filter((id) => !requestedIds.includes(id)),
    });
  });
  return true;
}

/**
 * Removes the profiles of users who are no longer friends. Pass the backend's user record, because the store's
 * `friendIds` isn't complete.
 */
export function pruneFriends({ friendIds }: UserInfo) {
  const ids = new Set(onlyTexts(friendIds));
  userState.setFriendsInfo(userState.friendsInfo.filter(({ _id }) => ids.has(_id)));
}

export function deleteUserFriend(id: string) {
  userState.setFriendsInfo(userState.friendsInfo.filter(({ _id }) => _id !== id));
}

export function addUserFriendInfo(
  _id: string,
  userName: string,
  profile?: string,
  userImageUri?: string,
) {
  deleteUserFriend(_id);
  userState.setFriendsInfo([...userState.friendsInfo, { _id, userName, profile, userImageUri }]);
}
