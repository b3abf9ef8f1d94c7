import type { IncomingHttpHeaders } from 'node:http';

/** Guards against DNS rebinding: only localhost and IP addresses are accepted as Host. */
const allowedHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/**
 * Sellers' HTML runs in a sandboxed frame, whose origin is "null". It may load scripts and images, because it can't
 * read them.
 */
const isPartOfFrame = (headers: IncomingHttpHeaders) =>
  headers.origin === 'null' && /^(script|image)$/.test(String(headers['sec-fetch-dest']));

/**
 * Any website that is open in the same browser can send requests here. The Origin or Host header reveals it, except for
 * simple GET requests, which send no Origin.
 */
export function isCrossOrigin(headers: IncomingHttpHeaders) {
  const { host = '', origin } = headers;
  if (!allowedHost.test(host)) return true;
  return origin !== undefined && origin !== `http://${host}` && !isPartOfFrame(headers);
}
