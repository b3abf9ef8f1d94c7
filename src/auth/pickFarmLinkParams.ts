import type { FarmLinkParams } from '../navigation/SignInParams';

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
