/*
 * Tells the backend which order and crop belong to a harvest, and then clears the crop in
 * `GameStore`.
 */
import { fetchFarmStatus } from '../../links/enterFarm';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { GameStore } from '../../stores/GameStore';
import { UserStore } from '../../stores/UserStore';

export async function applyHarvestEffects({ _id, itemInfo, optionIndices }: Order) {
  if ((optionIndices?.[0] ?? 0) > 0)
    BackendApis.grovioUpdateSpecificField('isEventOptionPurchase', true);
  // Each of these writes waits for the one before it.
  await BackendApis.grovioUpdateSpecificField('orderId', _id);
  await BackendApis.grovioUpdateSpecificField('orderItemTitle', itemInfo.itemTitle);
  // After a restart, `grovioItemType` is empty, and the crop has to be loaded.
  const crop = GameStore.grovioItemType || (await fetchFarmStatus())?.itemType;
  const request = BackendApis.setMarksGrovioShipping(crop ?? '');
  // The store gets the pending request together with the mark.
  UserStore.addPermanentMarks({ grovioShippingOnion: new Date() }, request);
  await request;
  // Comes last, so the crop stays in the store if the request fails.
  GameStore.setGrovioItemType('');
}
