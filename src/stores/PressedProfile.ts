import type { Friend, UserWithFriendStatus } from '../net/endpoints/friends';

/** The profile that the user has tapped. */
export interface PressedProfile extends UserWithFriendStatus {
  userId?: string;
  friendIds?: string[];
  reviewIds?: string[];
  mutualFriendsInfo?: Friend[];
}
