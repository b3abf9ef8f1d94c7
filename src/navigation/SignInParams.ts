import type { LinkParams } from '../net/records/LinkParams';
import type { CheckInInvitation } from '../stores/MainStackStore';

/** Parameters of a link to the farming game, passed on through the sign-in. */
export interface FarmLinkParams {
  isFromGrovioLink?: boolean;
  zumivoInvitorId?: string;
  isAlreadyExist?: boolean;
  itemType?: string;
  shareType?: string;
  enteringType?: string;
}

/** Parameters that the phone sign-in passes on, from the feature that requires it to the screen that follows. */
export interface SignInParams extends FarmLinkParams {
  loginMethod?: 'normal-app' | 'apple-app';
  /** The feature that requires the sign-in. */
  origin?: string;
  userName?: string;
  /** A money gift or an entry of the friends' feed. */
  info?: { _id?: string; receiverPrice?: number };
  dynamicLinkParams?: LinkParams;
  inviteInfo?: CheckInInvitation;
  grovioWateringViralInfo?: { wateringInvitorId?: string; zumivoInvitorId?: string };
}

/** The product whose page requires the sign-in. */
export interface SignInProduct {
  productId?: string;
  enteringComponent?: string | null;
  /** The list or deal that led to the product. */
  isFrom?: string | null;
}
