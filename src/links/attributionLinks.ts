import { AppConfig } from '../config/AppConfig';
import { sdkKeys } from '../config/sdkKeys';
import { makeAttributionLink } from '../platform/attribution';
import { safeTimeOut } from '../platform/safeTimeOut';
import { createLinkMakers } from './createLinkMakers';
import { buildLongLink, toQueryString } from './longLink';
import type { ShareLinkContent } from './shareLinkBuilders';
import type { LinkPreview } from './shortLinkService';

const { linkDomain, linkHost, appleStorePage } = sdkKeys.attribution;

/** Release builds share links of the brand's own domain. The local backend stands in for the service in the browser. */
export const getAttributionLinkPrefix = () => {
  const host = linkDomain || linkHost;
  return host ? `https://${host}` : AppConfig.shortLinkUrl;
};

/** Gives nothing when the service fails. */
export const requestAttributionLink = ({ pairs, page, preview = {} }: ShareLinkContent) => {
  const { title, description, imageUrl } = preview;
  const linkParams = { ...pairs, codePushVersion: AppConfig.codePushVersion };
  // It is decoded once more on its way through the service.
  const deepLink = `zumivo://appLink/?${encodeURIComponent(toQueryString(linkParams))}`;
  const link = makeAttributionLink({
    channel: 'Referral',
    ...(linkDomain ? { brandDomain: linkDomain } : { baseDeeplink: getAttributionLinkPrefix() }),
    userParams: {
      af_xp: 'referral',
      af_ios_url: appleStorePage,
      af_android_url: AppConfig.storePage,
      af_force_deeplink: true,
      deep_link_value: deepLink,
      af_dp: deepLink,
      ...(title && { af_og_title: title }),
      ...(description && { af_og_description: description }),
      ...(imageUrl && { af_og_image: imageUrl }),
      af_web_dp: buildLongLink({ page, pairs: linkParams }),
    },
  });
  // The service may never answer, and the user wants to share now.
  return safeTimeOut(link);
};

interface OnelinkRequest extends LinkPreview {
  /** What the link says. */
  deepLinkParams: Record<string, unknown>;
  /** The page that a browser shows. */
  webUrl?: string;
}

/** Makes a link for a page that says itself what goes into it. */
export async function generateOnelink({
  deepLinkParams: pairs,
  webUrl = AppConfig.webUrl,
  ...preview
}: OnelinkRequest): Promise<string> {
  const share = { pairs, page: `${webUrl}/?`, preview };
  return (await requestAttributionLink(share)) ?? buildLongLink(share);
}

/** Makes links of the attribution service, which lead through an installation to what they say. */
export const attributionLinkMakers = createLinkMakers({
  createLink: requestAttributionLink,
  prefix: getAttributionLinkPrefix,
  keySuffix: '_v2',
});
