import { computed, runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { FriendFeed, GeneralFeed } from '../../net/records/Feed';
import type { Answer } from '../../net/service';
import { appendNew } from '../appendNew';
import { MatrixUtils } from '../MatrixUtils';
import { recordsOf } from '../recordsOf';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

export const loadedFriendFeedIds = computed(() => userState.friendFeeds.map(({ _id }) => _id));

export async function loadUserFriendFeeds(offset: number) {
  const page = await recordsOf(BackendApis.getUserFriendFeeds(offset));
  if (!page) return;
  if (offset) {
    userState.setFriendFeeds(appendNew(userState.friendFeeds, page));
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

export function updateFriendFeed(index: number, feed: FriendFeed) {
  runInAction(() => {
    userState.friendFeeds[index] = feed;
  });
}

export async function deleteFriendFeed(feedId: string) {
  const answer = await BackendApis.deleteFriendFeed(feedId);
  if (answer?.status === 200)
    userState.setFriendFeeds(userState.friendFeeds.filter(({ _id }) => _id !== feedId));
}

export async function setUserFeedCheckedTimeStamp() {
  const feedCheckedAt = new Date();
  changeUserInfo({ feedCheckedAt });
  await BackendApis.setUserFeedCheckedTimeStamp(feedCheckedAt);
}

/** Loads a page into one of the lists, and answers what was new in it. */
const generalFeedLoader =
  (
    load: (offset: number) => Promise<Answer<GeneralFeed[]> | undefined>,
    list: 'generalReviewFeeds' | 'generalTotalFeedsABtest',
  ) =>
  async (offset: number): Promise<GeneralFeed[] | undefined> => {
    const page = await recordsOf(load(offset), '_id', 'itemInfo');
    if (!page) return undefined;
    const before = offset ? userState[list] : [];
    const after = appendNew(before, page);
    runInAction(() => {
      userState[list] = after;
    });
    return after.slice(before.length);
  };

export const loadUserGeneralReviewFeeds = generalFeedLoader(
  BackendApis.getUserGeneralReviewFeeds,
  'generalReviewFeeds',
);
export const loadUserGeneralTeamGatheringFeeds = generalFeedLoader(
  BackendApis.getUserGeneralTeampurchaseFeeds,
  'generalTotalFeedsABtest',
);

/** Mixes the next reviews with the newest team purchases. Answers the reviews, or nothing when they could not be had. */
export async function loadUserGeneralTotalFeeds() {
  const reviews = await loadUserGeneralReviewFeeds(userState.generalReviewFeeds.length);
  const teams = await loadUserGeneralTeamGatheringFeeds(userState.generalTeamGatheringFeeds.length);
  const mixed = MatrixUtils.shuffleArray([...(reviews ?? []), ...(teams ?? [])]);
  if (mixed.length) userState.setGeneralTotalFeeds([...userState.generalTotalFeeds, ...mixed]);
  return reviews;
}
