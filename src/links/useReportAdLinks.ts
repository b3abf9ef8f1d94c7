import { useEffect, useState } from 'react';
import { onLink } from '../platform/links';
import { UserStore } from '../stores/UserStore';
import { type AdLink, parseAdLink } from './adLink';

/** Reports advertisement links that arrive while the app is running. Use it in an `observer`. */
export function useReportAdLinks() {
  const [pendingAdLink, setPendingAdLink] = useState<AdLink>();
  const { _id: userId } = UserStore.userInfo;

  useEffect(
    () => onLink((link) => setPendingAdLink((earlier) => parseAdLink(link) ?? earlier)),
    [],
  );

  useEffect(() => {
    if (!userId || !pendingAdLink) return;
    const { channel, adNumber } = pendingAdLink;
    UserStore.uploadUserLinkUsage(
      // The typo `typd` is part of the agreed interface.
      `zumivo://adLink/${channel}/${adNumber}?channel=${channel}&adNumber=${adNumber}&typd=ad`,
      { channel, adNumber, type: 'ad' },
      'received',
    );
    setPendingAdLink(undefined);
  }, [userId, pendingAdLink]);
}
