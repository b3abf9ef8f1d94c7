import { useEffect } from 'react';
import { type AttributionEvent, reportOpeningUrl, startAttribution } from '../platform/attribution';
import { getNativeInitialUrl } from './launchLink';
import { receiveDeferredLink, receiveLink } from './pendingLink';

/** Depending on the event, the link is in one of these fields. */
const linkOf = ({ data = {} }: AttributionEvent) =>
  String(data.link).startsWith('zumivo://') ? data.link : data.deep_link_value || data.af_dp;

function followDeepLink(event: AttributionEvent) {
  if (event.deepLinkStatus === 'NOT_FOUND') return;
  const receive = event.isDeferred ? receiveDeferredLink : receiveLink;
  receive(linkOf(event));
}

/**
 * Receives the link that led to the installation. The service delivers this link at every launch, but only the first
 * launch counts.
 */
const followInstallation = (event: AttributionEvent) =>
  String(event.data?.is_first_launch) === 'true' && receiveDeferredLink(linkOf(event));

export function useAppsFlyerDeepLink() {
  useEffect(() => {
    getNativeInitialUrl().then((link) => link && reportOpeningUrl(link));
    return startAttribution(followDeepLink, followInstallation);
  }, []);
}
