/** Returns a random text for a URL, so that the web view doesn't load an outdated page from the cache. */
export const createCacheBuster = () => Math.random().toString(36).slice(2, 10).padEnd(8, '0');

/** The cache buster for `getServiceStartUrl`. Stays the same until the app restarts. */
const randomString = createCacheBuster();

export const getServiceStartUrl = (base: string) => `${base}/?randomString=${randomString}`;

/**
 * Adds `path` to `base`, unless the result leads to another website. Removes the fragment, because the app runs some
 * fragments as commands.
 */
export function resolveServiceUrl(base: string, path: unknown): string {
  const url = `${base}${path ?? ''}`.split('#')[0]!;
  if (!URL.canParse(url) || new URL(url).origin !== new URL(base).origin) return base;
  return url;
}
