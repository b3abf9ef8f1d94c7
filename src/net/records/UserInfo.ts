import type { LinkParams } from './LinkParams';

/** Dates arrive as ISO 8601 texts. */
type ServerDate = string;

export type PaymentMethodType = 'nice-pay' | 'toss-pay' | 'payple' | 'kakao-pay';

export interface AddressInfo {
  addressId: string;
  recipient: string;
  postcode: string;
  /** What the search for the postal code gave. */
  postcodeAddress: string;
  /** What the user added to it. */
  detailAddress: string;
  recipientPhoneNumber: string;
  frontDoorPassword: string;
  receivingMethod: string;
  detailForReceivingMethod: string;
}

export interface CardInfo {
  paymentMethodId: string;
  /** The gateway's name for the stored card. */
  bid: string;
  cardCode?: string;
  cardFirstNumbers: string;
  cardLastNumbers: string;
  cardName: string;
  /** A card without it is NicePay's. */
  pgCompany?: PaymentMethodType;
}

export interface KakaoPayInfo {
  paymentMethodId: string;
  sid: string;
  kakayPayMethodType?: string;
  cardInfo?: unknown;
}

/** What the user wants to hear of. A choice never made is absent. */
export interface PushNotificationSetting {
  receivingPushNotification?: boolean;
  receivingAdsNotification?: boolean;
  receivingSmsNotification?: boolean;
  receivingNightNotification?: boolean;
  receivingEmailNotification?: boolean;
  receivingPurchaseToast?: boolean;
  receivingGrovioNotification?: boolean;
  receivingTenMinDealGrovioAttendanceNotification?: boolean;
  receivingFollowAlarmNotification?: boolean;
  receivingCheckInNotification?: boolean;
  receivingCheckInNotificationTime?: number;
  receivingOverProdNotification?: boolean;
  showMarketingResult?: boolean;
  pemziIsRunning?: boolean;
  nubeloIsRunning?: boolean;
}

/** Facts that features keep about a user, most of them set once. */
export interface PermanentMarks {
  FirstConversionNudge_activeStep?: number;
  newUserTeamPurchaseTutorial?: number;
  /** "v2" selects the newer farming page. */
  grovioFlag?: string;
  /** A day as "YYYY-MM-DD". */
  gifticonPing?: string;
  /** When the user was last asked for a review, and when for each order, by its id. */
  reviewNudgeModal?: { updatedAt?: ServerDate; [orderId: string]: ServerDate | undefined };
  [mark: string]: unknown;
}

export interface MeetUpInfo {
  _id: string;
  membersInfo: { userId: string; userName?: string; userImageUri?: string }[];
  /** While it is true the user pays team prices for single purchases too. */
  meetUpCompleted?: boolean;
  meetUpEndsAt?: ServerDate;
  cancelGatheringAt?: ServerDate;
}

export interface AttendanceInfo {
  attendanceId: string;
  startedAt: ServerDate;
  attendanceNumber: number;
}

export interface EnvelopeMissionInfo {
  envelopeMissionId: string;
  /** Won. */
  accumulatedAmount: number;
  startedAt: ServerDate | Date;
}

/** The record of the device's user, guest or member, as the backend holds it. Changed by storing copies only. */
export interface UserInfo {
  /** 24 hex digits; an empty text before the first load. */
  _id: string;
  userName: string;
  phoneNumber: string;
  /** True for a guest. */
  needsLogin: boolean;
  isAdultAuthenticated: boolean;
  /** A member of Vesma's staff. */
  isVesmaTeam: boolean;
  isPayedUser?: boolean;
  latestPayedAt?: ServerDate;
  registeredAt?: ServerDate;
  createdAt?: ServerDate;
  gender?: string;
  /** Groups that the server chose, by test name; a sign-in sends them back, so that the member keeps them. */
  testGroup: Record<string, string> | '';
  /** The account is restricted. */
  isLimited?: boolean;
  permanentMarks?: PermanentMarks;
  pushNotificationSetting?: PushNotificationSetting;
  followingSellerIds: string[];
  alarmingSellerIds: string[];
  blockedReviewIds: string[];

  friendIds?: string[];
  friendRequesterIds?: string[];
  friendRequesteeIds?: string[];
  contacts?: { name: string; phoneNumber: string }[];
  feedCheckedAt?: ServerDate | Date;

  /** An empty record when there is no default address. */
  defaultAddressInfo?: AddressInfo | Record<string, never>;
  addressesInfo?: AddressInfo[];
  addressRegisterLogsNum?: number;
  cardsInfo?: CardInfo[];
  representativeCardInfo?: CardInfo;
  defaultPaymentMethod?: { paymentMethodType: PaymentMethodType };
  kakaoPayInfo?: KakaoPayInfo;

  attendanceInfo?: AttendanceInfo;
  envelopeMissionInfo?: EnvelopeMissionInfo;
  /** Multiplies the mission's steps. */
  envelopeMissionParameter?: number;
  envelopeMissionPenalty?: number;
  acceptedPenalty?: unknown;
  meetUpInfo?: MeetUpInfo;

  userImageUri?: string;
  thumbnailUserImageUri?: string;
  bodySizeInfo?: {
    height?: number;
    weight?: number;
    footSize?: number;
    /** Of a woman, from 44 to 99. */
    top?: number;
    maleTop?: string;
    /** In inches. */
    waist?: number;
    fashionGender?: string;
  };
  /** Present once the user has proved who they are. */
  selfAuthenticationInfoLogs?: unknown;
  /** Of all links that the user arrived by. */
  initialDynamicLinkParams?: LinkParams & { checkedAt?: ServerDate };
  /** By the id of the large category. */
  weightsPerLargeCategories?: Record<string, number>;
  /** By the id of the large and then of the medium category. */
  weightsPerMediumCategories?: Record<string, Record<string, number>>;
  /** The versions last reported for this user. */
  codePushVersion?: string;
  appVersion?: string;
}
