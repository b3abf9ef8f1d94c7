import type { Friend, UserWithFriendStatus } from '../net/endpoints/friends';

/** A user whose picture was pressed, as the personal-page sheet shows them. */
export interface PressedProfile extends UserWithFriendStatus {
  userId?: string;
  friendIds?: string[];
  reviewIds?: string[];
  mutualFriendsInfo?: Friend[];
}
