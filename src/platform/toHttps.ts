/**
 * Phones load no picture from an "http:" address, and many stored ones still begin so. An address with a port is that of
 * the local backend, which a debug build may ask.
 */
export const toHttps = (url: string): string =>
  url.replace(/^http:(?=\/\/[^/:]+(\/|$))/i, 'https:');
