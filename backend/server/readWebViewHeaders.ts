import type { IncomingHttpHeaders } from 'node:http';

/**
 * Returns the headers that a web view sends with the request for its page. The browser build uses a frame instead,
 * which can't send headers, so the app puts them into a cookie.
 */
export function readWebViewHeaders({ cookie = '', ...headers }: IncomingHttpHeaders) {
  if (headers['sec-fetch-dest'] !== 'iframe') return {};
  const [, encodedHeaders = '%7B%7D'] = /(?:^|; )web-view-headers=([^;]*)/.exec(cookie) ?? [];
  const pageHeaders: Record<string, string> = JSON.parse(decodeURIComponent(encodedHeaders));
  return Object.fromEntries(
    Object.entries(pageHeaders).map(([name, value]) => [name.toLowerCase(), value]),
  );
}
