import { useEffect } from 'react';
import { getNativeInitialUrl } from '../links/getNativeInitialUrl';
import { parseDynamicLink } from '../links/parseDynamicLink';
import { signUpSheetOfLink } from '../links/signUpSheetOfLink';
import type { LinkParams } from '../net/records/LinkParams';
import { onLink } from '../platform/links';
import { UserStore } from '../stores/UserStore';
import { MainStackStore } from './MainStackStore';

const leadsToPedometer = ({ shareType, content }: LinkParams) =>
  String(shareType ?? '').includes('Pemzi_') ||
  (shareType === 'customerJourney' && content === 'pemzi');

function invite(link: LinkParams = {}) {
  if (!UserStore.userInfo.needsLogin) return;
  const type = signUpSheetOfLink(link);
  if (!type && !leadsToPedometer(link)) return;
  // The service opens with it after the sign-in.
  if (link.shareType && link.shareType !== 'customerJourney') UserStore.setUserIsFrom(link);
  if (type) MainStackStore.setSignUpNudge({ visible: true, type });
  else MainStackStore.setShowPedometerSignUpNudge(true);
}

/** A guest who comes by a link to something for members is invited to sign up. */
export function useGuestLinks() {
  useEffect(() => {
    const follow = (link?: string) => invite(parseDynamicLink(link));
    getNativeInitialUrl().then(follow);
    return onLink(follow);
  }, []);
}
