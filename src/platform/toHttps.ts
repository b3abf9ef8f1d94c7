/** Phones load images only over HTTPS. URLs with a port belong to the local backend. */
export const toHttps = (url: string): string =>
  url.replace(/^http:(?=\/\/[^/:]+(\/|$))/i, 'https:');
