import { AppConfig } from '../config/AppConfig';
import { bodyOf, createServiceClient } from '../net/service';
import { briefTimeoutMs } from '../platform/safeTimeOut';

/** What a chat shows of a link. */
export interface LinkPreview {
  title?: string;
  description?: string;
  imageUrl?: string;
}

/** It is no part of the backend: the session is none of its business. */
const options = { headers: { Accept: 'application/json' } };
/** Whoever shares a link waits for it, and can share the long one as well. */
const { post } = createServiceClient(
  'shortLinkUrl',
  { ...options, timeoutMs: briefTimeoutMs },
  false,
);
const { send } = createServiceClient('shortLinkUrl', options, false);

/** Gives nothing when the service does not answer. */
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

/**
 * What a short link stands for. Any other link stands for itself, and one that the service doesn't know for an empty text.
 * Gives nothing without an answer: the next call asks again.
 */
export async function expandShortLink(link: string): Promise<string | undefined> {
  if (!isShortLink(link)) return link;
  const request = expansionCache.get(link) ?? fetchLongLink(link);
  expansionCache.set(link, request);
  if ((await request) === undefined) expansionCache.delete(link);
  return request;
}
