import type { IncomingHttpHeaders } from 'node:http';

/**
 * The headers that a web view sends with the request for its page. A frame, which stands for it in the browser build,
 * can send none, so the application leaves them in a cookie.
 */
export function readWebViewHeaders({ cookie = '', ...headers }: IncomingHttpHeaders) {
  if (headers['sec-fetch-dest'] !== 'iframe') return {};
  const [, encodedHeaders = '%7B%7D'] = /(?:^|; )web-view-headers=([^;]*)/.exec(cookie) ?? [];
  const pageHeaders: Record<string, string> = JSON.parse(decodeURIComponent(encodedHeaders));
  return Object.fromEntries(
    Object.entries(pageHeaders).map(([name, value]) => [name.toLowerCase(), value]),
  );
}
