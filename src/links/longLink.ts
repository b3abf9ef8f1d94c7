import type { ShareLinkContent } from './shareLinkBuilders';

/** Objects and arrays are sent as JSON. */
const textOf = (value: unknown) =>
  typeof value === 'object' ? JSON.stringify(value) : String(value);

/** Encodes all values, which may contain `&` or `=`. Skips empty ones. */
export const toQueryString = (pairs: Record<string, unknown>): string =>
  Object.entries(pairs)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(textOf(value))}`)
    .join('&');

/** Builds the link without a link service. It works wherever the short link does. */
export const buildLongLink = ({ page, pairs }: ShareLinkContent): string =>
  page + toQueryString(pairs);

/** Builds a link with the app's own scheme, which browsers and chats don't recognize. */
export const buildAppLink = (pairs: Record<string, unknown>): string =>
  `zumivo://appLink/?${toQueryString(pairs)}`;
