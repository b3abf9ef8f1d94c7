import type { IncomingHttpHeaders } from 'node:http';

/** A website can lead its own name to any address, but not a number. */
const allowedHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/**
 * Sellers' HTML runs in a sandboxed frame, whose origin is "null". It may load scripts and images, which it can't read.
 */
const isPartOfFrame = (headers: IncomingHttpHeaders) =>
  headers.origin === 'null' && /^(script|image)$/.test(String(headers['sec-fetch-dest']));

/**
 * Any website that is open in the same browser can send requests here. Its origin gives it away, or its name where it
 * passes this address off as its own.
 */
export function isCrossOrigin(headers: IncomingHttpHeaders) {
  const { host = '', origin } = headers;
  if (!allowedHost.test(host)) return true;
  return origin !== undefined && origin !== `http://${host}` && !isPartOfFrame(headers);
}
