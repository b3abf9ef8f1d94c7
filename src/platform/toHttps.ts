/**
 * Replaces `http:` with `https:`, because phones load images only over HTTPS. Keeps URLs with a port, because they
 * belong to the local backend.
 */
export const toHttps = (url: string): string =>
  url.replace(/^http:(?=\/\/[^/:]+(\/|$))/i, 'https:');
