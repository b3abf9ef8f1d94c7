import { useEffect, useState } from 'react';
import { onLink } from '../platform/links';
import { UserStore } from '../stores/UserStore';
import { type AdLink, parseAdLink } from './adLink';

/**
 * Reports each advertisement whose link arrives while the application runs, as soon as there is a user. The one that
 * launched it stands in the registration of the guest. The calling component observes the stores.
 */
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
      `zumivo://adLink/${channel}/${adNumber}?channel=${channel}&adNumber=${adNumber}&typd=ad`,
      { channel, adNumber, type: 'ad' },
      'received',
    );
    setPendingAdLink(undefined);
  }, [userId, pendingAdLink]);
}
