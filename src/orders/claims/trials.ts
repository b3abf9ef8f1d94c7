/*
 * Tells whether an order belongs to one of two kinds of trial and sends the matching backend call
 * for leaving or rejoining it. The type found for the order is what the caller passes on to the
 * other two functions.
 */
import { entryPointOf } from '../../navigation/entryPoint';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';

type TrialType = 'sample' | 'beauty';

/**
 * The sample flag is checked first, so it wins even if the order also came in through the beauty
 * trial entry point.
 */
export function getTrialType({ itemInfo }: Order): TrialType | undefined {
  if (itemInfo.characteristicItem?.isSampleExperienceItem) return 'sample';
  return entryPointOf(itemInfo.enteringComponent).sale === 'beautyTrial' ? 'beauty' : undefined;
}

export const leaveTrial = (trial: TrialType, orderId: string, itemId: string) =>
  trial === 'sample'
    ? BackendApis.decreaseSampleExperienceCount(orderId, itemId)
    : BackendApis.decreaseBeautyItemPurchaseCount(orderId, itemId);

export const rejoinTrial = (trial: TrialType, orderId: string) =>
  trial === 'sample'
    ? BackendApis.withdrawCancelSampleExperience(orderId)
    : BackendApis.withdrawCancelBeautyItem(orderId);
