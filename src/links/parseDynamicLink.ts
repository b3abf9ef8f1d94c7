import type { LinkParams } from '../net/records/LinkParams';

/**
 * Parses the params of any link, without decoding them. If a key repeats, the last value wins. A key without a value
 * becomes part of the next key: "?a&b=1" has the key "a&b". Returns `undefined` for an empty link.
 */
export function parseDynamicLink(link: string | null | undefined): LinkParams | undefined {
  if (!link) return undefined;
  const params: LinkParams = {};
  // Also matches keys without a value. Otherwise the search would take very long in some texts.
  for (const [, key, value] of link.matchAll(/[?&]([^=#]+)(?:=([^&#]*))?/g)) {
    if (value !== undefined) params[key as string] = value;
  }
  if (params.cohort && params.limit) params.limit = Number.parseInt(String(params.limit), 10);
  return params;
}
