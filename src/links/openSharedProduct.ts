import { mainStack } from '../navigation/mainStack';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { BackendApis } from '../net/BackendApis';
import { safeTimeOut } from '../platform/safeTimeOut';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import type { LinkQuery } from './linkActions';
import { withNavigationGuard } from './linkRequests';

/**
 * After a link's product opens, product lists that use REST endpoints ignore taps for this time. Otherwise a tap could
 * open another product on top of the linked one.
 */
const openingMs = 1000;

/** Opens a link's product on top of the current screen. */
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

/** Opens a link's product, and lets the user join the link's team if there is one. */
export const openTeamProduct = (link: LinkQuery, params?: ProductDetailScreenParams) =>
  openProduct(link, {
    ...inviterOf(link),
    teamDealId: link.zumivoTeamDealId ?? '',
    ...params,
  });

/**
 * Opens the product of a link that earns its sender a reward. Stores `linkReceivedId`, which is sent with an order of
 * this product.
 */
export async function openRewardedProduct(link: LinkQuery) {
  // Waits only briefly for the response, because the user wants to see the product.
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
