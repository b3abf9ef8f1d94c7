import type { IncomingHttpHeaders } from 'node:http';

/** Guards against DNS rebinding. Only localhost and IP addresses are accepted as Host. */
const allowedHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/**
 * Sellers' HTML runs in a sandboxed frame, whose origin is "null". The frame may load scripts and images, because the
 * frame can't read the content.
 */
const isPartOfFrame = (headers: IncomingHttpHeaders) =>
  headers.origin === 'null' && /^(script|image)$/.test(String(headers['sec-fetch-dest']));

/** Simple GET requests have no Origin header. */
export function isCrossOrigin(headers: IncomingHttpHeaders) {
  const { host = '', origin } = headers;
  if (!allowedHost.test(host)) return true;
  return origin !== undefined && origin !== `http://${host}` && !isPartOfFrame(headers);
}
