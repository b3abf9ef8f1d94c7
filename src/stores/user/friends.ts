import { BackendApis } from '../../net/BackendApis';
import { appendNew } from '../appendNew';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

export async function loadPotentialFriendIds() {
  if (!userState.userInfo.phoneNumber) return;
  const answer = await BackendApis.getPotentialFriendIds();
  if (answer?.status !== 200 || !answer.data) return;
  userState.setPotentialFriendIds(answer.data.potentialFriendIds);
  userState.setPotentialFriendsInfo(answer.data.potentialFriendsInfo);
}

export async function loadFriendActivities() {
  const answer = await BackendApis.getFriendActivities();
  if (answer?.status === 200 && answer.data) userState.setFriendActivities(answer.data);
}

const friendsAtOnce = 30;

/** Loads the next friends. `friendIds` of the user holds those still to load. */
export async function loadFriendsInfo() {
  const loaded = new Set(userState.friendsInfo.map(({ _id }) => _id));
  const missing = (userState.userInfo.friendIds ?? []).filter((id) => !loaded.has(id));
  if (!missing.length) return;
  const answer = await BackendApis.getUsersBasicInfo(missing.slice(0, friendsAtOnce));
  changeUserInfo({ friendIds: missing.slice(friendsAtOnce) });
  if (answer?.status === 200 && answer.data)
    userState.setFriendsInfo(appendNew(userState.friendsInfo, answer.data));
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
