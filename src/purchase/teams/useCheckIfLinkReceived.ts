import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import { hasPaidOrders } from '../../stores/order/purchaseEligibility';
import { UserStore } from '../../stores/UserStore';

export interface LinkReceivedCheck {
  /** Until then nobody knows what the product costs this buyer. */
  isLinkCheckDone: boolean;
  linkInvitorId: string;
  /** The inviter's own order of the product. */
  invitedOrderId: string;
  /** It is the buyer's first purchase, and a friend's link led to it: it costs less. */
  isInitialTeamDealLinkInvited: boolean;
}

/** Finds out whose link has led to the product. For observers. */
export function useCheckIfLinkReceived(productId: string, zumivoInvitorId = ''): LinkReceivedCheck {
  // It names the inviter: a friend's link may lead to a page that is open already, and is a question of its own.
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
    // Nobody has to wait longer for a discount before they may buy.
    const timer = setTimeout(applyFallback, briefTimeoutMs);
    return () => clearTimeout(timer);
  }, [zumivoInvitorId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once the link is reported, the backend knows it
  useEffect(() => {
    // An earlier answer would cost the buyer the discount.
    if (!zumivoInvitorId || uploadingUserLinkUsage) return;
    let isCurrent = true;
    const checkLink = async () => {
      const response = hasPaidOrders()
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
    isInitialTeamDealLinkInvited: isLinkReceived && !hasPaidOrders(),
  };
}
