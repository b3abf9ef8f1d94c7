/*
 * Finds or creates the link for sharing an order and builds the texts that go with it.
 * `getOrCreateOrderShareLink` prefers a link that already exists, then checks the quota, and only
 * then asks the link makers for a new one. New links are saved in the backend and in `OrderStore`,
 * where the next lookup finds them. Links that reward the user are the exception: they are neither
 * looked up nor saved. The remaining functions turn an order and its link into a log entry, a
 * message, a title or the arguments of a KakaoTalk template.
 */
import { AppConfig } from '../../config/AppConfig';
import type { LinkMakers } from '../../links/createLinkMakers';
import { createDynamicItemLinkRaw } from '../../links/DynamicLinkUtils';
import { pathOfShareLink } from '../../links/pathOfShareLink';
import { isBackendLink, toValidShareLink } from '../../links/toValidShareLink';
import { isWithinFarm } from '../../navigation/entryPoint';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { withQuery } from '../../net/service';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { AB } from '../../stores/experiments/legacyAB';
import { OrderStore } from '../../stores/OrderStore';
import { overrideOrders } from '../../stores/order/orderOverrides';
import { UserStore } from '../../stores/UserStore';
import { freeShippingTag } from '../../text/freeShippingTag';
import { wonWithoutCommas } from '../../text/won';

/**
 * A function, because the user's name must be read when the link is shared and not when the module
 * is loaded.
 */
const invitation = () =>
  `${UserStore.userInfo.userName}님과 제한시간 내에 함께 구매하면 할인특가! 링크를 눌러 바로 참여해보세요!`;

/** Besides the limit for all links, there is one for links to event products. */
const isLinkQuotaUsedUp = ({ itemInfo }: Order) =>
  hasToggle('allLinkQuotaLimit') ||
  (hasToggle('eventItemLinkQuotaLimit') && Boolean(itemInfo.isViralItem || itemInfo.isLotteryItem));

/** Returns whether a friend's purchase earns the user another reward. */
export function isGrovioPurchase({ itemInfo }: Order): boolean {
  // The toggle found here also provides the ratio for the test groups below.
  const toggle = UserStore.toggles.find(({ grovioTeamPurchaseNudge }) => grovioTeamPurchaseNudge);
  return (
    toggle !== undefined &&
    isWithinFarm(itemInfo.enteringComponent) &&
    AB(UserStore.userInfo._id, 'gtpn0604', toggle.abRatio) === 'b'
  );
}

/** `enteringComponent` of a link that rewards the user for a friend's purchase. */
const rewardedLabel = (order: Order) =>
  isGrovioPurchase(order) ? `${order.itemInfo.enteringComponent}_Invited` : undefined;

/** The channel for sharing. `dynamicLink` stands for every channel except KakaoTalk and Naver Cafe. */
export type ShareChannel = 'kakaoLink' | 'dynamicLink' | 'naverCafeLink';

/**
 * Marks links and log entries that come from recommending a product after the team is complete.
 */
const recommendation = 'TeamJoinOrderEndModal';

/**
 * False only for a recommendation in KakaoTalk. That link is saved for the order and never as the
 * team's link.
 */
const usesTeamLink = (channel: ShareChannel, isRecommendation: boolean) =>
  !(isRecommendation && channel === 'kakaoLink');

async function fetchExistingLink(order: Order, channel: ShareChannel) {
  const { teamDealId } = order;
  // Prefers the store's copy, because `saveShareLink` writes new links there while the caller may
  // still hold an older order.
  const { shareLinks, teamDealInfo } =
    OrderStore.loadedUserOrdersList.find(({ _id }) => _id === order._id) ?? order;
  // The channel's own link comes before the team's. Each is validated separately, so an invalid
  // one doesn't hide a valid one.
  const existingLink =
    toValidShareLink(shareLinks?.[channel]) ?? toValidShareLink(teamDealInfo?.masterShareLink);
  if (existingLink || !teamDealId) return existingLink;
  // Another member may have created a link that this order doesn't contain yet.
  const response = await BackendApis.getTeamDealShareMasterLink(teamDealId);
  return response?.status === 2000 ? toValidShareLink(response.data) : undefined;
}

/**
 * Saves a link in the backend, for the team or else for this order, and then in the store. The
 * backend calls aren't awaited, so sharing doesn't wait for them.
 */
function saveShareLink(
  { _id, teamDealId }: Order,
  link: string,
  channel: ShareChannel,
  isRecommendation: boolean,
) {
  const isTeamLink = usesTeamLink(channel, isRecommendation);
  // Only the backend uses this other name. The store keeps the link under `channel`, where
  // `fetchExistingLink` looks for it.
  const kind = isRecommendation && channel === 'dynamicLink' ? 'copyToClipboard' : channel;
  if (teamDealId && isTeamLink) BackendApis.setTeamDealShareMasterLink(teamDealId, link);
  else BackendApis.postOrderShareLink(_id!, kind, link);
  // Replaces only the matching order. The team's link is changed only if the link is meant for the
  // team and the order has team information.
  overrideOrders(
    OrderStore.loadedUserOrdersList.map((order) =>
      order._id === _id
        ? {
            ...order,
            shareLinks: { ...order.shareLinks, [channel]: link },
            teamDealInfo:
              order.teamDealInfo && isTeamLink
                ? { ...order.teamDealInfo, masterShareLink: link }
                : order.teamDealInfo,
          }
        : order,
    ),
  );
}

/** Some products have prices only in the options, not in `itemInfo`. */
const pricesOf = ({ itemInfo, selectedOption }: Order) =>
  itemInfo.individualPurchasePrice && itemInfo.teamPurchasePrice
    ? itemInfo
    : { individualPurchasePrice: 0, teamPurchasePrice: 0, ...selectedOption };

/**
 * If the product lacks one of its prices, the option's price is used, for example 8900.
 */
const teamPriceOf = (order: Order) => wonWithoutCommas(pricesOf(order).teamPurchasePrice);

const shippingTagOf = ({ itemInfo }: Order) =>
  freeShippingTag(itemInfo.shippingInfo?.ruralAreaShippingFeeInfo);

/** Returns `undefined` if the link quota prevents sharing. */
export async function getOrCreateOrderShareLink(
  order: Order,
  linkMakers: LinkMakers,
  channel: ShareChannel,
  isRecommendation: boolean,
): Promise<string | undefined> {
  // Only new links earn the user a reward for a friend's purchase.
  const rewarded = isRecommendation ? undefined : rewardedLabel(order);
  // An existing link wouldn't have the `enteringComponent` for the reward, so the lookup is
  // skipped.
  const existingLink = rewarded ? undefined : await fetchExistingLink(order, channel);
  if (existingLink) return existingLink;
  const { teamDealId, itemInfo } = order;
  const { itemId, itemTitle, itemImageUri, characteristicItem } = itemInfo;
  const userId = UserStore.userInfo._id;

  // Comes after the lookup, so that existing links can still be shared when the quota is used up.
  if (isLinkQuotaUsedUp(order)) {
    // Only recommendations outside KakaoTalk may use a long link instead.
    if (!isRecommendation || channel === 'kakaoLink') return undefined;
    // Built without the link makers. `withDirections` later adds the instructions that such a link
    // needs.
    const rawLink = createDynamicItemLinkRaw({ itemId, teamDealId, userId });
    saveShareLink(order, rawLink, channel, isRecommendation);
    return rawLink;
  }
  const link = await linkMakers.createDynamicItemLink({
    itemId,
    userId,
    linkType: usesTeamLink(channel, isRecommendation) ? 'masterShareLink' : channel,
    screen: isRecommendation ? recommendation : undefined,
    teamDealId,
    enteringComponent: rewarded,
    dealType: characteristicItem?.dealType,
    title: `[주미보] ${shippingTagOf(order)} ${itemTitle} 할인특가 ${teamPriceOf(order)}!`,
    description: invitation(),
    imageUrl: itemImageUri,
  });
  // KakaoTalk messages can't contain long links.
  if (!rewarded && pathOfShareLink(link)) saveShareLink(order, link, channel, isRecommendation);
  // Also returned if it wasn't saved. A link without a usable path is thus created again on the
  // next tap.
  return link;
}

/**
 * Records that a link was shared. The address built here only describes the event and isn't the
 * link that friends receive.
 */
export function logOrderShareLink(order: Order, linkType: ShareChannel, isRecommendation: boolean) {
  const { itemInfo, teamDealId } = order;
  // Must follow the same rule as `getOrCreateOrderShareLink`, so that the log has the same label
  // as the link.
  const rewarded = isRecommendation ? undefined : rewardedLabel(order);
  // Without a team, this is a falsy value, and spreading it below adds nothing. The other optional
  // parameters work the same way.
  const team = teamDealId && { zumivoTeamDealId: teamDealId };
  const dealType = linkType === 'kakaoLink' && itemInfo.characteristicItem?.dealType;
  const params = {
    shareType: 'itemShare',
    zumivoItemId: itemInfo.itemId,
    zumivoInvitorId: UserStore.userInfo._id,
  };
  const link = withQuery(`${AppConfig.webUrl}/`, {
    ...params,
    linkType,
    ...(rewarded && { enteringComponent: rewarded }),
    ...team,
    ...(team && dealType && !isRecommendation && { zumivoDealType: dealType }),
    ...(isRecommendation && { screen: recommendation }),
  });
  UserStore.uploadUserLinkUsage(link, { ...params, ...team, linkType }, 'generated');
}

/** Adds instructions for installing the app if the link only works with the app. */
const withDirections = (text: string, link: string) =>
  isBackendLink(link)
    ? [
        text,
        '',
        '참여 방법',
        '1. 앱이 없으신 분은 아래 링크로 앱을 다운받아요!',
        `${AppConfig.backendUrl}/app`,
        '2. 앱을 받으셨다면 아래 링크를 눌러 구매해요!',
        link,
      ].join('\n')
    : undefined;

export function shareMessageFor(order: Order, link: string): string {
  const text = `[주미보] ${shippingTagOf(order)} ${UserStore.userInfo.userName}님과 함께 구매하면 ${order.itemInfo.itemTitle} 할인특가 ${teamPriceOf(order)}!`;
  // The directions already contain the link, so it is appended only if there are none.
  return withDirections(text, link) ?? `${text}\n${link}`;
}

/**
 * Doesn't append a short link, because Naver Cafe gets it as a separate parameter. Only the
 * directions for a long link repeat it.
 */
export function shareTitleFor(order: Order, link: string): string {
  const text = `[주미보] ${shippingTagOf(order)} ${order.itemInfo.itemTitle} 구매했어요~ 지금 같이 사면 ${teamPriceOf(order)}이에요!`;
  return withDirections(text, link) ?? text;
}

/**
 * Builds the arguments for the KakaoTalk template. Prices and flags are converted to strings, and
 * `path` stands for the whole link.
 */
export function createKakaoMessageParams(order: Order, path: string) {
  const { itemInfo, teamDealId } = order;
  const { itemId, itemTitle, itemImageUri, isViralItem, isLotteryItem } = itemInfo;
  const { individualPurchasePrice, teamPurchasePrice } = pricesOf(order);
  const { _id: userId, userImageUri } = UserStore.userInfo;
  const saving = individualPurchasePrice - teamPurchasePrice;
  // Rounds up: 10000 and 8950 give 10.5, shown as 11. If only the team price is known, the other
  // price is 0, and the check avoids dividing by it.
  const discountRate = individualPurchasePrice
    ? Math.ceil((saving * 100) / individualPurchasePrice)
    : 0;
  return {
    itemImageUri,
    userImageUri,
    itemTitle,
    individualPurchasePrice: String(individualPurchasePrice),
    teamPurchasePrice: String(teamPurchasePrice),
    discountRate: String(discountRate),
    description: `${shippingTagOf(order)} ${invitation()}`,
    itemId,
    teamDealId,
    shareType: 'itemShare',
    userId,
    path,
    isViralItem: String(Boolean(isViralItem)),
    isLotteryItem: String(Boolean(isLotteryItem)),
  };
}
