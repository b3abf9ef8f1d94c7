/**
 * Phones load images only over "https:", but many stored URLs begin with "http:". A URL with a port stays the same,
 * because it belongs to the local backend.
 */
export const toHttps = (url: string): string =>
  url.replace(/^http:(?=\/\/[^/:]+(\/|$))/i, 'https:');
