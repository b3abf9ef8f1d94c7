/*
 * Shows the pressed profile from UserStore at once, then requests the user's social info and
 * writes the friend IDs, review IDs and mutual friends back into the same profile, which
 * re-renders the observer.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import { onlyTexts } from '../net/onlyRecords';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { FriendComponent } from './FriendComponent';

async function completeProfile(id: string) {
  const response = await ifSameSession(BackendApis.getUserBasicSocialInfo(id));
  const { pressedProfile, friendsInfo } = UserStore;
  // The user may have opened another profile during the request.
  if (response?.status !== 200 || !response.data || pressedProfile._id !== id) return;
  const friendIds = onlyTexts(response.data.friendIds) ?? [];
  // Mutual friends are the current user's friends whose IDs are in this set.
  const friendIdSet = new Set(friendIds);
  UserStore.setPressedProfile({
    ...pressedProfile,
    friendIds,
    reviewIds: onlyTexts(response.data.reviewIds) ?? [],
    mutualFriendsInfo: friendsInfo.filter(({ _id }) => friendIdSet.has(_id)),
  });
}

export const PersonalPageSheetContent = observer(function PersonalPageSheetContent() {
  const { pressedProfile } = UserStore;
  const { _id } = pressedProfile;
  // Depends on the ID alone, because completeProfile replaces the profile object and would
  // otherwise trigger itself again.
  useEffect(() => {
    if (_id) completeProfile(_id);
  }, [_id]);
  return <FriendComponent item={pressedProfile} teamdeal />;
});
