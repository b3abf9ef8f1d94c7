import type { LinkParams } from '../net/records/LinkParams';
import { safeDecodeURIComponent } from '../text/safeDecodeURIComponent';
import { parseDynamicLink } from './parseDynamicLink';

/** The rest of a longer link is ignored, because links come from outside and may have any length. */
export const maxLinkLength = 2000;

/** Params in which other services put one of our links. */
const wrapperParams = ['appUrl', 'deep_link_value', 'af_dp'];

export interface DecodedLink {
  /** The decoded link, which is reported to the backend. */
  text: string;
  /** Never empty. */
  pairs: LinkParams;
}

/** Decodes a text without failing. A literal "%" and truncated codes stay as they are. */
export const decodeLeniently = (text: string): string =>
  text.replace(/(%[\da-f]{2})+/gi, (codes) => safeDecodeURIComponent(codes));

/**
 * Returns the decoded params of a link, even if the link was encoded as a whole or is wrapped in another link. Returns
 * `undefined` for a link without params.
 */
export function decodeLink(link: unknown): DecodedLink | undefined {
  // The link of a notification may be any value, not only a string.
  let text = typeof link === 'string' ? link.slice(0, maxLinkLength) : '';
  while (text) {
    const pairs = Object.entries(parseDynamicLink(text) ?? {}).map(([key, value]) => [
      key,
      typeof value === 'string' ? decodeLeniently(value) : value,
    ]);
    const wrappedLink = pairs.find(
      ([key, value]) =>
        wrapperParams.includes(key as string) && String(value).startsWith('zumivo://appLink'),
    )?.[1] as string | undefined;
    if (pairs.length > 0 && !wrappedLink)
      return { text: decodeLeniently(text), pairs: Object.fromEntries(pairs) };
    const next = wrappedLink ?? decodeLeniently(text);
    if (next === text) return undefined;
    text = next;
  }
  return undefined;
}

/**
 * Returns whether the link has a target. Payment services return to the app with links that have no target. These links
 * contain payment data, which must not be stored or reported.
 */
export const hasLinkTarget = ({ shareType, screen, pageName }: LinkParams = {}): boolean =>
  Boolean(shareType || screen || pageName);
