import type { IncomingHttpHeaders } from 'node:http';

/** Guards against DNS rebinding. Only localhost and IP addresses are accepted as Host. */
const allowedHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/**
 * Sellers' HTML runs in a sandboxed frame, whose origin is "null". The frame may load scripts and images, but no data.
 */
const isPartOfFrame = (headers: IncomingHttpHeaders) =>
  headers.origin === 'null' && /^(script|image)$/.test(String(headers['sec-fetch-dest']));

/** Requests without an Origin header are allowed, because browsers send none with GET requests to the same origin. */
export function isCrossOrigin(headers: IncomingHttpHeaders) {
  const { host = '', origin } = headers;
  if (!allowedHost.test(host)) return true;
  return origin !== undefined && origin !== `http://${host}` && !isPartOfFrame(headers);
}
