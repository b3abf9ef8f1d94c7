import type { LinkParams } from '../net/records/LinkParams';
import { readClipboard, writeClipboard } from '../platform/clipboard';
import { reportFailure } from '../platform/crashReporter';
import { getInitialLink } from '../platform/links';
import { briefTimeoutMs, safeTimeOut } from '../platform/safeTimeOut';
import { parseAdLink } from './adLink';
import { decodeLink } from './decodeLink';
import { persistLink, readPersistedLink } from './persistedLink';
import { expandShortLink, isShortLink } from './shortLinkService';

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

/**
 * When to stop waiting for short links to expand. After this time, a short link is returned unchanged, unless it has
 * already been expanded.
 */
let expandDeadline: number | undefined;
async function expandWithTimeout(link: string | null | undefined) {
  if (!link || !isShortLink(link)) return link ?? undefined;
  expandDeadline ??= performance.now() + briefTimeoutMs;
  const leftMs = Math.max(expandDeadline - performance.now(), 0);
  return (await safeTimeOut(expandShortLink(link), leftMs)) || link;
}

/** Returns the link that launched the app. The link is cached, because the system returns it only once. */
export const getNativeInitialUrl = async (): Promise<string | undefined> =>
  expandWithTimeout(await getSystemLink());

/** Whether the app's main screens have opened since the process started. */
let hasOpened = false;

/**
 * Persists a link that was copied on a web page before the installation. Call it only for new users, because Android
 * notifies users of each clipboard access. Does nothing after the main screens have opened, because links that are
 * copied later aren't meant for the app.
 */
export async function persistClipboardLink(): Promise<void> {
  if (hasOpened) return;
  const clipboardText = await readClipboard();
  if (!clipboardText.startsWith('zumivo://appLink')) return;
  if (!(await getLaunchLink())) await persistLink(clipboardText);
  await writeClipboard('');
}

/** Returns the link that launched the app, or else the persisted link. Doesn't expand short links. */
async function getUnexpandedLaunchLink() {
  const systemLaunchLink = await getSystemLink();
  const isOurs =
    systemLaunchLink && (isShortLink(systemLaunchLink) || decodeLink(systemLaunchLink));
  return isOurs ? systemLaunchLink : readPersistedLink();
}

/**
 * Returns the link that launched the app, or else the persisted link. Waits only briefly for a short link to expand.
 */
export const getLaunchLink = async () => expandWithTimeout(await getUnexpandedLaunchLink());

/**
 * Returns the params of the launch link, and of an advertisement that launched the app. The params are sent when a new
 * guest is registered.
 */
export async function readLaunchParams(): Promise<LinkParams> {
  const ad = parseAdLink(await getNativeInitialUrl());
  return { ...decodeLink(await getLaunchLink())?.pairs, ...(ad && { ...ad, type: 'ad' }) };
}

let lastTakenLink: string | undefined;

/**
 * Returns the link to open after the app has started, if there is one. Call `clearPersistedLink` once the link is open.
 * Otherwise the next start opens the link again.
 */
export async function takeLaunchLink(): Promise<string | undefined> {
  // Asks the system again, because the app may have been closed with the back key and launched by a new link. The back
  // key closes only the activity, not the process.
  const previousLink = hasOpened ? undefined : systemLink;
  systemLink = loadSystemLink().then((newLink) => newLink ?? previousLink);
  hasOpened = true;
  lastTakenLink = await getUnexpandedLaunchLink();
  return lastTakenLink;
}

/**
 * Returns the params of the link that led a new member to the app. If it is a short link that hasn't been expanded yet,
 * waits for the expansion again.
 */
export const readSignUpLinkParams = async (): Promise<LinkParams> =>
  decodeLink(lastTakenLink && (await safeTimeOut(expandShortLink(lastTakenLink))))?.pairs ?? {};
