import type { ShareLinkContent } from './shareLinkBuilders';

const textOf = (value: unknown) =>
  typeof value === 'object' ? JSON.stringify(value) : String(value);

export const toQueryString = (pairs: Record<string, unknown>): string =>
  Object.entries(pairs)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(textOf(value))}`)
    .join('&');

/** Builds a link from the params, without a request to a link service. */
export const buildLongLink = ({ page, pairs }: ShareLinkContent): string =>
  page + toQueryString(pairs);

/** Builds a link that only the app can open. */
export const buildAppLink = (pairs: Record<string, unknown>): string =>
  `zumivo://appLink/?${toQueryString(pairs)}`;
