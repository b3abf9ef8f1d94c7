import { computed } from 'mobx';
import type { ImageBanner } from '../../net/endpoints/banners';
import type { Friend, FriendActivity } from '../../net/endpoints/friends';
import type { LotteryItemResult } from '../../net/endpoints/orders';
import type { UserQuestion } from '../../net/endpoints/support';
import type { Contact } from '../../net/records/Contact';
import type { FeatureToggle } from '../../net/records/FeatureToggle';
import type { FriendFeed, GeneralFeed } from '../../net/records/Feed';
import type { LinkParams } from '../../net/records/LinkParams';
import type { AddressInfo, UserInfo } from '../../net/records/UserInfo';
import {
  byReference,
  byValue,
  createStore,
  extendStore,
  observedDeeply,
  unobserved,
  userScoped,
  writeOnly,
} from '../createStore';
import type { PressedProfile } from '../PressedProfile';
import { couponsInfo, setCouponsInfo } from './couponsInfo';

/** Until the first load, the user counts as a guest without an id. */
const initialUserInfo: UserInfo = {
  _id: '',
  userName: '',
  phoneNumber: '',
  needsLogin: true,
  isAdultAuthenticated: false,
  isVesmaTeam: false,
  followingSellerIds: [],
  isPayedUser: undefined,
  registeredAt: undefined,
  blockedReviewIds: [],
  alarmingSellerIds: [],
  testGroup: '',
};

const fields = createStore({
  /** Never change this object in place. */
  userInfo: byValue(initialUserInfo),
  /** Sent by hosted pages. The app adds these properties to its analytics events. */
  userProperties: userScoped(byReference<Record<string, unknown>>({})),
  userQuestions: userScoped(byReference<UserQuestion[]>([])),
  /** The default address on the backend. */
  userDefaultOrderAddressInfo: byReference<AddressInfo | Record<string, never>>({}),
  /** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
  newPhoneNumber: userScoped(unobserved('')),

  receivedCouponIdFromPush: writeOnly<string | undefined>(undefined),
  createdCouponGifts: userScoped(observedDeeply<{ _id: string }[]>([])),
  accumulatedPoints: userScoped(byReference(0)),

  toggles: byValue<FeatureToggle[]>([]),
  timeDealOpenPercent: observedDeeply<number | undefined>(undefined),
  /** Weights by `largeCategoryId`. They determine the order of the category tabs. */
  largeCategoryWeights: observedDeeply<Record<string, number>>({}),
  isGroceryRecommendationCondition: observedDeeply<boolean | undefined>(undefined),
  isApplianceRecommendationCondition: writeOnly<boolean | undefined>(undefined),
  isParentingRecommendationCondition: observedDeeply<boolean | undefined>(undefined),
  isBeautyRecommendationCondition: observedDeeply<boolean | undefined>(undefined),
  isFashionRecommendationCondition: observedDeeply<boolean | undefined>(undefined),
  isHealthRecommendationCondition: observedDeeply<boolean | undefined>(undefined),

  /** Identifies one visit to the app in usage reports. Changes when the app goes to the background. */
  userUsageId: byReference(''),
  currentTime: observedDeeply<Date | ''>(''),
  currentScreenName: byReference(''),
  /** The URL of the page in the focused `ShopWebPage`, '' if none is focused. */
  currentWebViewScreenUrl: byReference(''),
  /** `current` is the name of the focused route. */
  routeNameRef: byReference<{ current: string } | undefined>(undefined),
  /** While this is true, returning to the app doesn't refresh the user's data. */
  isBackgroundForNecessaryUtils: byReference(false),
  /** While this is true, returning to the app doesn't reset `isBackgroundForNecessaryUtils`. */
  isLoadingBlocked: byReference(true),

  isLoadingContact: writeOnly(false),
  /** Whether the app has sent contacts to the backend since the last start or sign-in. */
  uploadedContacts: writeOnly(false),
  userContactsInfo: userScoped(byReference<(Contact & { _id: string })[]>([])),
  giftEventContactInfo: userScoped(observedDeeply<{ receiverName: string }[]>([])),
  friendsInfo: userScoped(byReference<Friend[]>([])),
  potentialFriendIds: userScoped(byReference<string[]>([])),
  potentialFriendsInfo: userScoped(byReference<(Friend & { sentFriendRequest?: boolean })[]>([])),
  friendActivities: userScoped(byReference<FriendActivity[]>([])),
  friendFeeds: userScoped(observedDeeply<FriendFeed[]>([])),
  generalReviewFeeds: byReference<GeneralFeed[]>([]),
  generalTeamGatheringFeeds: byReference<GeneralFeed[]>([]),
  generalTotalFeeds: byReference<GeneralFeed[]>([]),
  /** Team purchases that still need members. */
  generalTotalFeedsABtest: byReference<GeneralFeed[]>([]),
  pressedProfile: userScoped(observedDeeply<Partial<PressedProfile>>({})),
  /** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
  latestQueryChangeTime: writeOnly(new Date()),

  isMainBannerExist: writeOnly<boolean | undefined>(undefined),
  imageBanners: byReference<ImageBanner[]>([]),
  imageRBSheets: byReference<ImageBanner[]>([]),
  imageBannersAll: writeOnly<ImageBanner[]>([]),
  quickLinkCount: byReference(0),
  quickLinkNotificationInfo: userScoped(observedDeeply<{ type: string; value?: string }[]>([])),

  // The next five fields describe accounts that the user has deleted.
  isLeftUser: userScoped(byReference(false)),
  loadedIsLeftUser: byReference(false),
  leftInfo: writeOnly<{ addressRegisterLogsNum?: number }[]>([]),
  serviceLeftNumber: writeOnly(0),
  leftUserRegisteredAddressLogsNum: userScoped(byReference(0)),

  /** Whether the app is reporting an opened link to the backend. Some purchases wait for this report. */
  uploadingUserLinkUsage: byReference(false),
  teamDealLinkDiscounts: userScoped(byReference<{ _id: string }[]>([])),
  discountTeamDeal: writeOnly<unknown[]>([]),
  /** Whether the latest purchase through a friend's reward link was the user's first purchase. */
  linkRewardNB: writeOnly(false),
  rewardLinkInfo: userScoped(
    observedDeeply<{
      itemId?: string;
      invitorId?: string;
      linkGeneratedId?: string;
      linkReceivedId?: string;
    }>({}),
  ),
  isNewUser: byReference(false),
  isJustPurchasedUser: writeOnly(false),
  cancelTeamGatheringItemSucceed: writeOnly(false),
  /** Becomes `true` when the user receives the coupon for a completed envelope mission. */
  isNowMissionSucceed: writeOnly(false),
  /** By product id. */
  lotteryItemResults: userScoped(byReference<Record<string, LotteryItemResult>>({})),
  reviewImageIsLoading: observedDeeply(false),
  /** The order whose review is being saved. */
  nowModifyingOrderId: observedDeeply(''),
  /** Adult products show an age-limit image unless this is true. */
  isSafeSearchOff: userScoped(observedDeeply(false)),

  closeMainRawBottomSheet: byReference(true),
  closePersonalPageBottomSheet: byReference(true),
  closeEvaluationModal: byReference(true),
  showMeetUpModal: observedDeeply(false),
  showSignUpModal: observedDeeply(false),
  showShortsSignUpModal: observedDeeply(false),

  floatingButtonStatus: byReference<{ isButtonVisible?: boolean; permissionGranted?: boolean }>({}),
  /** A key from the farming game. Checkout requires this key for the game's products. */
  grovioKey: observedDeeply(''),
  /** Whether the short-video service is open. */
  shortsClicked: observedDeeply<boolean | undefined>(undefined),
  shortsDynamicLink: observedDeeply<LinkParams | undefined>(undefined),
  shortsReload: observedDeeply<boolean | undefined>(undefined),
  /** Link params for the next mini-service that opens. They are kept while the user signs up. */
  userIsFrom: observedDeeply<LinkParams | undefined>(undefined),
});

export const userState = extendStore(fields, {
  couponsInfo,
  setCouponsInfo,
  // Observers of these values re-render less often than observers of `userInfo`.
  userId: computed(() => fields.userInfo._id),
  isGuest: computed(() => fields.userInfo.needsLogin),
});
