import type { LinkParams } from '../net/records/LinkParams';

/**
 * Reads the pairs of any link, wherever in its text they stand: scheme, host and path do not matter, and nothing is
 * decoded. A later pair of the same key wins. Gives nothing for an empty text.
 */
export function parseDynamicLink(link: string | null | undefined): LinkParams | undefined {
  if (!link) return undefined;
  const params: LinkParams = {};
  // A key without a value is matched as well, so that no part of the text is looked at twice.
  for (const [, key, value] of link.matchAll(/[?&]([^=#]+)(?:=([^&#]*))?/g)) {
    if (value !== undefined) params[key as string] = value;
  }
  if (params.cohort && params.limit) params.limit = Number.parseInt(String(params.limit), 10);
  return params;
}
