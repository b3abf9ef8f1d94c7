import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { LinkParams } from '../net/records/LinkParams';
import { onLink } from '../platform/links';
import { UserStore } from '../stores/UserStore';
import { getNativeInitialUrl } from './getNativeInitialUrl';
import { parseDynamicLink } from './parseDynamicLink';

/** The system may hand over one link in several ways at once. */
const quietMs = 3000;
let openedAt = Number.NEGATIVE_INFINITY;

/** The link's pairs, if it shares a product. */
function sharedProduct(link = ''): { text: string; pairs: LinkParams } | undefined {
  let text: string;
  try {
    text = decodeURIComponent(link);
  } catch {
    return undefined;
  }
  const pairs = parseDynamicLink(text);
  return pairs?.shareType === 'itemShare' && pairs.zumivoItemId ? { text, pairs } : undefined;
}

function follow(link?: string) {
  const shared = sharedProduct(link);
  if (!shared || Date.now() - openedAt < quietMs) return;
  openedAt = Date.now();
  const { text, pairs } = shared;
  // Whoever is paying stays there.
  if (navigationRef.getCurrentRoute()?.name !== 'KakaoPayScreen') {
    const enteringComponent = String(pairs.enteringComponent ?? 'ItemRewardShareLink');
    const invitorId = pairs.zumivoInvitorId ? String(pairs.zumivoInvitorId) : undefined;
    const params: ProductDetailScreenParams = {
      itemId: String(pairs.zumivoItemId),
      type: null,
      teamDealId: String(pairs.zumivoTeamDealId ?? ''),
      invitorId,
      zumivoInvitorId: invitorId,
      isLinkFromApp: pairs.isLinkFromApp === 'true',
      enteringComponent,
      isFrom: enteringComponent,
    };
    navigationRef.dispatch(StackActions.push('ProductDetailScreen', params));
  }
  UserStore.uploadUserLinkUsage(text, pairs, 'received');
}

/** Opens the products that friends share, over whatever is in front. */
export function useProductLinks() {
  useEffect(() => {
    getNativeInitialUrl().then(follow);
    return onLink(follow);
  }, []);
}
