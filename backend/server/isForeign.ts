import type { IncomingHttpHeaders } from 'node:http';

/** A website can lead its own name to any address, but not a number. */
const ownHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/** What a page can show or run without reading it. The frame around a seller's description has no origin. */
const isShown = (headers: IncomingHttpHeaders) =>
  headers.origin === 'null' && /^(image|script|style)$/.test(String(headers['sec-fetch-dest']));

/**
 * Any website that is open in the same browser can send requests here. Its origin gives it away, or its name where it
 * passes this address off as its own.
 */
export const isForeign = (headers: IncomingHttpHeaders) => {
  const { host = '', origin } = headers;
  const isOwnPage = origin === undefined || origin === `http://${host}` || isShown(headers);
  return !ownHost.test(host) || !isOwnPage;
};
