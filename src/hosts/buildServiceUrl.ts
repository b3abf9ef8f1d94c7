/** Random text for a URL, so that the web view loads no outdated page from its cache. */
export const createCacheBuster = () => Math.random().toString(36).slice(2, 10).padEnd(8, '0');

/** Stays the same until the app restarts. */
const randomString = createCacheBuster();

/** Builds the URL of a service that has a single page. */
export const buildServiceUrl = (base: string) => `${base}/?randomString=${randomString}`;

/**
 * Builds the URL of a page within a service. The path may come from a link. If it leads to another website, returns
 * `base`. Removes the fragment, because the app would run it as a command of the page.
 */
export function resolveServicePath(base: string, path: unknown): string {
  const url = `${base}${path ?? ''}`.split('#')[0]!;
  if (!URL.canParse(url) || new URL(url).origin !== new URL(base).origin) return base;
  return url;
}
