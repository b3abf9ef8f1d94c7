import type { LinkParams } from '../net/records/LinkParams';

/** Doesn't decode the params. A key without a value becomes part of the next key. */
export function parseDynamicLink(link: string | null | undefined): LinkParams | undefined {
  if (!link) return undefined;
  const params: LinkParams = {};
  // The value is optional in this pattern, because the search would otherwise be slow in long texts.
  for (const [, key, value] of link.matchAll(/[?&]([^=#]+)(?:=([^&#]*))?/g)) {
    if (value !== undefined) params[key as string] = value;
  }
  if (params.cohort && params.limit) params.limit = Number.parseInt(String(params.limit), 10);
  return params;
}
