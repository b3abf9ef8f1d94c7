import type { LinkParams } from '../net/records/LinkParams';
import type { CheckInInvitation } from '../stores/MainStackStore';

export interface FarmLinkParams {
  isFromGrovioLink?: boolean;
  zumivoInvitorId?: string;
  isAlreadyExist?: boolean;
  itemType?: string;
  shareType?: string;
  enteringType?: string;
}

export interface SignInParams extends FarmLinkParams {
  loginMethod?: 'normal-app' | 'apple-app';
  /** The feature that requires the sign-in. */
  origin?: string;
  userName?: string;
  /** Data for the feature that requires the sign-in. */
  info?: { _id?: string; receiverPrice?: number };
  dynamicLinkParams?: LinkParams;
  inviteInfo?: CheckInInvitation;
  grovioWateringViralInfo?: { wateringInvitorId?: string; zumivoInvitorId?: string };
}

export interface SignInProduct {
  productId?: string;
  enteringComponent?: string | null;
  /** The list or deal that led to the product. */
  isFrom?: string | null;
}
