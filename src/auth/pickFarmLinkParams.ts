import type { FarmLinkParams } from '../navigation/SignInParams';

/** The part of a screen's parameters that a link into the farming game has brought. */
export const pickFarmLinkParams = ({
  isFromGrovioLink,
  zumivoInvitorId,
  isAlreadyExist,
  itemType,
  shareType,
  enteringType,
}: FarmLinkParams): FarmLinkParams => ({
  isFromGrovioLink,
  zumivoInvitorId,
  isAlreadyExist,
  itemType,
  shareType,
  enteringType,
});
