import type { Friend, UserWithFriendStatus } from '../net/endpoints/friends';

/** The profile on the personal-page sheet. */
export interface PressedProfile extends UserWithFriendStatus {
  userId?: string;
  friendIds?: string[];
  reviewIds?: string[];
  mutualFriendsInfo?: Friend[];
}
