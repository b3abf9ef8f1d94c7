import type { IncomingHttpHeaders } from 'node:http';

/** Reads the headers from a cookie, because browsers don't let a frame send custom headers. */
export function readWebViewHeaders({ cookie = '', ...headers }: IncomingHttpHeaders) {
  if (headers['sec-fetch-dest'] !== 'iframe') return {};
  const [, encodedHeaders = '%7B%7D'] = /(?:^|; )web-view-headers=([^;]*)/.exec(cookie) ?? [];
  const pageHeaders: Record<string, string> = JSON.parse(decodeURIComponent(encodedHeaders));
  return Object.fromEntries(
    Object.entries(pageHeaders).map(([name, value]) => [name.toLowerCase(), value]),
  );
}
