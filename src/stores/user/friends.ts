import { BackendApis } from '../../net/BackendApis';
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
