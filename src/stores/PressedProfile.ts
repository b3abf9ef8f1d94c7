import type { Friend, UserWithFriendStatus } from '../net/endpoints/friends';

/** The user whose picture was tapped, as the personal-page sheet shows them. */
export interface PressedProfile extends UserWithFriendStatus {
  userId?: string;
  friendIds?: string[];
  reviewIds?: string[];
  mutualFriendsInfo?: Friend[];
}
