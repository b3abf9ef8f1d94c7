import { getNativeInitialUrl } from '../links/getNativeInitialUrl';
import { parseDynamicLink } from '../links/parseDynamicLink';
import type { LinkParams } from '../net/records/LinkParams';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored } from '../platform/storage';

/** What the link says by which the new member came: the one kept at the start, else the one that launched us. */
export async function readSignUpLink(): Promise<LinkParams> {
  const kept = await readStored(deviceKeys.dynamicLink);
  return parseDynamicLink(kept || (await getNativeInitialUrl())) ?? {};
}
