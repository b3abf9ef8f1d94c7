import { BackendApis } from '../../net/BackendApis';
import { onlyRecords, onlyTexts } from '../../net/onlyRecords';
import { appendNew } from '../appendNew';
import { forThisSession } from '../forThisSession';
import { recordsOf } from '../recordsOf';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

export async function loadPotentialFriendIds() {
  if (!userState.userInfo.phoneNumber) return;
  const answer = await forThisSession(BackendApis.getPotentialFriendIds());
  if (answer?.status !== 200 || !answer.data) return;
  userState.setPotentialFriendIds(onlyTexts(answer.data.potentialFriendIds) ?? []);
  userState.setPotentialFriendsInfo(onlyRecords(answer.data.potentialFriendsInfo) ?? []);
}

export async function loadFriendActivities() {
  const activities = await recordsOf(BackendApis.getFriendActivities());
  if (activities) userState.setFriendActivities(activities);
}

const friendsAtOnce = 30;

/** Loads the next friends. `friendIds` of the user holds those still to load. */
export async function loadFriendsInfo() {
  const loaded = new Set(userState.friendsInfo.map(({ _id }) => _id));
  const missing = (userState.userInfo.friendIds ?? []).filter((id) => !loaded.has(id));
  if (!missing.length) return;
  changeUserInfo({ friendIds: missing.slice(friendsAtOnce) });
  const friends = await recordsOf(BackendApis.getUsersBasicInfo(missing.slice(0, friendsAtOnce)));
  if (friends) userState.setFriendsInfo(appendNew(userState.friendsInfo, friends));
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
