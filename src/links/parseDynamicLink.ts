import type { LinkParams } from '../net/records/LinkParams';

/** Returns the params without decoding them. In "?a&b=1", the key is "a&b". */
export function parseDynamicLink(link: string | null | undefined): LinkParams | undefined {
  if (!link) return undefined;
  const params: LinkParams = {};
  for (const [, key, value] of link.matchAll(/[?&]([^=#]+)(?:=([^&#]*))?/g)) {
    if (value !== undefined) params[key as string] = value;
  }
  if (params.cohort && params.limit) params.limit = Number.parseInt(String(params.limit), 10);
  return params;
}
