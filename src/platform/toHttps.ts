/**
 * Replaces "http:" with "https:" in an image URL, because phones load images only over HTTPS. A URL with a port stays
 * the same, because it belongs to the local backend.
 */
export const toHttps = (url: string): string =>
  url.replace(/^http:(?=\/\/[^/:]+(\/|$))/i, 'https:');
