import type { LinkParams } from '../net/records/LinkParams';
import { parseDynamicLink } from './parseDynamicLink';

/** What comes from outside may be of any length. */
export const maxLinkLength = 2000;

/** Pairs in which other services hand over a link of ours. */
const wrapperParams = ['appUrl', 'deep_link_value', 'af_dp'];

export interface DecodedLink {
  /** Decoded, for reports. */
  text: string;
  /** Never empty. */
  pairs: LinkParams;
}

/** A "%" that begins no code stands for itself, and so do codes whose end is cut off. */
export const decodeLeniently = (text: string): string =>
  text.replace(/(%[\da-f]{2})+/gi, (codes) => {
    try {
      return decodeURIComponent(codes);
    } catch {
      return codes;
    }
  });

/**
 * What a link says. Each value is decoded on its own, so that it may hold any character; a link that was encoded as a
 * whole is decoded until it has pairs. Gives nothing for a link that never has any.
 */
export function decodeLink(link: unknown): DecodedLink | undefined {
  // Whoever writes notifications may put anything in its place.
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
 * Payment services return by links of their own, which name no place in the shop and carry what is nobody else's business.
 */
export const hasLinkTarget = ({ shareType, screen, pageName }: LinkParams = {}): boolean =>
  Boolean(shareType || screen || pageName);
