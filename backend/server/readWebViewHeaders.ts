import type { IncomingHttpHeaders } from 'node:http';

/**
 * Returns the headers from the cookie in which the browser build sends them. On phones, the web view sends real headers
 * with the request for its page. A frame in a browser can't do that.
 */
export function readWebViewHeaders({ cookie = '', ...headers }: IncomingHttpHeaders) {
  if (headers['sec-fetch-dest'] !== 'iframe') return {};
  const [, encodedHeaders = '%7B%7D'] = /(?:^|; )web-view-headers=([^;]*)/.exec(cookie) ?? [];
  const pageHeaders: Record<string, string> = JSON.parse(decodeURIComponent(encodedHeaders));
  return Object.fromEntries(
    Object.entries(pageHeaders).map(([name, value]) => [name.toLowerCase(), value]),
  );
}
