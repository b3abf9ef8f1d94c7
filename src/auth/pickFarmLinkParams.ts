import type { FarmLinkParams } from '../navigation/SignInParams';

/** Picks the params that come from a link to the farming game. */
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
