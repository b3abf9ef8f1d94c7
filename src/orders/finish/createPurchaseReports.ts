/*
 * Turns a paid order into a list of reports, without sending them. Each report is a tuple of a
 * name and the data that it needs, copied from the order and `UserStore`. The friend's reward is
 * created separately from the other reports, so the caller can limit it to one order.
 */
import { getServiceReward } from '../../missions/serviceRewards';
import { rewardSourceOf } from '../../navigation/entryPoint';
import type { Order } from '../../net/records/Order';
import { UserStore } from '../../stores/UserStore';
import { harvestOf } from './classifyPurchase';
import type { PurchaseReport } from './sendPurchaseReport';

/** Whether the friend who sent the link gets a reward. */
export function isFriendRewarded(order: Order) {
  const { itemId, teamPurchasePrice } = order.itemInfo;
  const { rewardLinkInfo, toggles, userInfo } = UserStore;
  const condition = toggles.find((toggle) => toggle.linkShareRewardCondition)
    ?.linkShareRewardCondition as { priceMin: number; priceMax: number } | undefined;
  const { priceMin, priceMax } = condition ?? { priceMin: 1000, priceMax: 1_000_000 };
  // Both price limits are inclusive: with the defaults, 1000 qualifies and 999 doesn't. Users
  // can't earn a reward through their own link.
  return (
    !harvestOf(order) &&
    rewardLinkInfo?.itemId === itemId &&
    rewardLinkInfo.invitorId !== userInfo._id &&
    teamPurchasePrice >= priceMin &&
    teamPurchasePrice <= priceMax
  );
}

export function createFriendReward({ itemInfo }: Order, canBeFirst: boolean): PurchaseReport {
  const { rewardLinkInfo, toggles } = UserStore;
  const { linkReceivedId, linkGeneratedId } = rewardLinkInfo;
  // `false` means that there are no toggles at all, `undefined` that none of them has
  // `linkShareReward`.
  const toggle = toggles.length ? toggles.find(({ linkShareReward }) => linkShareReward) : false;
  const price = itemInfo.teamPurchasePrice;
  return ['friendReward', { canBeFirst, linkReceivedId, linkGeneratedId, toggle, price }];
}

/** Call this right after the purchase, because the state that decides about the reports can change. */
export function createPurchaseReports(order: Order, canEarnCoupon: boolean): PurchaseReport[] {
  const { itemInfo, linkShareDiscountLogs, optionIndices } = order;
  const { itemId, itemTitle, itemImageUri, sellerId, teamPurchasePrice } = itemInfo;
  const reports: PurchaseReport[] = [['envelope']];
  if (canEarnCoupon) reports.push(['repurchaseCoupon', sellerId!]);
  // Only the first log counts, and a refund needs both of its IDs.
  const { invitorId, orderId: invitorOrderId } = linkShareDiscountLogs?.[0] ?? {};
  if (invitorId && invitorOrderId)
    reports.push(['invitorRefund', invitorId, invitorOrderId, itemId, itemTitle, itemImageUri]);

  const harvest = harvestOf(order);
  if (harvest) {
    const name = harvest === 'last' ? 'lastHarvestPurchase' : 'grovioHarvestOtionEvent';
    // Only a harvest with an option index above 0 earns the fertilizer and the water.
    if ((optionIndices?.[0] ?? 0) > 0)
      reports.push(
        ['harvestReward', name, 'fertilizerSet', 5],
        ['harvestReward', name, 'water', 1000],
      );
    // Harvests end here, so they never earn cashback or a service reward.
    return reports;
  }

  if (itemInfo.isCashbackItem) reports.push(['cashback']);
  const creditedTo = rewardSourceOf(itemInfo);
  // A service gets a report only if its reward definition has `reportPurchase`.
  if (creditedTo && getServiceReward(creditedTo)?.reportPurchase)
    reports.push(['serviceReward', creditedTo, teamPurchasePrice]);
  return reports;
}
