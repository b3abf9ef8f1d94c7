import type { LinkParams } from '../net/records/LinkParams';
import { safeDecodeURIComponent } from '../text/safeDecodeURIComponent';
import { parseDynamicLink } from './parseDynamicLink';

/** The rest of a longer link is ignored, because links come from outside and may have any length. */
export const maxLinkLength = 2000;

/** Params in which other services wrap one of our links. */
const wrapperParams = ['appUrl', 'deep_link_value', 'af_dp'];

export interface DecodedLink {
  /** The decoded link, which is reported to the backend. */
  text: string;
  /** Never empty. */
  pairs: LinkParams;
}

/** Decodes what it can. Keeps a literal "%" and truncated codes as they are. */
export const decodeLeniently = (text: string): string =>
  text.replace(/(%[\da-f]{2})+/gi, (codes) => safeDecodeURIComponent(codes));

/**
 * Reads the params of a link. Each value is decoded on its own, so that it can contain any character. A link that was
 * encoded as a whole is decoded until it has params. Returns `undefined` for a link without params.
 */
export function decodeLink(link: unknown): DecodedLink | undefined {
  // Notifications may contain anything here, not only a string.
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
 * Returns whether the link names something to open. Links by which payment services return to the app name nothing, and
 * contain payment data that must not be stored or reported.
 */
export const hasLinkTarget = ({ shareType, screen, pageName }: LinkParams = {}): boolean =>
  Boolean(shareType || screen || pageName);
