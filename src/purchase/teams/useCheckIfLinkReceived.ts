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
  const [check, setCheck] = useState({
    zumivoInvitorId: '',
    linkInvitorId: '',
    invitedOrderId: '',
    isLinkReceived: false,
  });
  const { uploadingUserLinkUsage } = UserStore;

  useEffect(() => {
    if (!zumivoInvitorId) return;
    const unanswered = {
      linkInvitorId: zumivoInvitorId,
      invitedOrderId: '',
      isLinkReceived: false,
    };
    const goOn = () =>
      setCheck((known) =>
        known.zumivoInvitorId === zumivoInvitorId ? known : { zumivoInvitorId, ...unanswered },
      );
    // Nobody has to wait longer for a discount before they may buy.
    const timer = setTimeout(goOn, briefTimeoutMs);
    return () => clearTimeout(timer);
  }, [zumivoInvitorId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once the link is reported, the backend knows it
  useEffect(() => {
    // An earlier answer would cost the buyer the discount.
    if (!zumivoInvitorId || uploadingUserLinkUsage) return;
    let isWanted = true;
    const ask = async () => {
      const answer = hasPaidOrders() ? undefined : await BackendApis.getLinkReceivedInfo(productId);
      if (!isWanted) return;
      const link = answer?.status === 2000 ? answer.data : undefined;
      const { zumivoInvitorId: inviter, invitorId } = link?.paramsInfo ?? {};
      setCheck({
        zumivoInvitorId,
        linkInvitorId: String(inviter || invitorId || zumivoInvitorId),
        invitedOrderId: link?.orderId ?? '',
        isLinkReceived: link !== undefined,
      });
    };
    ask();
    return () => {
      isWanted = false;
    };
  }, [productId, zumivoInvitorId, uploadingUserLinkUsage]);

  const { linkInvitorId, invitedOrderId, isLinkReceived } = check;
  return {
    isLinkCheckDone: !zumivoInvitorId || check.zumivoInvitorId === zumivoInvitorId,
    linkInvitorId,
    invitedOrderId,
    isInitialTeamDealLinkInvited: isLinkReceived && !hasPaidOrders(),
  };
}
