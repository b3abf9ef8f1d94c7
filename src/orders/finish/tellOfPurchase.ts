/*
 * Makes the backend calls that follow a paid purchase and copies their results into the user and
 * order stores. `tellOfPurchase` runs the steps in sequence: first the calls tied to the purchase
 * kind, then the seller's coupon, and then, unless the purchase came from a harvest, service
 * rewards, the friend's reward link and stock counts. The caller passes in whether this is a first
 * payment, which decides if the user is marked as having paid.
 */
import { serviceRewardOf } from '../../missions/serviceRewards';
import { entryOf, rewardingLabel } from '../../navigation/entry';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import type { EndKind } from './endState';

const markAsPaid = (mark: 'reviewExperienceInfo' | 'sampleExperienceInfo') => {
  // The existing info is spread into the new mark, so its other fields survive and only `payedAt`
  // is overwritten. Without earlier info, the mark holds just `payedAt`.
  const info = UserStore.userInfo.permanentMarks?.[mark] as object | undefined;
  UserStore.addMarks({ [mark]: { ...info, payedAt: new Date() } });
};

/** Friends see that the buyer looks for a team. */
async function postToFriends({ itemInfo, teamDealId, userId }: Order) {
  const { _id, userName, userImageUri } = UserStore.userInfo;
  const userInfo = { userId: _id, userName, userImageUri };
  const { itemId, itemTitle, teamPurchasePrice, itemImageUri } = itemInfo;
  // The same object goes to the backend and into the local feed entry, so both show the same
  // product and team.
  const contents = {
    itemId,
    itemTitle,
    teamPurchasePrice,
    itemImageUri,
    teamDealId,
    invitorId: userId,
  };
  const answer = await BackendApis.postFriendFeed({ userInfo, feedType: 'teamDeal', contents });
  // Falsy unless the backend answers 200 with an id, so a failed post adds nothing to the local
  // feed.
  const feedId = answer?.status === 200 && answer.data?.feedId;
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

/** Who counts and rewards purchases of this kind. */
const tellByKind: Partial<Record<EndKind, (order: Order) => unknown>> = {
  isOverProducedItem: ({ itemInfo, quantity = 1, selectedOption = {} }) =>
    BackendApis.decreaseOverProducedItemStockNumber(itemInfo.itemId, quantity, selectedOption),
  openingTeam: postToFriends,
  // The local mark follows the backend call, so it isn't set if that call throws.
  reviewExperienceOrder: async ({ _id, itemInfo }) => {
    await BackendApis.recordReviewExperiencePurchase(itemInfo.itemId, _id!);
    markAsPaid('reviewExperienceInfo');
  },
  reviewEventPurchase: ({ itemInfo }) =>
    BackendApis.decreaseReviewEventStockNumber(itemInfo.itemId),
  sampleExperienceOrder: async ({ _id, itemInfo }) => {
    await BackendApis.recordSampleExperiencePurchase(itemInfo.itemId, itemInfo.sellerId!, _id!);
    markAsPaid('sampleExperienceInfo');
  },
  // A tenth of the option's price difference, rounded down: 1255 gives 125, and a missing option
  // gives 0.
  checkInDealItemPurchase: ({ _id, selectedOption }) =>
    BackendApis.logCheckInDealPurchase(
      _id!,
      Math.floor((selectedOption?.priceDifference ?? 0) / 10),
    ),
};

/** Some sellers thank for a purchase with a coupon for the next one. */
async function fetchRepurchaseCoupon({ _id, itemInfo }: Order) {
  const seller = await BackendApis.getSellerInfo(itemInfo.sellerId!);
  // Also ends here if the seller can't be loaded, so no coupon is requested without a recorded
  // agreement.
  if (!seller?.data?.permanentMarks?.didAgreeIssuingCoupon) return;
  const coupon = await BackendApis.issueRepurchaseCouponBySeller(_id!, seller.data._id);
  if (coupon?.status !== 2000) return;
  await UserStore.loadUserCoupons();
  // Builds a new list and a new object for the matching order, keeping its other marks and leaving
  // the remaining orders as they are.
  OrderStore.setLoadedUserOrdersList(
    OrderStore.loadedUserOrdersList.map((order) =>
      order._id === _id
        ? {
            ...order,
            permanentMarks: { ...order.permanentMarks, bySellerCouponId: coupon.data?._id },
          }
        : order,
    ),
  );
}

/**
 * Asks the backend only if the local user record doesn't already rule out a first payment. A
 * missing or unsuccessful answer counts as not first, so a failed lookup never grants
 * first-payment treatment.
 */
export async function isFirstPayment({ _id }: Order) {
  const { isPayedUser, permanentMarks } = UserStore.userInfo;
  if (UserStore.isLeftUser || isPayedUser || permanentMarks?.didParticipateNewEvent) return false;
  const answer = await BackendApis.checkWhetherFirstPayed(_id!);
  return answer?.status === 200 && !answer.data;
}

async function markFirstPayment() {
  await BackendApis.setIsPayedUser();
  await BackendApis.setDidParticipatedNewEvent(UserStore.userInfo._id);
}

/** A friend's reward link led to this product: the friend is rewarded for one order. */
async function bookRewardLink(order: Order, isFirst: boolean) {
  // Taken before the first await, so the reference can be compared at the end to see whether the
  // stored link is still the same one.
  const { rewardLinkInfo, toggles, userInfo } = UserStore;
  const { itemId, teamPurchasePrice } = order.itemInfo;
  const condition = toggles.find((toggle) => toggle.linkShareRewardCondition)
    ?.linkShareRewardCondition as { priceMin: number; priceMax: number } | undefined;
  // Both bounds are inclusive: with the fallback, a price of 1000 qualifies and 999 doesn't.
  const { priceMin, priceMax } = condition ?? { priceMin: 1000, priceMax: 1_000_000 };
  // Stops if the link is for another product or missing, if the user would be rewarded for their
  // own link, or if the price is out of range.
  if (
    rewardLinkInfo?.itemId !== itemId ||
    rewardLinkInfo.invitorId === userInfo._id ||
    teamPurchasePrice < priceMin ||
    teamPurchasePrice > priceMax
  )
    return;
  if (isFirst) await markFirstPayment();
  // Must precede the call below, which reads the value back from the store.
  UserStore.setLinkRewardNB(isFirst);
  await BackendApis.logLinkRewardOrder(
    toggles.length ? toggles.find((toggle) => toggle.linkShareReward)! : false,
    UserStore.linkRewardNB,
    rewardLinkInfo.linkReceivedId,
    rewardLinkInfo.linkGeneratedId,
    order._id!,
    teamPurchasePrice,
  );
  // Another friend's link may have been opened meanwhile.
  if (UserStore.rewardLinkInfo === rewardLinkInfo) UserStore.setRewardLinkInfo({});
}

/** Tells everybody who counts, rewards or thanks for a purchase. One who doesn't answer keeps nobody else waiting for good. */
export async function tellOfPurchase(
  paid: readonly Order[],
  kind: EndKind,
  orders: readonly Order[],
  isFirst: boolean,
) {
  // `paid` must hold at least one order, because the destructuring below throws on `undefined`.
  // Apart from the checks across `characteristics`, the steps look at this order or at `orders`.
  const first = paid[0]!;
  const characteristics = paid.map(({ itemInfo }) => itemInfo.characteristicItem);
  const { itemInfo, isTeamDeal, quantity = 1, selectedOption = {} } = first;
  const { enteringComponent = '', characteristicItem } = itemInfo;
  const { sale, harvest } = entryOf(enteringComponent);
  const creditedTo = rewardingLabel(itemInfo);
  // Kinds without an entry in `tellByKind` are skipped here.
  await tellByKind[kind]?.(orders[0]!);
  // Logs once per order, so three cashback orders make three parallel calls.
  if (kind === 'cashbackItemPurchase')
    await Promise.all(orders.map(() => BackendApis.logCashbackPurchase()));
  // A single review experience item among the paid orders is enough to skip the coupon.
  if (!characteristics.some((item) => item?.isReviewExperienceItem))
    await fetchRepurchaseCoupon(first);
  // The farm has rewarded it already.
  if (harvest) return;

  await serviceRewardOf(creditedTo)?.tell?.(creditedTo, first);
  await bookRewardLink(first, isFirst);
  if (itemInfo.isLotteryItem && isFirst) await markFirstPayment();
  // Only a team purchase of an ongoing deal reduces the deal's stock, by the ordered quantity, or
  // by 1 if the order has none.
  if (characteristicItem?.isDealOngoing === true && isTeamDeal)
    await BackendApis.updateDealOptionsInfoStockNumber(itemInfo.itemId, quantity, selectedOption);
  if (sale === 'beautyTrial') await BackendApis.increaseBeautyItemPurchaseCount();
  const viral = characteristics.find((item) => item?.viralEngineType);
  // Not awaited, so the function resolves without waiting for this answer. Only the first item
  // with a `viralEngineType` is reported.
  if (viral) BackendApis.updateViralEngineInfo(viral.viralEngineType!);
}
