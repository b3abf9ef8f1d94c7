/*
 * Types the user record, leaving optional what a user may lack.
 */
import type {
  AddressInfo,
  CardInfo,
  EnvelopeMissionInfo,
  KakaoPayInfo,
  MeetUpInfo,
} from '../../src/net/records/UserInfo';

/** The user record. The app receives the whole record. */
export interface User {
  _id: string;
  userName: string;
  phoneNumber: string;
  /** True for guests. */
  needsLogin: boolean;
  createdAt: string;
  registeredAt?: string;
  addressesInfo: AddressInfo[];
  /**
   * An empty object stands for no default address, so a truthiness check doesn't tell the two
   * cases apart.
   */
  defaultAddressInfo: AddressInfo | Record<string, never>;
  addressRegisterLogsNum: number;
  cardsInfo: CardInfo[];
  representativeCardInfo?: CardInfo;
  kakaoPayInfo?: KakaoPayInfo;
  meetUpInfo?: MeetUpInfo;
  envelopeMissionInfo?: EnvelopeMissionInfo;
  envelopeMissionParameter?: number;
  permanentMarks: Record<string, unknown>;
  pushNotificationSetting: Record<string, unknown>;
  /**
   * Lets a misspelled property name compile as `unknown`.
   */
  [more: string]: unknown;
}
