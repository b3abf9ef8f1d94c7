import { useEffect } from 'react';
import { type AttributionEvent, reportOpeningUrl, startAttribution } from '../platform/attribution';
import { getNativeInitialUrl } from './launchLink';
import { receiveDeferredLink, receiveLink } from './pendingLink';

/** The service knows a link of ours under several names. */
const linkOf = ({ data = {} }: AttributionEvent) =>
  String(data.link).startsWith('zumivo://') ? data.link : data.deep_link_value || data.af_dp;

function followDeepLink(event: AttributionEvent) {
  if (event.deepLinkStatus === 'NOT_FOUND') return;
  const receive = event.isDeferred ? receiveDeferredLink : receiveLink;
  receive(linkOf(event));
}

/** A link that led to the installation is found at the first launch, and told again at every other one. */
const followInstallation = (event: AttributionEvent) =>
  String(event.data?.is_first_launch) === 'true' && receiveDeferredLink(linkOf(event));

/** Lets the attribution service find links that lead through an installation, and tells it which link opened the shop. */
export function useAppsFlyerDeepLink() {
  useEffect(() => {
    getNativeInitialUrl().then((link) => link && reportOpeningUrl(link));
    return startAttribution(followDeepLink, followInstallation);
  }, []);
}
