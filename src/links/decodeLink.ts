import type { LinkParams } from '../net/records/LinkParams';
import { safeDecodeURIComponent } from '../text/safeDecodeURIComponent';
import { parseDynamicLink } from './parseDynamicLink';

/** Longer links are cut, because links from other apps can have any length. */
export const maxLinkLength = 2000;

/** Params that can contain one of our links. */
const wrapperParams = ['appUrl', 'deep_link_value', 'af_dp'];

export interface DecodedLink {
  text: string;
  /** Never empty. */
  pairs: LinkParams;
}

/** Leaves invalid percent codes unchanged instead of throwing an error. */
export const decodeLeniently = (text: string): string =>
  text.replace(/(%[\da-f]{2})+/gi, (codes) => safeDecodeURIComponent(codes));

/**
 * Also decodes links that are encoded as a whole or wrapped in another link. Returns `undefined` for a link without
 * params.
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

/** Returns `false` for links from payment services, whose payment data must not be stored or reported. */
export const hasLinkTarget = ({ shareType, screen, pageName }: LinkParams = {}): boolean =>
  Boolean(shareType || screen || pageName);
