/*
 * Tells why an order that awaits payment can't be bought now, and puts such an order into the
 * cart. `getPendingOrderError` returns the first obstacle it meets: it tries the order's own marks
 * and the user's data before it asks the backend for the stock and then for the team. A changed
 * price or option is found by comparing the order, as it was saved, with the stock response.
 * `replaceCartWithOrder` doesn't run these checks itself; it awaits the invitation first and then
 * writes to `OrderStore` without a further pause.
 */
import { getFirstPurchaseDealError } from '../../deals/firstPurchase/steps';
import { fetchTenMinDealTimes, tenMinDealState } from '../../deals/tenMinutes/tenMinDealState';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { findCurrentOptionPrice } from '../../stores/order/findOptionPrice';
import { hasEverPurchased } from '../../stores/order/purchaseEligibility';
import { readServerClock, serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';

/**
 * Can be empty even in a successful response, so callers test it before they pass it to
 * `findChange`.
 */
type Stock = NonNullable<Awaited<ReturnType<typeof BackendApis.checkItemSoldOut>>>['data'];

/** Returns the order's deal type, which the backend needs to find the price. */
export const getDealType = ({ characteristicItem, itemInfo }: Order): string | undefined =>
  itemInfo.isCashbackItem
    ? 'cashbackDeal'
    : (characteristicItem?.dealType ?? itemInfo.characteristicItem?.dealType ?? undefined);

const changeMessages = {
  options: '해당 상품의 옵션정보가 변경되었습니다. 옵션을 다시 선택해 주세요.',
  price: '특가가 끝났어요. 상품 페이지에서 지금 가격을 확인해주세요.',
  cashback: '캐시백 혜택이 바뀌었어요. 상품 페이지에서 지금 혜택을 확인해주세요.',
};

/**
 * Names the first difference between the order and the current product, or returns `undefined` if
 * none shows. The order of the tests picks the message: a deal price that rose from 9,000 to
 * 12,000 gives `price`, even if the product was also updated after the order, which alone would
 * give `options`.
 */
function findChange(
  { createdAt, isTeamDeal, itemInfo, selectedOption, ...order }: Order,
  { updatedAt, optionsInfo }: NonNullable<Stock>,
): keyof typeof changeMessages | undefined {
  const { totalOptions, optionPrices } = optionsInfo ?? {};
  const areOptionsKnown = totalOptions && optionPrices;
  const currentOption =
    areOptionsKnown && findCurrentOptionPrice(selectedOption ?? {}, { totalOptions, optionPrices });
  const price = isTeamDeal ? 'teamPurchasePrice' : 'individualPurchasePrice';
  // A missing option counts as 0 here, so it can't look like a price rise. It is caught further
  // down, where `undefined` differs from the ordered price.
  const [currentPrice = 0, orderedPrice = 0] = [currentOption?.[price], selectedOption?.[price]];
  // Cash back has to be excluded by hand, because `getDealType` returns a name for it too.
  const isInDeal = !itemInfo.isCashbackItem && getDealType({ itemInfo, ...order });
  if (isInDeal && currentPrice > orderedPrice) return 'price';
  if (toEpochMs(updatedAt) > toEpochMs(createdAt)) return 'options';
  if (!areOptionsKnown) return undefined;
  // Catches a lower price as well: 9,000 that became 8,000 is no `price` change but still requires
  // a new choice.
  if (currentOption?.[price] !== selectedOption?.[price]) return 'options';
  // `platformSupportPrice` is negative for cash back: -500 is more cash back than -300.
  const orderedSupport = selectedOption?.platformSupportPrice ?? 0;
  // With -500 ordered and -300 now, -300 > -500 is true, so the benefit has shrunk. Without a
  // current value, the ordered one is compared with itself and nothing is reported.
  const isCashbackLower =
    itemInfo.isCashbackItem &&
    (currentOption?.platformSupportPrice ?? orderedSupport) > orderedSupport;
  return isCashbackLower ? 'cashback' : undefined;
}

async function isBetweenTenMinDeals() {
  // `serverNow()` is called only after the clock has been read. Without times the result is falsy,
  // and the caller falls back to the general message.
  const [times] = await Promise.all([fetchTenMinDealTimes(), readServerClock()]);
  return times && tenMinDealState(serverNow(), times) !== 'now';
}

export interface PendingOrderError {
  title?: string;
  message: string;
  /** Whether the user has to continue on the product page. */
  leadsToProduct?: boolean;
}

/**
 * `undefined` means that no obstacle was found. A stock or team response that is absent or has
 * another status doesn't stop the purchase.
 */
export async function getPendingOrderError(order: Order): Promise<PendingOrderError | undefined> {
  const { itemInfo, teamDealId } = order;
  const { isGrovioItem, isReviewExperienceItem, isSampleExperienceItem } =
    itemInfo.characteristicItem ?? {};
  if (isGrovioItem)
    return {
      title: '알림',
      message:
        '그로비오 수확 상품은 결제대기 상태에서 구매하실 수 없어요. 그로비오를 통해 다시 시도해 주세요.',
    };
  if (isReviewExperienceItem || isSampleExperienceItem)
    return {
      title: '알림',
      message:
        '체험단 상품은 결제대기 상태에서 구매하실 수 없어요. 체험단 화면에서 다시 시도해 주세요.',
    };

  const dealType = getDealType(order);
  const message = getFirstPurchaseDealError(dealType, UserStore.userInfo);
  if (message) return { message, leadsToProduct: true };
  const stock = await BackendApis.checkItemSoldOut(
    itemInfo.itemId,
    dealType,
    itemInfo.guerrillaBiddingInfo,
  );
  if (stock?.status === 2000 && stock.data?.soldOut)
    return {
      message: '해당 상품 주문량이 많아 품절되었습니다. 재입고 이후에 구매를 다시 도전해주세요.',
    };
  const change = stock?.status === 2000 && stock.data && findChange(order, stock.data);
  // The deal times are requested only once a change is known. This message doesn't lead to the
  // product page, unlike the general one below.
  if (change && dealType === 'tenMinDeal' && (await isBetweenTenMinDeals()))
    return { message: '10분 핫딜이 끝나서 지금은 구매할 수 없어요.' };
  if (change) return { message: changeMessages[change], leadsToProduct: true };

  const team = teamDealId ? await BackendApis.getTeamDealMembersInfo(teamDealId) : undefined;
  const isMember =
    team?.status === 200 &&
    team.data?.membersInfo.some(({ userId }) => userId === UserStore.userInfo._id);
  return isMember
    ? { title: '팀구매 실패', message: '이미 참여한 팀에는 다시 참여할 수 없어요.' }
    : undefined;
}

/**
 * Fetches a friend's invitation to buy this product. Skips the request if a paid order is known, because the invitation
 * gives a discount only on the first purchase.
 */
async function fetchInvitation({
  itemInfo,
}: Order): Promise<Partial<Order['itemInfo']> | undefined> {
  // While the orders are still loading, the purchase counts as the first, so the invitation is
  // requested.
  const isFirstPurchase = !(OrderStore.finishedLoadingUserOrders && hasEverPurchased());
  const link = isFirstPurchase ? await BackendApis.getLinkReceivedInfo(itemInfo.itemId) : undefined;
  const { paramsInfo, orderId: invitedOrderId } = (link?.status === 2000 && link.data) || {};
  const invitorId = paramsInfo?.zumivoInvitorId ?? paramsInfo?.invitorId;
  // Both IDs are needed; with only one of them there is no invitation.
  return invitorId && invitedOrderId ? { invitorId: String(invitorId), invitedOrderId } : undefined;
}

/** Replaces the cart's contents with the order. If the user has left the screen, keeps the cart and returns `false`. */
export async function replaceCartWithOrder(
  order: Order,
  isFrom: string,
  isFocused: () => boolean,
): Promise<boolean> {
  const invitation = await fetchInvitation(order);
  // Has to stay between the request and the first change to the store, or the cart would be lost
  // for a user who has left.
  if (!isFocused()) return false;
  const { meetUpInfo } = UserStore.userInfo;
  OrderStore.resetItemInfo();
  // The invitation is spread after the order's own `itemInfo` and therefore wins over its fields;
  // `undefined` adds nothing. For a user with a completed meet-up, the purchase becomes an
  // individual one, without a team.
  OrderStore.setCurrentUserOrdersList([
    {
      ...order,
      // Keeps `enteringComponent` and similar fields of the order, because they determine the rewards.
      itemInfo: {
        ...order.itemInfo,
        ...invitation,
        source: 'App',
        isFrom,
        impressionId: ItemStore.impressionId,
      },
      isInitialTeamDealLinkInvited: invitation !== undefined,
      ...(meetUpInfo?.meetUpCompleted && { isTeamDeal: false, teamDealId: undefined }),
    },
  ]);
  // Index 0 is the order just set, the only one in the list.
  OrderStore.setItemTotalPriceByIndex(OrderStore.currentItemTotalPrice, 0);
  return true;
}
