import { entryOf } from '../../navigation/entry';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';

/** Each kind of trial has a book of its own. */
type Trial = 'sample' | 'beauty';

export function trialOf({ itemInfo }: Order): Trial | undefined {
  if (itemInfo.characteristicItem?.isSampleExperienceItem) return 'sample';
  return entryOf(itemInfo.enteringComponent).sale === 'beautyTrial' ? 'beauty' : undefined;
}

/** Somebody else may have the place of a buyer who cancels. */
export const leaveTrial = (trial: Trial, orderId: string, itemId: string) =>
  trial === 'sample'
    ? BackendApis.decreaseSampleExperienceCount(orderId, itemId)
    : BackendApis.decreaseBeautyItemPurchaseCount(orderId, itemId);

export const rejoinTrial = (trial: Trial, orderId: string) =>
  trial === 'sample'
    ? BackendApis.withdrawCancelSampleExperience(orderId)
    : BackendApis.withdrawCancelBeautyItem(orderId);
