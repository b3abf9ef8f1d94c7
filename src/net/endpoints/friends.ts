/*
 * Sends the requests for friendships, contacts and the friend feed, mostly as thin calls on one
 * client for the main backend. Friend requests, friendships and activities use separate paths, and
 * the caller refreshes its own lists after a change because nothing is stored here. Three
 * functions do more than forward their arguments: `uploadShortsContacts` talks to a second
 * backend, `getUserContactInfo` unwraps the entries it receives, and `postFriendFeed` can finish
 * without sending anything.
 */
import { AppConfig } from '../../config/AppConfig';
import { onlyRecords } from '../onlyRecords';
import type { Contact } from '../records/Contact';
import type { FriendFeed, GeneralFeed } from '../records/Feed';
import type { Timestamp } from '../records/Order';
import { createServiceClient, dataOf } from '../service';

const { postQuery, get, post, put, remove } = createServiceClient('backendUrl');

export interface Friend {
  _id: string;
  userName: string;
  profile?: string;
  userImageUri?: string;
}

export interface UserWithFriendStatus extends Friend {
  isFriend?: boolean;
  isRequester?: boolean;
  isRequestee?: boolean;
}

export interface FriendActivity {
  _id: string;
  type: 'friend-accepted' | 'friend-requested';
  /** The other user. */
  transactorInfo: Friend;
  createdAt?: string;
  confirmedAt?: string;
  acceptedQueue?: unknown;
  rejectedQueue?: unknown;
}

export interface NewFeed {
  userInfo: object;
  feedType: string;
  contents: { imageUris?: readonly string[]; [member: string]: unknown };
}

/** To get the next page of a list, pass the number of entries that are already loaded. */
export const friends = {
  getPotentialFriendIds: () =>
    get<{ potentialFriendIds: string[]; potentialFriendsInfo: Friend[] }>(
      '/users/potential-friend-ids',
    ),
  // The parameter names give the direction. `requesteeId` is the user who receives the request; in
  // the next two functions `requesterId` is the user who sent it. Creating and rejecting share one
  // path and differ only in the HTTP method.
  postFriendRequest: (requesteeId: string) => post('/users/friend-requests', { requesteeId }),
  rejectFriendRequest: (requesterId: string) => put('/users/friend-requests', { requesterId }),
  addFriend: (requesterId: string) => post('/users/friends', { requesterId }),
  deleteFriend: (requesteeId: string) => remove('/users/friends', { requesteeId }),
  getFriendActivities: () => get<FriendActivity[]>('/users/friend-activities'),
  confirmNewFriends: (friendIds: readonly string[]) =>
    post('/users/friend-activities/confirm', { friendIds }),
  getUsersBasicInfo: (userIds: readonly string[]) =>
    postQuery<Friend[]>('/users/info-requests', { userIds }),
  // The encoding keeps the id inside one path segment: "a/b" becomes "a%2Fb" and adds no further
  // segment.
  getUserBasicInfo: (userId: string) =>
    get<UserWithFriendStatus>(`/users/basics/${encodeURIComponent(userId)}`),
  getUserBasicSocialInfo: (friendId: string) =>
    get<{ friendIds: string[]; reviewIds: string[] }>('/users/social-info/basic', { friendId }),

  uploadUserContacts: (contacts: readonly Contact[]) => post('/users/contacts', { contacts }),
  uploadShortsContacts: (contacts: readonly Contact[]) =>
    createServiceClient('shortsBackendUrl').withOptionalBody.post('/users/contacts', { contacts }),
  async getUserContactInfo(loadedContactsLength: number) {
    const entries = await dataOf(
      get<{ contacts: Contact & { _id?: string } }[]>('/users/friend/contacts', {
        loadedContactsLength,
      }),
    );
    // Each entry holds a single contact under the plural name `contacts`, so the result is a flat
    // list. If `onlyRecords` gives no list, `?.` passes `undefined` on to the caller.
    return onlyRecords(entries)?.map((entry) => entry.contacts);
  },

  getUserFriendFeeds: (loadedFeedsNumber: number) =>
    get<FriendFeed[]>('/users/feeds', { loadedFeedsNumber }),
  getUserGeneralReviewFeeds: (loadedFeedsNumber: number) =>
    get<GeneralFeed[]>('/users/feeds/general-review', {
      loadedFeedsNumber,
      codePushVersion: AppConfig.codePushVersion,
    }),
  getUserGeneralTeampurchaseFeeds: (loadedFeedsNumber: number) =>
    get<GeneralFeed[]>('/users/feeds/general-teampurchase', {
      loadedFeedsNumber,
      codePushVersion: AppConfig.codePushVersion,
    }),
  async postFriendFeed({ userInfo, feedType, contents }: NewFeed) {
    // A "ugc" feed with `imageUris: ['a']` resolves to `undefined` and no request is made, so
    // callers must not expect a `feedId`. Missing or empty `imageUris` make the test falsy, and
    // the feed is posted. Images in a feed of another type do not stop the request.
    if (feedType === 'ugc' && contents.imageUris?.length) return undefined;
    return post<{ feedId: string }>('/users/feed-no-images', { userInfo, feedType, contents });
  },
  deleteFriendFeed: (feedId: string) => remove('/users/friend/feed', { feedId }),
  setUserFeedCheckedTimeStamp: (feedCheckedAt: Timestamp) =>
    post('/users/feed-check', { feedCheckedAt }),
};
