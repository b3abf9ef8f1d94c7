import { mainStack } from '../navigation/mainStack';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { BackendApis } from '../net/BackendApis';
import { safeTimeOut } from '../platform/safeTimeOut';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import type { LinkQuery } from './linkActions';
import { withNavigationGuard } from './linkRequests';

/** How long the lists below take no press, which would open another product over the linked one. */
const openingMs = 1000;

/** Opens the product of a link, over whatever is in front. */
export function openProduct(link: LinkQuery, params: ProductDetailScreenParams = {}) {
  if (!link.zumivoItemId) return;
  ItemStore.setIsLoadingItemScreen(true);
  setTimeout(ItemStore.setIsLoadingItemScreen, openingMs, false);
  const { enteringComponent = 'ItemRewardShareLink' } = link;
  mainStack.push('ProductDetailScreen', {
    itemId: link.zumivoItemId,
    type: null,
    enteringComponent,
    isFrom: enteringComponent,
    isLinked: true,
    ...params,
  });
}

const inviterOf = ({ zumivoInvitorId, isLinkFromApp }: LinkQuery): ProductDetailScreenParams => ({
  invitorId: zumivoInvitorId,
  zumivoInvitorId,
  isLinkFromApp: isLinkFromApp === 'true',
});

/** The buyer can join the inviter's team. */
export const openTeamProduct = (link: LinkQuery, params?: ProductDetailScreenParams) =>
  openProduct(link, {
    ...inviterOf(link),
    teamDealId: link.zumivoTeamDealId ?? '',
    ...params,
  });

/** A link that earns its sender a reward: the order that comes of it names the receipt. */
export async function openRewardedProduct(link: LinkQuery) {
  // The buyer wants to see the product: the receipt is not worth a longer wait.
  const response = await withNavigationGuard(safeTimeOut(BackendApis.logRewardLinkReceived(link)));
  const linkReceivedId = (response?.status === 200 && response.data?._id) || '';
  UserStore.setRewardLinkInfo({
    ...UserStore.rewardLinkInfo,
    itemId: link.zumivoItemId,
    invitorId: link.zumivoInvitorId,
    linkGeneratedId: link.linkGeneratedId,
    linkReceivedId,
  });
  link.linkReceivedId = linkReceivedId;
  openProduct(link, inviterOf(link));
}
