import { mainStack } from '../navigation/mainStack';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { BackendApis } from '../net/BackendApis';
import { safeTimeOut } from '../platform/safeTimeOut';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { retryFailedQueries } from '../ui/loading/useSharedRetry';
import type { LinkQuery } from './linkActions';
import { withNavigationGuard } from './linkRequests';

/** For this long, some product lists ignore taps, so that a tap can't open a second product. */
const openingMs = 1000;

export function openProduct(link: LinkQuery, params: ProductDetailScreenParams = {}) {
  if (!link.zumivoItemId) return;
  ItemStore.setIsLoadingItemScreen(true);
  setTimeout(ItemStore.setIsLoadingItemScreen, openingMs, false);
  // The page may already be open, but have failed to load.
  retryFailedQueries();
  const { enteringComponent = 'ItemRewardShareLink' } = link;
  mainStack.openLinkedProduct({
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

export const openTeamProduct = (link: LinkQuery, params?: ProductDetailScreenParams) =>
  openProduct(link, {
    ...inviterOf(link),
    teamDealId: link.zumivoTeamDealId ?? '',
    ...params,
  });

/** Opens the product of a link that earns the sender a reward. */
export async function openProductFromRewardLink(link: LinkQuery) {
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
