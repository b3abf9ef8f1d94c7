import type { IncomingHttpHeaders } from 'node:http';

/** A frame in a browser can't send its own headers, so the browser build puts them in a cookie. */
export function readWebViewHeaders({ cookie = '', ...headers }: IncomingHttpHeaders) {
  if (headers['sec-fetch-dest'] !== 'iframe') return {};
  const [, encodedHeaders = '%7B%7D'] = /(?:^|; )web-view-headers=([^;]*)/.exec(cookie) ?? [];
  const pageHeaders: Record<string, string> = JSON.parse(decodeURIComponent(encodedHeaders));
  return Object.fromEntries(
    Object.entries(pageHeaders).map(([name, value]) => [name.toLowerCase(), value]),
  );
}
