import { AppConfig } from '../config/AppConfig';
import { service } from '../net/service';

/** What a chat shows of a link. */
export interface LinkPreview {
  title?: string;
  description?: string;
  imageUrl?: string;
}

/** It is no part of the backend: the session is none of its business. Whoever opens or shares a link waits for it. */
const { get, post } = service(
  'shortLinkUrl',
  { headers: { Accept: 'application/json' }, patienceMs: 3000 },
  false,
);

/** Gives nothing when the service does not answer. */
export async function shorten(link: string, preview?: LinkPreview): Promise<string | undefined> {
  return (await post<never, { shortLink?: string }>('', { link, ...preview }))?.shortLink;
}

/** What a short link stands for. Any other link stands for itself. */
export async function expand(link: string): Promise<string> {
  const start = AppConfig.shortLinkUrl;
  if (!link.startsWith(`${start}/`)) return link;
  return (await get<never, { link?: string }>(link.slice(start.length)))?.link ?? link;
}
