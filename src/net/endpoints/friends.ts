import { service } from '../service';

const { get } = service('backendUrl');

export interface Friend {
  _id: string;
  userName: string;
  profile?: string;
  userImageUri?: string;
}

export interface FriendActivity {
  _id: string;
  type: 'friend-accepted' | 'friend-requested';
  /** The other user. */
  transactorInfo: Friend;
  confirmedAt?: string;
}

export const friends = {
  getPotentialFriendIds: () =>
    get<{ potentialFriendIds: string[]; potentialFriendsInfo: Friend[] }>(
      '/users/potential-friend-ids',
    ),
  getFriendActivities: () => get<FriendActivity[]>('/users/friend-activities'),
};
