/**
 * Phones don't load pictures by "http:", but many stored URLs still begin with it. A URL with a port belongs to the
 * local backend, to which debug builds may connect by "http:".
 */
export const toHttps = (url: string): string =>
  url.replace(/^http:(?=\/\/[^/:]+(\/|$))/i, 'https:');
