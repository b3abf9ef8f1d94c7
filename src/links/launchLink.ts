import type { LinkParams } from '../net/records/LinkParams';
import { readClipboard, writeClipboard } from '../platform/clipboard';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { getInitialLink } from '../platform/links';
import { briefPatienceMs, safeTimeOut } from '../platform/safeTimeOut';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { parseAdLink } from './adLink';
import { leadsIntoShop, longestLink, readLink } from './readLink';
import { expand, isShort } from './shortLinkService';

/** A team gathers for a day. Later a link would open something that nobody has asked for. */
const wantedForMs = 24 * 60 * 60_000;

/** It is kept again while it opens, and gets no younger by that. */
let keptBefore: { link: string; at: number } | undefined;

/**
 * Keeps a link that isn't open yet: however this start ends, the next one opens it, unless another link has launched the
 * application. A payment service returns by a link that leads nowhere, and what that one says is not for keeping.
 */
export async function keepLink(link: string): Promise<void> {
  if (!isShort(link) && !leadsIntoShop(readLink(link)?.pairs)) return;
  const at = keptBefore?.link === link ? keptBefore.at : Date.now();
  keptBefore = undefined;
  // Both leave at once: the link may be open, and to be forgotten, a moment later.
  await Promise.all([
    writeStored(deviceKeys.dynamicLinkKeptAt, String(at)),
    writeStored(deviceKeys.dynamicLink, link.slice(0, longestLink)),
  ]);
}
async function readKeptLink() {
  const link = await readStored(deviceKeys.dynamicLink);
  if (!link) return undefined;
  // Earlier versions kept no time.
  const at = Number((await readStored(deviceKeys.dynamicLinkKeptAt)) ?? Date.now());
  if (Math.abs(Date.now() - at) >= wantedForMs) return undefined;
  keptBefore = { link, at };
  return link;
}
export const forgetKeptLink = (): Promise<void> =>
  removeStored(deviceKeys.dynamicLink).catch(reportFailure);

async function askSystem() {
  const link = await safeTimeOut(getInitialLink(), 1000);
  if (link) keepLink(link).catch(reportFailure);
  return link ?? undefined;
}

let launch: Promise<string | undefined> | undefined;
const launchedBy = () => {
  launch ??= askSystem();
  return launch;
};

/** Once in each start, what a short link stands for is worth a short wait. What is known already needs none. */
let patienceEnd: number | undefined;
async function expandSoon(link: string | null | undefined) {
  if (!link || !isShort(link)) return link ?? undefined;
  patienceEnd ??= performance.now() + briefPatienceMs;
  const leftMs = Math.max(patienceEnd - performance.now(), 0);
  return (await safeTimeOut(expand(link), leftMs)) || link;
}

/** The link that launched the application. The system tells it once: it is remembered, nothing included. */
export const getNativeInitialUrl = async (): Promise<string | undefined> =>
  expandSoon(await launchedBy());

/** The shop is, or was, open since the program has started. */
let hasOpened = false;

/**
 * A link that was copied on a page before the installation. Nobody but a new user has one, and systems tell of each look.
 * Whoever has the shop open already copies for a use of their own.
 */
export async function keepCopiedLink(): Promise<void> {
  if (hasOpened) return;
  const copied = await readClipboard();
  if (!copied.startsWith('zumivo://appLink')) return;
  if (!(await linkOfStart())) await keepLink(copied);
  await writeClipboard('');
}

/** The link by which the user came to this start, as it was given. */
async function receivedAtStart() {
  const launched = await launchedBy();
  const isOurs = launched && (isShort(launched) || readLink(launched));
  return isOurs ? launched : readKeptLink();
}

/** The same, and what it stands for as soon as that is known. */
export const linkOfStart = async () => expandSoon(await receivedAtStart());

/** What that link says: a new guest is registered with it. */
export async function readLaunchParams(): Promise<LinkParams> {
  const ad = parseAdLink(await getNativeInitialUrl());
  return { ...readLink(await linkOfStart())?.pairs, ...(ad && { ...ad, type: 'ad' }) };
}

let taken: string | undefined;

/** The link with which the shop opens. Whoever opens it forgets it, so that the next start does not. */
export async function takeLaunchLink(): Promise<string | undefined> {
  // The back key can end the screen, even before the shop has opened, and leave the program alive. It is then launched
  // anew, perhaps with another link.
  const former = hasOpened ? undefined : launch;
  launch = askSystem().then((latest) => latest ?? former);
  hasOpened = true;
  taken = await receivedAtStart();
  return taken;
}

/** What the link says by which a new member came: worth a wait of its own if the start has missed it. */
export const readSignUpLink = async (): Promise<LinkParams> =>
  readLink(taken && (await safeTimeOut(expand(taken))))?.pairs ?? {};
