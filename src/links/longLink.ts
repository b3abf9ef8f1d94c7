import type { ShareLinkContent } from './shareLinkBuilders';

/** How a value stands in a link. Records and lists are read again as JSON. */
const textOf = (value: unknown) =>
  typeof value === 'object' ? JSON.stringify(value) : String(value);

/** Every value is encoded: it may hold what separates pairs. */
export const toQueryString = (pairs: Record<string, unknown>): string =>
  Object.entries(pairs)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(textOf(value))}`)
    .join('&');

/** The link as it stands. It works wherever the short one does. */
export const buildLongLink = ({ page, pairs }: ShareLinkContent): string =>
  page + toQueryString(pairs);

/** The link in the application's own scheme, which browsers and chats do not know. */
export const buildAppLink = (pairs: Record<string, unknown>): string =>
  `zumivo://appLink/?${toQueryString(pairs)}`;
