import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import { hasEverPurchased } from '../../stores/order/purchaseEligibility';
import { UserStore } from '../../stores/UserStore';

export interface LinkReceivedCheck {
  /** Purchase buttons wait until this is `true`, because the link can lower the price. */
  isLinkCheckDone: boolean;
  linkInvitorId: string;
  /** Id of the inviter's own order for the product. */
  invitedOrderId: string;
  /** Whether the user gets the discount of a friend's link, which applies to the first purchase only. */
  isInitialTeamDealLinkInvited: boolean;
}

/** Checks whether the user gets the discount of a friend's link. Call this in an `observer`. */
export function useCheckIfLinkReceived(productId: string, zumivoInvitorId = ''): LinkReceivedCheck {
  // The result of the latest check, and the inviter whose link was checked.
  const [linkCheck, setLinkCheck] = useState({
    zumivoInvitorId: '',
    linkInvitorId: '',
    invitedOrderId: '',
    isLinkReceived: false,
  });
  const { uploadingUserLinkUsage } = UserStore;

  useEffect(() => {
    if (!zumivoInvitorId) return;
    const fallback = {
      linkInvitorId: zumivoInvitorId,
      invitedOrderId: '',
      isLinkReceived: false,
    };
    const applyFallback = () =>
      setLinkCheck((current) =>
        current.zumivoInvitorId === zumivoInvitorId ? current : { zumivoInvitorId, ...fallback },
      );
    // After this timeout, the user can buy without the discount.
    const timer = setTimeout(applyFallback, briefTimeoutMs);
    return () => clearTimeout(timer);
  }, [zumivoInvitorId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: checks again when the app has sent the link to the backend
  useEffect(() => {
    // Waits until the app has sent the link to the backend. Before that, the backend returns no discount.
    if (!zumivoInvitorId || uploadingUserLinkUsage) return;
    let isCurrent = true;
    const checkLink = async () => {
      const response = hasEverPurchased()
        ? undefined
        : await BackendApis.getLinkReceivedInfo(productId);
      if (!isCurrent) return;
      const link = response?.status === 2000 ? response.data : undefined;
      const { zumivoInvitorId: inviter, invitorId } = link?.paramsInfo ?? {};
      setLinkCheck({
        zumivoInvitorId,
        linkInvitorId: String(inviter || invitorId || zumivoInvitorId),
        invitedOrderId: link?.orderId ?? '',
        isLinkReceived: link !== undefined,
      });
    };
    checkLink();
    return () => {
      isCurrent = false;
    };
  }, [productId, zumivoInvitorId, uploadingUserLinkUsage]);

  const { linkInvitorId, invitedOrderId, isLinkReceived } = linkCheck;
  return {
    isLinkCheckDone: !zumivoInvitorId || linkCheck.zumivoInvitorId === zumivoInvitorId,
    linkInvitorId,
    invitedOrderId,
    isInitialTeamDealLinkInvited: isLinkReceived && !hasEverPurchased(),
  };
}
