import { AppConfig } from '../config/AppConfig';
import { fetchWrapper } from '../net/fetchWrapper';
import { safeTimeOut } from '../net/safeTimeOut';

/** Neither opening nor sharing waits longer for the service. */
const patienceMs = 3000;

/** What a chat shows of a link. */
export interface LinkPreview {
  title?: string;
  description?: string;
  imageUrl?: string;
}

/** The service is no part of the backend: the session is none of its business. */
async function ask<Answer>(address: string, options: RequestInit = {}): Promise<Answer> {
  const headers = { Accept: 'application/json', 'Content-Type': 'application/json' };
  return (await fetchWrapper(address, { ...options, headers }, false)).json();
}

/** Gives nothing when the service does not answer. */
export async function shorten(link: string, preview?: LinkPreview): Promise<string | undefined> {
  const body = JSON.stringify({ link, ...preview });
  const answer = ask<{ shortLink?: string }>(AppConfig.shortLinkUrl, { method: 'POST', body });
  return (await safeTimeOut(answer, patienceMs))?.shortLink;
}

/** What a short link stands for. Any other link stands for itself. */
export async function expand(link: string): Promise<string> {
  if (!link.startsWith(`${AppConfig.shortLinkUrl}/`)) return link;
  return (await safeTimeOut(ask<{ link?: string }>(link), patienceMs))?.link ?? link;
}
