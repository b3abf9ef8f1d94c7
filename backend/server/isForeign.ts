import type { IncomingHttpHeaders } from 'node:http';

/** A website can lead its own name to any address, but not a number. */
const ownHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/** A seller's description needs these, and its frame has no origin. They tell nobody anything. */
const forEveryone = /^\/(pictures\/|resized\/|__page\.js)/;

/**
 * Any website that is open in the same browser can send requests here. Its origin gives it away, or its name where it
 * passes this address off as its own.
 */
export const isForeign = ({ host = '', origin }: IncomingHttpHeaders, address: string) =>
  !ownHost.test(host) ||
  (origin !== undefined && origin !== `http://${host}` && !forEveryone.test(address));
