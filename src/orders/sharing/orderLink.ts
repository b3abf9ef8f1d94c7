import { AppConfig } from '../../config/AppConfig';
import type { LinkMakers } from '../../links/makersOf';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { withQuery } from '../../net/service';
import { AB } from '../../stores/experiments/legacyAB';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';

const invitation = () =>
  `${UserStore.userInfo.userName}님과 제한시간 내에 함께 구매하면 할인특가! 링크를 눌러 바로 참여해보세요!`;

const hasSwitch = (name: string) => UserStore.toggles.some((toggle) => toggle[name]);

/** The services for links take only so many a day; then products that everybody shares go without. */
const areLinksUsedUp = ({ itemInfo }: Order) =>
  hasSwitch('allLinkQuotaLimit') ||
  (hasSwitch('eventItemLinkQuotaLimit') && Boolean(itemInfo.isViralItem || itemInfo.isLotteryItem));

/** Who bought from within the farming game is rewarded once more when a friend buys the product, too. */
export function isGrovioPurchase({ itemInfo }: Order): boolean {
  const toggle = UserStore.toggles.find(({ grovioTeamPurchaseNudge }) => grovioTeamPurchaseNudge);
  return (
    toggle !== undefined &&
    Boolean(itemInfo.enteringComponent?.includes('Grovio')) &&
    AB(UserStore.userInfo._id, 'gtpn0604', toggle.abRatio) === 'b'
  );
}

/** All members of a team share one link. */
async function knownLink({ teamDealId, teamDealInfo, shareLinks }: Order) {
  const known = teamDealInfo?.masterShareLink ?? shareLinks?.dynamicLink;
  if (known || !teamDealId) return known;
  const answer = await BackendApis.getTeamDealShareMasterLink(teamDealId);
  return answer?.status === 2000 ? answer.data : undefined;
}

function keepLink({ _id, teamDealId }: Order, link: string) {
  if (teamDealId) BackendApis.setTeamDealShareMasterLink(teamDealId, link);
  else BackendApis.postOrderShareLink(_id!, 'dynamicLink', link);
  OrderStore.setLoadedUserOrdersList(
    OrderStore.loadedUserOrdersList.map((order) =>
      order._id === _id
        ? {
            ...order,
            shareLinks: { ...order.shareLinks, dynamicLink: link },
            teamDealInfo: order.teamDealInfo && { ...order.teamDealInfo, masterShareLink: link },
          }
        : order,
    ),
  );
}

/** The link by which friends join the order's team; nothing when the services for links take no more. */
export async function linkOfOrder(
  order: Order,
  makers: LinkMakers,
  screen?: string,
): Promise<string | undefined> {
  // Rewarded is who buys through a link of its own, not who joins the team.
  const isRewarded = isGrovioPurchase(order);
  const known = isRewarded ? undefined : await knownLink(order);
  if (known) return known;
  if (areLinksUsedUp(order)) return undefined;
  const { itemId, itemTitle, teamPurchasePrice, itemImageUri, characteristicItem } = order.itemInfo;
  const link = await makers.createDynamicItemLink({
    itemId,
    userId: UserStore.userInfo._id,
    linkType: 'masterShareLink',
    screen,
    ...(isRewarded
      ? { enteringComponent: `${order.itemInfo.enteringComponent}_Invited` }
      : { teamDealId: order.teamDealId }),
    dealType: characteristicItem?.dealType,
    title: `[주미보] [무료배송] ${itemTitle} 할인특가 ${teamPurchasePrice}원!`,
    description: invitation(),
    imageUrl: itemImageUri,
  });
  if (!isRewarded) keepLink(order, link);
  return link;
}

export function reportSharing({ itemInfo, teamDealId }: Order, linkType: string, screen?: string) {
  const params = {
    shareType: 'itemShare',
    zumivoItemId: itemInfo.itemId,
    zumivoInvitorId: UserStore.userInfo._id,
    linkType,
    ...(teamDealId && { zumivoTeamDealId: teamDealId }),
    ...(screen && { screen }),
  };
  UserStore.uploadUserLinkUsage(withQuery(`${AppConfig.webUrl}/`, params), params, 'generated');
}

export const textFor = ({ itemInfo }: Order, link: string) =>
  `[주미보] [무료배송] ${UserStore.userInfo.userName}님과 함께 구매하면 ${itemInfo.itemTitle} 할인특가 ${itemInfo.teamPurchasePrice}원!\n${link}`;

/** What Kakao writes into its message. */
export function kakaoArguments({ itemInfo, teamDealId }: Order, path: string) {
  const { itemId, itemTitle, itemImageUri, individualPurchasePrice, teamPurchasePrice } = itemInfo;
  const { _id: userId, userImageUri } = UserStore.userInfo;
  const saving = individualPurchasePrice - teamPurchasePrice;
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
    description: `[무료배송] ${invitation()}`,
    itemId,
    teamDealId,
    shareType: 'itemShare',
    userId,
    path,
  };
}
