import { getServiceReward } from '../../missions/serviceRewards';
import { entryPointOf, rewardSourceOf } from '../../navigation/entryPoint';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { checkInPointCostOf } from '../../stores/order/prices';
import { ifSameSession } from '../../stores/sync/ifSameSession';
import { UserStore } from '../../stores/UserStore';
import { classifyPurchase } from './classifyPurchase';
import { creditPurchaseRewards } from './creditPurchaseRewards';

const markAsPaid = (markName: 'reviewExperienceInfo' | 'sampleExperienceInfo') => {
  const info = UserStore.userInfo.permanentMarks?.[markName] as object | undefined;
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

async function fetchRepurchaseCoupon({ _id, itemInfo, permanentMarks }: Order) {
  const seller = await BackendApis.getSellerInfo(itemInfo.sellerId!);
  if (!seller?.data?.permanentMarks?.didAgreeIssuingCoupon) return;
  const coupon = await ifSameSession(
    BackendApis.issueRepurchaseCouponBySeller(_id!, seller.data._id),
  );
  if (coupon?.status !== 2000) return;
  await UserStore.loadNewCoupon(coupon.data);
  // A later cancellation needs this id to remove the coupon.
  updateOrderInLists(_id!, {
    permanentMarks: { ...permanentMarks, bySellerCouponId: coupon.data?._id },
  });
}

/** Call this before `setIsPayedUser`, because the result depends on the previous value. */
async function isFirstPayment({ _id }: Order) {
  const { isPayedUser, permanentMarks } = UserStore.userInfo;
  if (UserStore.isLeftUser || isPayedUser || permanentMarks?.didParticipateNewEvent) return false;
  const response = await BackendApis.checkWhetherFirstPayed(_id!);
  return response?.status === 200 && !response.data;
}

async function markFirstPayment() {
  await BackendApis.setIsPayedUser();
  await BackendApis.setDidParticipatedNewEvent(UserStore.userInfo._id);
}

type RewardLink = typeof UserStore.rewardLinkInfo;

/** Whether the friend who sent the link gets a reward. */
function isRewarded({ itemInfo: { itemId, teamPurchasePrice } }: Order) {
  const { rewardLinkInfo, toggles, userInfo } = UserStore;
  const condition = toggles.find((toggle) => toggle.linkShareRewardCondition)
    ?.linkShareRewardCondition as { priceMin: number; priceMax: number } | undefined;
  const { priceMin, priceMax } = condition ?? { priceMin: 1000, priceMax: 1_000_000 };
  return (
    rewardLinkInfo?.itemId === itemId &&
    rewardLinkInfo.invitorId !== userInfo._id &&
    teamPurchasePrice >= priceMin &&
    teamPurchasePrice <= priceMax
  );
}

async function recordRewardLink({ _id, itemInfo }: Order, isFirst: boolean, link: RewardLink) {
  const { toggles } = UserStore;
  UserStore.setLinkRewardNB(isFirst);
  await BackendApis.logLinkRewardOrder(
    toggles.length ? toggles.find((toggle) => toggle.linkShareReward)! : false,
    UserStore.linkRewardNB,
    link.linkReceivedId,
    link.linkGeneratedId,
    _id!,
    itemInfo.teamPurchasePrice,
  );
  // The user may have opened another friend's link during the request.
  if (UserStore.rewardLinkInfo === link) UserStore.setRewardLinkInfo({});
}

async function rewardFriend(boughtOrders: readonly Order[], isFirstPromise: Promise<boolean>) {
  const { rewardLinkInfo } = UserStore;
  const rewarded = boughtOrders.find(isRewarded);
  const isFirst = await isFirstPromise;
  const isCounted = rewarded || boughtOrders.some(({ itemInfo }) => itemInfo.isLotteryItem);
  await Promise.all([
    rewarded && recordRewardLink(rewarded, isFirst, rewardLinkInfo),
    isFirst && isCounted && markFirstPayment(),
  ]);
}

function applyOrderEffects(order: Order) {
  const { _id, itemInfo, isTeamDeal, quantity = 1, selectedOption = {} } = order;
  const { itemId, sellerId, characteristicItem, enteringComponent } = itemInfo;
  const { isReviewExperienceItem, isSampleExperienceItem, isDealOngoing, viralEngineType } =
    characteristicItem ?? {};
  const points = checkInPointCostOf(order);
  const creditedTo = rewardSourceOf(itemInfo);
  if (isReviewExperienceItem) markAsPaid('reviewExperienceInfo');
  if (isSampleExperienceItem) markAsPaid('sampleExperienceInfo');
  return Promise.all([
    points > 0 && BackendApis.logCheckInDealPurchase(_id!, points),
    itemInfo.isCashbackItem && BackendApis.logCashbackPurchase(),
    itemInfo.isOverProducedItem &&
      BackendApis.decreaseOverProducedItemStockNumber(itemId, quantity, selectedOption),
    itemInfo.isReviewEventSKU && BackendApis.decreaseReviewEventStockNumber(itemId),
    isReviewExperienceItem && BackendApis.recordReviewExperiencePurchase(itemId, _id!),
    isSampleExperienceItem && BackendApis.recordSampleExperiencePurchase(itemId, sellerId!, _id!),
    getServiceReward(creditedTo)?.reportPurchase?.(creditedTo, order),
    isDealOngoing === true &&
      isTeamDeal &&
      BackendApis.updateDealOptionsInfoStockNumber(itemId, quantity, selectedOption),
    entryPointOf(enteringComponent).sale === 'beautyTrial' &&
      BackendApis.increaseBeautyItemPurchaseCount(),
    viralEngineType && BackendApis.updateViralEngineInfo(viralEngineType),
  ]);
}

/** Sends most reports at the same time, because the user may close the app at any moment. */
export async function applyPurchaseEffects(paidOrders: readonly Order[]) {
  creditPurchaseRewards(paidOrders);
  const isFirst = isFirstPayment(paidOrders[0]!);
  if (!UserStore.userInfo.isPayedUser) UserStore.setIsPayedUser(true);
  const { kind, orders } = classifyPurchase(paidOrders);
  // Leaves out harvests, because `applyHarvestEffects` reports them.
  const boughtOrders = paidOrders.filter(
    ({ itemInfo }) => !entryPointOf(itemInfo.enteringComponent).harvest,
  );
  const isReviewed = paidOrders.some(
    ({ itemInfo }) => itemInfo.characteristicItem?.isReviewExperienceItem,
  );
  await Promise.all([
    ...boughtOrders.map(applyOrderEffects),
    rewardFriend(boughtOrders, isFirst),
    kind === 'openingTeam' && postToFriends(orders[0]!),
    !isReviewed && fetchRepurchaseCoupon(paidOrders[0]!),
  ]);
}
