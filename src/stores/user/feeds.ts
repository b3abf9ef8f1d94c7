import { computed, runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { FriendFeed, GeneralFeed } from '../../net/records/Feed';
import type { ServiceResponse } from '../../net/service';
import { appendNewItems } from '../appendNewItems';
import { MatrixUtils } from '../MatrixUtils';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { loadPage, refetchPages } from '../sync/loadPage';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const loadedFriendFeedIds = computed(() => userState.friendFeeds.map(({ _id }) => _id));

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function loadUserFriendFeeds(offset: number) {
  const page = await recordsIfSameSession(BackendApis.getUserFriendFeeds(offset));
  if (!page) return;
  if (offset) {
    userState.setFriendFeeds(appendNewItems(userState.friendFeeds, page));
  } else {
    userState.setFriendFeeds(page);
    BackendApis.recordEventLog('FriendFeedScreen', `loaded ${page.length} feeds`);
  }
}

export function addNewFriendFeed(
  _id: string,
  feedType: string,
  transactorId: string,
  transactorName: string,
  transactorImageUri: string | undefined,
  feedInfo: unknown,
  createdAt: string | Date,
  pressedLike: boolean,
  numLikes: number,
  likedUsersInfo: unknown[],
  numComments = 0,
  commentsInfo: unknown[] = [],
) {
  const feed: FriendFeed = {
    _id,
    feedType,
    transactorId,
    transactorName,
    transactorImageUri,
    feedInfo,
    createdAt,
    pressedLike,
    numLikes,
    likedUsersInfo,
    numComments,
    commentsInfo,
  };
  userState.setFriendFeeds([feed, ...userState.friendFeeds]);
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function updateFriendFeed(index: number, feed: FriendFeed) {
  runInAction(() => {
    userState.friendFeeds[index] = feed;
  });
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function deleteFriendFeed(feedId: string) {
  const response = await BackendApis.deleteFriendFeed(feedId);
  if (response?.status === 200)
    userState.setFriendFeeds(userState.friendFeeds.filter(({ _id }) => _id !== feedId));
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function setUserFeedCheckedTimeStamp() {
  const feedCheckedAt = new Date();
  changeUserInfo({ feedCheckedAt });
  await BackendApis.setUserFeedCheckedTimeStamp(feedCheckedAt);
}

const generalFeed = (
  list: 'generalReviewFeeds' | 'generalTotalFeedsABtest',
  load: (offset: number) => Promise<ServiceResponse<GeneralFeed[]> | undefined>,
) => ({
  read: () => userState[list],
  write: (feeds: GeneralFeed[]) => {
    userState[list] = feeds;
  },
  fetchPage: (start: number) => recordsIfSameSession(load(start), '_id', 'itemInfo', 'createdAt'),
});
const reviewFeed = generalFeed('generalReviewFeeds', BackendApis.getUserGeneralReviewFeeds);
const teamFeed = generalFeed(
  'generalTotalFeedsABtest',
  BackendApis.getUserGeneralTeampurchaseFeeds,
);

export const loadUserGeneralReviewFeeds = (offset: number) => loadPage(offset, reviewFeed);
export const loadUserGeneralTeamGatheringFeeds = (offset: number) => loadPage(offset, teamFeed);
export const refetchReviewFeeds = () => refetchPages(reviewFeed);
/** Refetches the list, because teams fill up and expire. */
export const refetchTeamGatheringFeeds = () => refetchPages(teamFeed);

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function loadUserGeneralTotalFeeds() {
  const reviews = await loadUserGeneralReviewFeeds(userState.generalReviewFeeds.length);
  const teams = await loadUserGeneralTeamGatheringFeeds(userState.generalTeamGatheringFeeds.length);
  const mixed = MatrixUtils.shuffleArray([...(reviews ?? []), ...(teams ?? [])]);
  if (mixed.length) userState.setGeneralTotalFeeds([...userState.generalTotalFeeds, ...mixed]);
  return reviews;
}
