/*
 * Runs the follow-up work of a payment: rewards, stock counts, marks on the user and a post to
 * friends. Orders that weren't canceled go through `purchaseReports.start`, and only the orders
 * that it returns get the remaining effects. From there, harvests and ordinary purchases take
 * separate paths. `UserStore` is both read and changed here, so whatever depends on its earlier
 * state is worked out before the updates.
 */
import { entryPointOf } from '../../navigation/entryPoint';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { checkInPointCostOf } from '../../stores/order/prices';
import { UserStore } from '../../stores/UserStore';
import { applyHarvestEffects } from './applyHarvestEffects';
import { classifyPurchase, harvestOf } from './classifyPurchase';
import {
  createFriendReward,
  createPurchaseReports,
  isFriendRewarded,
} from './createPurchaseReports';
import { canBeFirstPayment, isFirstPayment } from './firstPayment';
import { purchaseReports } from './purchaseReports';

const markAsPaid = (markName: 'reviewExperienceInfo' | 'sampleExperienceInfo') => {
  const info = UserStore.userInfo.permanentMarks?.[markName] as object | undefined;
  // Spreading the old info first keeps its other fields and replaces only `payedAt`. Spreading
  // `undefined` adds nothing, so this also works without an existing mark.
  UserStore.addPermanentMarks({ [markName]: { ...info, payedAt: new Date() } });
};

async function postToFriends({ itemInfo, teamDealId, userId }: Order) {
  const { _id, userName, userImageUri } = UserStore.userInfo;
  const userInfo = { userId: _id, userName, userImageUri };
  const { itemId, itemTitle, teamPurchasePrice, itemImageUri } = itemInfo;
  const contents = {
    itemId,
    itemTitle,
    teamPurchasePrice,
    itemImageUri,
    teamDealId,
    invitorId: userId,
  };
  const response = await BackendApis.postFriendFeed({ userInfo, feedType: 'teamDeal', contents });
  // Falsy unless the backend confirms the post with an ID. In that case, the store gets no entry.
  const feedId = response?.status === 200 && response.data?.feedId;
  if (feedId)
    UserStore.addNewFriendFeed(
      feedId,
      'teamDeal',
      _id,
      userName,
      userImageUri,
      contents,
      new Date(),
      false,
      0,
      [],
    );
}

function markRewards(paidOrders: readonly Order[]) {
  const items = paidOrders.map(({ itemInfo }) => itemInfo);
  // `some` leads to a single request, even if several orders match.
  if (items.some(({ characteristicItem }) => characteristicItem?.isZeroWonStoreItem))
    BackendApis.setIsReceivedMark();
  // The pattern needs `grovio-` at the start and `by-watering-info` at the end, with anything
  // between them.
  if (
    items.some(
      ({ characteristicItem, enteringComponent = '' }) =>
        characteristicItem?.isGrovioItem && /^grovio-.*by-watering-info$/.test(enteringComponent),
    )
  )
    BackendApis.setSuccessWateringRewardReceived();
}

function applyOrderEffects(order: Order) {
  const { _id, itemInfo, isTeamDeal, quantity = 1, selectedOption = {} } = order;
  const { itemId, sellerId, characteristicItem, enteringComponent } = itemInfo;
  const { isReviewExperienceItem, isSampleExperienceItem, isDealOngoing, viralEngineType } =
    characteristicItem ?? {};
  const points = checkInPointCostOf(order);
  if (isReviewExperienceItem) markAsPaid('reviewExperienceInfo');
  if (isSampleExperienceItem) markAsPaid('sampleExperienceInfo');
  // Conditions that don't hold leave plain values such as `false` in the array, which
  // `Promise.all` accepts. The requests start together, and none waits for another.
  return Promise.all([
    // Not a purchase report, because the backend deducts the points each time that it gets this request.
    points > 0 && BackendApis.logCheckInDealPurchase(_id!, points),
    itemInfo.isOverProducedItem &&
      BackendApis.decreaseOverProducedItemStockNumber(itemId, quantity, selectedOption),
    itemInfo.isReviewEventSKU && BackendApis.decreaseReviewEventStockNumber(itemId),
    isReviewExperienceItem && BackendApis.recordReviewExperiencePurchase(itemId, _id!),
    isSampleExperienceItem && BackendApis.recordSampleExperiencePurchase(itemId, sellerId!, _id!),
    isDealOngoing === true &&
      isTeamDeal &&
      BackendApis.updateDealOptionsInfoStockNumber(itemId, quantity, selectedOption),
    entryPointOf(enteringComponent).sale === 'beautyTrial' &&
      BackendApis.increaseBeautyItemPurchaseCount(),
    viralEngineType && BackendApis.updateViralEngineInfo(viralEngineType),
  ]);
}

async function markFirstPayment(orderId: string) {
  // Without a response the result is `undefined`, so neither mark is sent.
  if (!(await isFirstPayment(orderId))) return;
  await BackendApis.setIsPayedUser();
  await BackendApis.setDidParticipatedNewEvent(UserStore.userInfo._id);
}

/**
 * Runs what follows a purchase, once for each order. Sends most requests at the same time, because the user may close
 * the app at any moment.
 */
export async function applyPurchaseEffects(processedOrders: readonly Order[]) {
  const activeOrders = processedOrders.filter(({ status }) => !status?.startsWith('cancel'));
  // Read before `setIsPayedUser(true)` below, which would turn the answer into `false` for this
  // very purchase.
  const canBeFirst = canBeFirstPayment();
  const isReviewed = activeOrders.some(
    ({ itemInfo }) => itemInfo.characteristicItem?.isReviewExperienceItem,
  );
  // A link counts for one order only, even if the user has bought two variants of the product.
  const rewardedOrder = activeOrders.find(isFriendRewarded);
  // Only the first active order can earn the seller's coupon, and none does if the payment
  // includes a product of the review program.
  const paidOrders = await purchaseReports.start(activeOrders, (order) => [
    ...createPurchaseReports(order, order === activeOrders[0] && !isReviewed),
    ...(order === rewardedOrder ? [createFriendReward(order, canBeFirst)] : []),
  ]);
  const [firstOrder] = paidOrders;
  // Without remaining orders, for example if all were canceled, the user's marks and the reward
  // link stay untouched.
  if (!firstOrder) return;
  markRewards(paidOrders);
  if (!UserStore.userInfo.isPayedUser) UserStore.setIsPayedUser(true);

  // Leaves out harvests, because `applyHarvestEffects` reports them.
  const boughtOrders = paidOrders.filter((order) => !harvestOf(order));
  // Clears the link so that a later purchase can't use it again. The friend's report holds its own
  // copy of the link IDs.
  if (rewardedOrder) UserStore.setRewardLinkInfo({});
  // The order from a friend's link takes precedence over a lottery order. With neither,
  // `markFirstPayment` isn't called.
  const orderForNewUsers =
    rewardedOrder ?? boughtOrders.find(({ itemInfo }) => itemInfo.isLotteryItem);
  const { kind, orders } = classifyPurchase(paidOrders);
  // A rejection makes the whole call reject, but requests already started keep running.
  // `orders[0]` exists for `openingTeam`, because a kind from the list is returned only with
  // matching orders.
  await Promise.all([
    ...boughtOrders.map(applyOrderEffects),
    canBeFirst && orderForNewUsers && markFirstPayment(orderForNewUsers._id!),
    kind === 'openingTeam' && postToFriends(orders[0]!),
    harvestOf(firstOrder) && applyHarvestEffects(firstOrder),
  ]);
}
