import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { decodeLink, hasLinkTarget, maxLinkLength } from './decodeLink';
import { isShortLink } from './shortLinkService';

/** Teams have one day to find their members, so older links are ignored. */
const linkMaxAgeMs = 24 * 60 * 60_000;

/** The link that was last read, with the time when it was first stored. */
let lastPersisted: { link: string; persistedAt: number } | undefined;

/**
 * Persists a link, so that the next start can open it. Skips links without a target, because they come from payment
 * services.
 */
export async function persistLink(link: string): Promise<void> {
  if (!isShortLink(link) && !hasLinkTarget(decodeLink(link)?.pairs)) return;
  const persistedAt = lastPersisted?.link === link ? lastPersisted.persistedAt : Date.now();
  lastPersisted = undefined;
  // Starts both writes at once, so that `clearPersistedLink` can't run between them.
  await Promise.all([
    writeStored(deviceKeys.dynamicLinkPersistedAt, String(persistedAt)),
    writeStored(deviceKeys.dynamicLink, link.slice(0, maxLinkLength)),
  ]);
}

export async function readPersistedLink(): Promise<string | undefined> {
  const link = await readStored(deviceKeys.dynamicLink);
  if (!link) return undefined;
  // Earlier versions of the app stored no time, so their links count as new.
  const persistedAt = Number((await readStored(deviceKeys.dynamicLinkPersistedAt)) ?? Date.now());
  if (Math.abs(Date.now() - persistedAt) >= linkMaxAgeMs) return undefined;
  lastPersisted = { link, persistedAt };
  return link;
}

export const clearPersistedLink = (): Promise<void> =>
  removeStored(deviceKeys.dynamicLink).catch(reportFailure);
