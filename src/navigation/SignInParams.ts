import type { LinkParams } from '../net/records/LinkParams';
import type { CheckInInvitation } from '../stores/MainStackStore';

/** What a link into the farming game carries through a sign-in. */
export interface FarmLinkParams {
  isFromGrovioLink?: boolean;
  zumivoInvitorId?: string;
  isAlreadyExist?: boolean;
  itemType?: string;
  shareType?: string;
  enteringType?: string;
}

/** What a sign-in by phone carries from the feature that asked for it to the one that follows. */
export interface SignInParams extends FarmLinkParams {
  loginMethod?: 'normal-app' | 'apple-app';
  /** Names the feature that asked. */
  origin?: string;
  userName?: string;
  /** A money gift or an entry of the friends' feed. */
  info?: { _id?: string; receiverPrice?: number };
  dynamicLinkParams?: LinkParams;
  inviteInfo?: CheckInInvitation;
  grovioWateringViralInfo?: { wateringInvitorId?: string; zumivoInvitorId?: string };
}

/** The product whose page asked for a sign-in. */
export interface SignInProduct {
  productId?: string;
  enteringComponent?: string | null;
  /** The list or deal from which the user came to it. */
  isFrom?: string | null;
}
