import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { hasOrdered } from '../../stores/order/buyerFacts';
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

/** Nobody has to wait longer for a discount before they may buy. */
const patienceMs = 3000;

/** Finds out whose link has led to the product. For observers. */
export function useCheckIfLinkReceived(
  productId: string,
  zumivoInvitorId?: string,
): LinkReceivedCheck {
  const [check, setCheck] = useState<LinkReceivedCheck>({
    isLinkCheckDone: !zumivoInvitorId,
    linkInvitorId: zumivoInvitorId ?? '',
    invitedOrderId: '',
    isInitialTeamDealLinkInvited: false,
  });
  const { uploadingUserLinkUsage } = UserStore;

  useEffect(() => {
    const allow = () => setCheck((known) => ({ ...known, isLinkCheckDone: true }));
    const timer = setTimeout(allow, patienceMs);
    return () => clearTimeout(timer);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once the link is reported, the backend knows it
  useEffect(() => {
    // An earlier answer would cost the buyer the discount.
    if (!zumivoInvitorId || uploadingUserLinkUsage) return;
    let isWanted = true;
    const ask = async () => {
      const answer = hasOrdered() ? undefined : await BackendApis.getLinkReceivedInfo(productId);
      if (!isWanted) return;
      const link = answer?.status === 2000 ? answer.data : undefined;
      const { zumivoInvitorId: inviter, invitorId } = link?.paramsInfo ?? {};
      setCheck({
        isLinkCheckDone: true,
        linkInvitorId: String(inviter || invitorId || zumivoInvitorId),
        invitedOrderId: link?.orderId ?? '',
        isInitialTeamDealLinkInvited: link !== undefined,
      });
    };
    ask();
    return () => {
      isWanted = false;
    };
  }, [productId, zumivoInvitorId, uploadingUserLinkUsage]);

  return {
    ...check,
    isInitialTeamDealLinkInvited: check.isInitialTeamDealLinkInvited && !hasOrdered(),
  };
}
