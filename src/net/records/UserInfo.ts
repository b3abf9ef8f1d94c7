import type { LinkParams } from './LinkParams';

/** ISO 8601. */
type ServerDate = string;

export type PaymentMethodType = 'nice-pay' | 'toss-pay' | 'payple' | 'kakao-pay';

export interface AddressInfo {
  addressId: string;
  recipient: string;
  postcode: string;
  /** The street address. */
  postcodeAddress: string;
  /** The rest of the address, such as the apartment number. */
  detailAddress: string;
  recipientPhoneNumber: string;
  frontDoorPassword: string;
  receivingMethod: string;
  detailForReceivingMethod: string;
}

export interface CardInfo {
  paymentMethodId: string;
  /** The gateway's id of the saved card. */
  bid: string;
  cardCode?: string;
  cardFirstNumbers: string;
  cardLastNumbers: string;
  cardName: string;
  /** `undefined` means NicePay. */
  pgCompany?: PaymentMethodType;
}

export interface KakaoPayInfo {
  paymentMethodId: string;
  sid: string;
  kakayPayMethodType?: string;
  cardInfo?: unknown;
}

/** `undefined` means that the user has never changed the setting. */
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

/** Flags and values that features store for a user. */
export interface PermanentMarks {
  FirstConversionNudge_activeStep?: number;
  newUserTeamPurchaseTutorial?: number;
  /** "v2" selects the newer page of the farming game. */
  grovioFlag?: string;
  /** As "YYYY-MM-DD". */
  gifticonPing?: string;
  /** For each order, the time when the app asked the user for a review. `updatedAt` is the latest of these times. */
  reviewNudgeModal?: { updatedAt?: ServerDate; [orderId: string]: ServerDate | undefined };
  [mark: string]: unknown;
}

export interface MeetUpInfo {
  _id: string;
  membersInfo: { userId: string; userName?: string; userImageUri?: string }[];
  /** If `true`, the user pays team prices even for single purchases. */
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
  /** In won. */
  accumulatedAmount: number;
  startedAt: ServerDate | Date;
}

/** Don't mutate this object. Store a changed copy instead. */
export interface UserInfo {
  /** 24 hexadecimal digits. Empty before the first load. */
  _id: string;
  userName: string;
  phoneNumber: string;
  /** Whether the user is a guest. */
  needsLogin: boolean;
  isAdultAuthenticated: boolean;
  /** Whether the user belongs to Vesma's staff. */
  isVesmaTeam: boolean;
  isPayedUser?: boolean;
  latestPayedAt?: ServerDate;
  registeredAt?: ServerDate;
  createdAt?: ServerDate;
  gender?: string;
  /** Test groups that the backend has chosen, by test name. */
  testGroup: Record<string, string> | '';
  /** Whether the sign-up is waiting for approval. */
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

  /** Missing or `{}` if there is no default address. */
  defaultAddressInfo?: AddressInfo | Record<string, never>;
  addressesInfo?: AddressInfo[];
  addressRegisterLogsNum?: number;
  cardsInfo?: CardInfo[];
  /** The default card. During a purchase, `UserStore` contains the selected card instead. */
  representativeCardInfo?: CardInfo;
  defaultPaymentMethod?: { paymentMethodType: PaymentMethodType };
  kakaoPayInfo?: KakaoPayInfo;

  attendanceInfo?: AttendanceInfo;
  envelopeMissionInfo?: EnvelopeMissionInfo;
  /** Factor for the amounts in the envelope mission. */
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
    /** Women's clothing size, from 44 to 99. */
    top?: number;
    maleTop?: string;
    /** In inches. */
    waist?: number;
    fashionGender?: string;
  };
  /** Present after the user has verified their identity. */
  selfAuthenticationInfoLogs?: unknown;
  /** Parameters of the links through which the user has opened the app. */
  initialDynamicLinkParams?: LinkParams & { checkedAt?: ServerDate };
  /** Keyed by large category id. */
  weightsPerLargeCategories?: Record<string, number>;
  /** Keyed by large category id or "total", then by medium category id. */
  weightsPerMediumCategories?: Record<string, Record<string, number>>;
  /** The app versions last reported for this user. */
  codePushVersion?: string;
  appVersion?: string;
}
