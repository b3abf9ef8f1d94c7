import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { AuthStore } from '../stores/AuthStore';

type Pairs = Record<string, string | undefined>;

/**
 * The address under which an event's page is opened, with what the page is told. Only a page of ours learns the
 * session token. The random text keeps the web view from showing an earlier visit.
 */
export function buildEventPageUrl(redirectUrl: string, pairs: Pairs = {}): string {
  const query: Pairs = {
    token: isAllowedOrigin(redirectUrl) ? AuthStore.token : undefined,
    ...pairs,
    randomString: Math.random().toString(36).slice(2, 10),
  };
  const encodedPairs = Object.entries(query)
    .filter((pair): pair is [string, string] => pair[1] !== undefined)
    .map((pair) => pair.map(encodeURIComponent).join('='));
  return `${redirectUrl}/?${encodedPairs.join('&')}`;
}
