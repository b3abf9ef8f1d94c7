import { AppConfig } from '../config/AppConfig';
import { sdkKeys } from '../config/sdkKeys';
import { makeAttributionLink } from '../platform/attribution';
import { safeTimeOut } from '../platform/safeTimeOut';
import { createLinkMakers } from './createLinkMakers';
import { buildLongLink, toQueryString } from './longLink';
import type { ShareLinkContent } from './shareLinkBuilders';
import type { LinkPreview } from './shortLinkService';

const { linkDomain, linkHost, appleStorePage } = sdkKeys.attribution;

export const getAttributionLinkPrefix = () => {
  const host = linkDomain || linkHost;
  return host ? `https://${host}` : AppConfig.shortLinkUrl;
};

/** Returns `undefined` if the service fails or takes too long. */
export const requestAttributionLink = ({ pairs, page, preview = {} }: ShareLinkContent) => {
  const { title, description, imageUrl } = preview;
  const linkParams = { ...pairs, codePushVersion: AppConfig.codePushVersion };
  // Encoded twice, because the service decodes the link once, and the app decodes it again.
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
  return safeTimeOut(link);
};

interface OnelinkRequest extends LinkPreview {
  deepLinkParams: Record<string, unknown>;
  webUrl?: string;
}

/** Makes a link that a web page has requested. */
export async function generateOnelink({
  deepLinkParams: pairs,
  webUrl = AppConfig.webUrl,
  ...preview
}: OnelinkRequest): Promise<string> {
  const share = { pairs, page: `${webUrl}/?`, preview };
  return (await requestAttributionLink(share)) ?? buildLongLink(share);
}

/** Links of the attribution service open their target even if the app has to be installed first. */
export const attributionLinkMakers = createLinkMakers({
  createLink: requestAttributionLink,
  prefix: getAttributionLinkPrefix,
  keySuffix: '_v2',
});
