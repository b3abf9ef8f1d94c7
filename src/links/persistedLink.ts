import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { decodeLink, hasLinkTarget, maxLinkLength } from './decodeLink';
import { isShortLink } from './shortLinkService';

/** Older links are ignored, because a team has only one day to fill up. */
const linkMaxAgeMs = 24 * 60 * 60_000;

/**
 * Remembers when the link was first persisted. It is persisted again while it opens, which must not extend its
 * lifetime.
 */
let lastPersisted: { link: string; persistedAt: number } | undefined;

/**
 * Persists a link until it is open, so that the next start opens it if the app closes early. If a link launches the
 * app, that link is opened instead. Return links from payment services aren't persisted, because they open nothing and
 * contain payment data.
 */
export async function persistLink(link: string): Promise<void> {
  if (!isShortLink(link) && !hasLinkTarget(decodeLink(link)?.pairs)) return;
  const persistedAt = lastPersisted?.link === link ? lastPersisted.persistedAt : Date.now();
  lastPersisted = undefined;
  // Both writes start at once, so that a `clearPersistedLink` right afterwards comes last.
  await Promise.all([
    writeStored(deviceKeys.dynamicLinkPersistedAt, String(persistedAt)),
    writeStored(deviceKeys.dynamicLink, link.slice(0, maxLinkLength)),
  ]);
}

export async function readPersistedLink(): Promise<string | undefined> {
  const link = await readStored(deviceKeys.dynamicLink);
  if (!link) return undefined;
  // Earlier versions stored no time.
  const persistedAt = Number((await readStored(deviceKeys.dynamicLinkPersistedAt)) ?? Date.now());
  if (Math.abs(Date.now() - persistedAt) >= linkMaxAgeMs) return undefined;
  lastPersisted = { link, persistedAt };
  return link;
}

export const clearPersistedLink = (): Promise<void> =>
  removeStored(deviceKeys.dynamicLink).catch(reportFailure);
