import type { ShareLinkContent } from './shareLinkBuilders';

/** Converts objects and arrays to JSON. */
const textOf = (value: unknown) =>
  typeof value === 'object' ? JSON.stringify(value) : String(value);

/** Encodes all values, because they may contain `&` or `=`. Skips empty values. */
export const toQueryString = (pairs: Record<string, unknown>): string =>
  Object.entries(pairs)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(textOf(value))}`)
    .join('&');

/** Builds the long form of a link, which needs no link service. */
export const buildLongLink = ({ page, pairs }: ShareLinkContent): string =>
  page + toQueryString(pairs);

/** Builds a link with the app's own scheme, which only the app can open. */
export const buildAppLink = (pairs: Record<string, unknown>): string =>
  `zumivo://appLink/?${toQueryString(pairs)}`;
