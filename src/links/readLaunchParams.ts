import type { LinkParams } from '../net/records/LinkParams';
import { readClipboard, writeClipboard } from '../platform/clipboard';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { parseAdLink } from './adLink';
import { getNativeInitialUrl } from './getNativeInitialUrl';
import { parseDynamicLink } from './parseDynamicLink';

/** A link that was copied on a page before the installation is kept for the main stack, which routes it. */
async function keepCopiedLink() {
  const copied = await readClipboard();
  if (!copied.startsWith('zumivo://appLink')) return;
  await writeStored(deviceKeys.dynamicLink, copied);
  await writeClipboard('');
}

/** What the link that launched the application says: a new guest is registered with it. */
export async function readLaunchParams(): Promise<LinkParams> {
  const kept = await readStored(deviceKeys.dynamicLink);
  const launchLink = await getNativeInitialUrl();
  const ad = parseAdLink(launchLink);
  await keepCopiedLink();
  return { ...parseDynamicLink(kept || launchLink), ...(ad && { ...ad, type: 'ad' }) };
}
