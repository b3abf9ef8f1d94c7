import type {
  AddressInfo,
  CardInfo,
  EnvelopeMissionInfo,
  KakaoPayInfo,
  MeetUpInfo,
} from '../../src/net/records/UserInfo';

/** The user record. All of it reaches the application. */
export interface User {
  _id: string;
  userName: string;
  phoneNumber: string;
  /** A guest has a session as well, but nobody signed in. */
  needsLogin: boolean;
  createdAt: string;
  registeredAt?: string;
  addressesInfo: AddressInfo[];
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
  [more: string]: unknown;
}
