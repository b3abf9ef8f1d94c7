import type { LinkParams } from '../net/records/LinkParams';
import { readClipboard, writeClipboard } from '../platform/clipboard';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { getInitialLink } from '../platform/links';
import { briefTimeoutMs, safeTimeOut } from '../platform/safeTimeOut';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { parseAdLink } from './adLink';
import { decodeLink, hasLinkTarget, maxLinkLength } from './decodeLink';
import { expandShortLink, isShortLink } from './shortLinkService';

/** A team gathers for a day. Later a link would open something that nobody has asked for. */
const linkMaxAgeMs = 24 * 60 * 60_000;

/** It is kept again while it opens, and gets no younger by that. */
let lastPersisted: { link: string; persistedAt: number } | undefined;

/**
 * Keeps a link that isn't open yet: however this start ends, the next one opens it, unless another link has launched the
 * application. A payment service returns by a link that leads nowhere, and what that one says is not for keeping.
 */
export async function persistLink(link: string): Promise<void> {
  if (!isShortLink(link) && !hasLinkTarget(decodeLink(link)?.pairs)) return;
  const persistedAt = lastPersisted?.link === link ? lastPersisted.persistedAt : Date.now();
  lastPersisted = undefined;
  // Both leave at once: the link may be open, and to be forgotten, a moment later.
  await Promise.all([
    writeStored(deviceKeys.dynamicLinkPersistedAt, String(persistedAt)),
    writeStored(deviceKeys.dynamicLink, link.slice(0, maxLinkLength)),
  ]);
}
async function readPersistedLink() {
  const link = await readStored(deviceKeys.dynamicLink);
  if (!link) return undefined;
  // Earlier versions kept no time.
  const persistedAt = Number((await readStored(deviceKeys.dynamicLinkPersistedAt)) ?? Date.now());
  if (Math.abs(Date.now() - persistedAt) >= linkMaxAgeMs) return undefined;
  lastPersisted = { link, persistedAt };
  return link;
}
export const clearPersistedLink = (): Promise<void> =>
  removeStored(deviceKeys.dynamicLink).catch(reportFailure);

async function loadSystemLink() {
  const link = await safeTimeOut(getInitialLink(), 1000);
  if (link) persistLink(link).catch(reportFailure);
  return link ?? undefined;
}

let systemLink: Promise<string | undefined> | undefined;
const getSystemLink = () => {
  systemLink ??= loadSystemLink();
  return systemLink;
};

/** Once in each start, what a short link stands for is worth a short wait. What is known already needs none. */
let expandDeadline: number | undefined;
async function expandWithTimeout(link: string | null | undefined) {
  if (!link || !isShortLink(link)) return link ?? undefined;
  expandDeadline ??= performance.now() + briefTimeoutMs;
  const leftMs = Math.max(expandDeadline - performance.now(), 0);
  return (await safeTimeOut(expandShortLink(link), leftMs)) || link;
}

/** The link that launched the application. The system tells it once: it is remembered, nothing included. */
export const getNativeInitialUrl = async (): Promise<string | undefined> =>
  expandWithTimeout(await getSystemLink());

/** The shop is, or was, open since the program has started. */
let hasOpened = false;

/**
 * A link that was copied on a page before the installation. Nobody but a new user has one, and systems tell of each look.
 * Whoever has the shop open already copies for a use of their own.
 */
export async function persistClipboardLink(): Promise<void> {
  if (hasOpened) return;
  const clipboardText = await readClipboard();
  if (!clipboardText.startsWith('zumivo://appLink')) return;
  if (!(await getLaunchLink())) await persistLink(clipboardText);
  await writeClipboard('');
}

/** The link by which the user came to this start, as it was given. */
async function getUnexpandedLaunchLink() {
  const systemLaunchLink = await getSystemLink();
  const isOurs =
    systemLaunchLink && (isShortLink(systemLaunchLink) || decodeLink(systemLaunchLink));
  return isOurs ? systemLaunchLink : readPersistedLink();
}

/** The same, and what it stands for as soon as that is known. */
export const getLaunchLink = async () => expandWithTimeout(await getUnexpandedLaunchLink());

/** What that link says: a new guest is registered with it. */
export async function readLaunchParams(): Promise<LinkParams> {
  const ad = parseAdLink(await getNativeInitialUrl());
  return { ...decodeLink(await getLaunchLink())?.pairs, ...(ad && { ...ad, type: 'ad' }) };
}

let lastTakenLink: string | undefined;

/** The link with which the shop opens. Whoever opens it forgets it, so that the next start does not. */
export async function takeLaunchLink(): Promise<string | undefined> {
  // The back key can end the screen, even before the shop has opened, and leave the program alive. It is then launched
  // anew, perhaps with another link.
  const previousLink = hasOpened ? undefined : systemLink;
  systemLink = loadSystemLink().then((newLink) => newLink ?? previousLink);
  hasOpened = true;
  lastTakenLink = await getUnexpandedLaunchLink();
  return lastTakenLink;
}

/** What the link says by which a new member came: worth a wait of its own if the start has missed it. */
export const readSignUpLinkParams = async (): Promise<LinkParams> =>
  decodeLink(lastTakenLink && (await safeTimeOut(expandShortLink(lastTakenLink))))?.pairs ?? {};
