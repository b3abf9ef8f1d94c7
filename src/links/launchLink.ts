import type { LinkParams } from '../net/records/LinkParams';
import { readClipboard, writeClipboard } from '../platform/clipboard';
import { reportFailure } from '../platform/crashReporter';
import { takeInitialLink } from '../platform/links';
import { briefTimeoutMs, safeTimeOut } from '../platform/safeTimeOut';
import { parseAdLink } from './adLink';
import { decodeLink } from './decodeLink';
import { persistLink, readPersistedLink } from './persistedLink';
import { expandShortLink, isShortLink } from './shortLinkService';

async function loadSystemLink() {
  const link = await safeTimeOut(takeInitialLink(), 1000);
  if (link) persistLink(link).catch(reportFailure);
  return link ?? undefined;
}

let systemLink: Promise<string | undefined> | undefined;
const getSystemLink = () => {
  systemLink ??= loadSystemLink();
  return systemLink;
};

/**
 * All calls of `expandWithTimeout` share this deadline. Otherwise, each call could delay the start-up by the full
 * timeout.
 */
let expandDeadline: number | undefined;
async function expandWithTimeout(link: string | null | undefined) {
  if (!link || !isShortLink(link)) return link ?? undefined;
  expandDeadline ??= performance.now() + briefTimeoutMs;
  const leftMs = Math.max(expandDeadline - performance.now(), 0);
  return (await safeTimeOut(expandShortLink(link), leftMs)) || link;
}

/** Returns the link that launched the app. Cached, because `takeInitialLink` returns the link only once. */
export const getNativeInitialUrl = async (): Promise<string | undefined> =>
  expandWithTimeout(await getSystemLink());

/** Whether the app's main screens have opened since the process started. */
let hasOpened = false;

/**
 * Persists a link that was copied on a web page before the installation. Call this function only for new users, because
 * Android notifies users of each clipboard access.
 */
export async function persistClipboardLink(): Promise<void> {
  if (hasOpened) return;
  const clipboardText = await readClipboard();
  if (!clipboardText.startsWith('zumivo://appLink')) return;
  if (!(await getLaunchLink())) await persistLink(clipboardText);
  await writeClipboard('');
}

async function getUnexpandedLaunchLink() {
  const systemLaunchLink = await getSystemLink();
  const isOurs =
    systemLaunchLink && (isShortLink(systemLaunchLink) || decodeLink(systemLaunchLink));
  return isOurs ? systemLaunchLink : readPersistedLink();
}

/** Returns the link that launched the app, or else the persisted link. A short link may not be expanded yet. */
export const getLaunchLink = async () => expandWithTimeout(await getUnexpandedLaunchLink());

/** Returns the params to send when a new guest is registered. */
export async function readLaunchParams(): Promise<LinkParams> {
  const ad = parseAdLink(await getNativeInitialUrl());
  return { ...decodeLink(await getLaunchLink())?.pairs, ...(ad && { ...ad, type: 'ad' }) };
}

let lastTakenLink: string | undefined;

/**
 * Returns the link to open after start-up. Call `clearPersistedLink` once the link is open, or the next start opens the
 * link again.
 */
export async function takeLaunchLink(): Promise<string | undefined> {
  // The cached link may be outdated. Android can reopen the app with a new link in the same process.
  const previousLink = hasOpened ? undefined : systemLink;
  systemLink = loadSystemLink().then((newLink) => newLink ?? previousLink);
  hasOpened = true;
  lastTakenLink = await getUnexpandedLaunchLink();
  return lastTakenLink;
}

/** Returns the params of the last link that `takeLaunchLink` returned. */
export const readSignUpLinkParams = async (): Promise<LinkParams> =>
  decodeLink(lastTakenLink && (await safeTimeOut(expandShortLink(lastTakenLink))))?.pairs ?? {};
