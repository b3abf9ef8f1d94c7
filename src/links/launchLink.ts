import type { LinkParams } from '../net/records/LinkParams';
import { safeTimeOut } from '../net/safeTimeOut';
import { readClipboard, writeClipboard } from '../platform/clipboard';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { getInitialLink } from '../platform/links';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { parseAdLink } from './adLink';
import { longestLink, readLink } from './readLink';
import { expand } from './shortLinkService';

async function askSystem() {
  const link = await safeTimeOut(getInitialLink(), 1000);
  return link ? expand(link) : undefined;
}

let launch: Promise<string | undefined> | undefined;

/** The link that launched the application. The system tells it once: it is remembered, nothing included. */
export function getNativeInitialUrl(): Promise<string | undefined> {
  launch ??= askSystem();
  return launch;
}

/** Keeps a link for the next start, which opens it unless another link has launched the application. */
export const keepLink = (link: string) =>
  writeStored(deviceKeys.dynamicLink, link.slice(0, longestLink));

/** A link that was copied on a page before the installation. Nobody but a new user has one, and systems tell of each look. */
export async function keepCopiedLink(): Promise<void> {
  const copied = await readClipboard();
  if (!copied.startsWith('zumivo://appLink')) return;
  await keepLink(copied);
  await writeClipboard('');
}

/** The link by which the user came to this start. */
export async function linkOfStart() {
  const launched = await getNativeInitialUrl();
  return readLink(launched) ? launched : ((await readStored(deviceKeys.dynamicLink)) ?? undefined);
}

/** What that link says: a new guest is registered with it. */
export async function readLaunchParams(): Promise<LinkParams> {
  const ad = parseAdLink(await getNativeInitialUrl());
  return { ...readLink(await linkOfStart())?.pairs, ...(ad && { ...ad, type: 'ad' }) };
}

let hasOpened = false;
let taken: string | undefined;

/** The link with which the shop opens. It is forgotten, so that the next start does not open it again. */
export async function takeLaunchLink(): Promise<string | undefined> {
  // The back key can end the screen, even before the shop has opened, and leave the program alive. It is then launched
  // anew, perhaps with another link.
  const former = hasOpened ? undefined : launch;
  launch = askSystem().then((latest) => latest ?? former);
  hasOpened = true;
  taken = await linkOfStart();
  await removeStored(deviceKeys.dynamicLink).catch(reportFailure);
  return taken;
}

/** What the link says by which a new member came. */
export const readSignUpLink = (): LinkParams => readLink(taken)?.pairs ?? {};
