import { AppConfig } from '../config/AppConfig';
import { bodyOf, createServiceClient } from '../net/service';
import { briefTimeoutMs } from '../platform/safeTimeOut';

export interface LinkPreview {
  title?: string;
  description?: string;
  imageUrl?: string;
}

// The service isn't part of the backend, so these clients send no session token (`false`).
const options = { headers: { Accept: 'application/json' } };
/** Short timeout, because the user is waiting to share. */
const { post } = createServiceClient(
  'shortLinkUrl',
  { ...options, timeoutMs: briefTimeoutMs },
  false,
);
const { send } = createServiceClient('shortLinkUrl', options, false);

/** Returns `undefined` if the service fails. */
export async function shorten(link: string, preview?: LinkPreview): Promise<string | undefined> {
  return (await post<never, { shortLink?: string }>('', { link, ...preview }))?.shortLink;
}

export const isShortLink = (link: string): boolean => link.startsWith(`${AppConfig.shortLinkUrl}/`);

async function fetchLongLink(link: string) {
  const request = send('GET', link.slice(AppConfig.shortLinkUrl.length));
  const status = await request.then((response) => response.status).catch(() => 0);
  if (status === 404 || status === 410) return '';
  return (await bodyOf<{ link?: string }>(request))?.link;
}

const expansionCache = new Map<string, ReturnType<typeof fetchLongLink>>();

/** Returns an empty string if the short link is unknown or expired, and `undefined` if the request fails. */
export async function expandShortLink(link: string): Promise<string | undefined> {
  if (!isShortLink(link)) return link;
  const request = expansionCache.get(link) ?? fetchLongLink(link);
  expansionCache.set(link, request);
  if ((await request) === undefined) expansionCache.delete(link);
  return request;
}
