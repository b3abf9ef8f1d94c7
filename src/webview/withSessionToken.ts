import { isAllowedOrigin } from '../config/isAllowedOrigin';

/**
 * Adds the session token to URLs of allowed origins, and removes the `token` parameter from other URLs. Also removes
 * the part after "#". Doesn't change invalid URLs.
 */
export function withSessionToken(pageUrl: string, token: string): string {
  if (!URL.canParse(pageUrl)) return pageUrl;
  const url = new URL(pageUrl);
  const expectedToken = isAllowedOrigin(pageUrl) ? token : null;
  if (!url.hash && url.searchParams.get('token') === expectedToken) return pageUrl;
  if (expectedToken === null) url.searchParams.delete('token');
  else url.searchParams.set('token', expectedToken);
  return `${pageUrl.split(/[?#]/)[0]}?${url.searchParams}`;
}
