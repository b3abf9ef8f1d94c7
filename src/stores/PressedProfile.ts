import type { Friend } from '../net/endpoints/friends';

/** A user whose picture was pressed, as the personal-page sheet shows them. */
export interface PressedProfile extends Friend {
  userId?: string;
  isFriend?: boolean;
  isRequester?: boolean;
  isRequestee?: boolean;
  friendIds?: string[];
  reviewIds?: string[];
  mutualFriendsInfo?: Friend[];
}
