import type { IncomingHttpHeaders } from 'node:http';

/** A website can lead its own name to any address, but not a number. */
const ownHost = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/i;

/**
 * Any website that is open in the same browser can send requests here. Its origin gives it away, or its name where it
 * passes this address off as its own.
 */
export const isForeign = ({ host = '', origin }: IncomingHttpHeaders) =>
  !ownHost.test(host) || (origin !== undefined && origin !== `http://${host}`);
