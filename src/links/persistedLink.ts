import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, removeStored, writeStored } from '../platform/storage';
import { decodeLink, hasLinkTarget, maxLinkLength } from './decodeLink';
import { isShortLink } from './shortLinkService';

/** Older links are ignored, because a team purchase has to find its members within a day. */
const linkMaxAgeMs = 24 * 60 * 60_000;

/**
 * The link that was last read, and when it was first persisted. Persisting the link again must not extend its lifetime.
 */
let lastPersisted: { link: string; persistedAt: number } | undefined;

/**
 * Persists a link until it has opened. If the app closes before that, the next start opens the link, unless another
 * link launches the app. Links without a target aren't persisted, because they may contain payment data.
 */
export async function persistLink(link: string): Promise<void> {
  if (!isShortLink(link) && !hasLinkTarget(decodeLink(link)?.pairs)) return;
  const persistedAt = lastPersisted?.link === link ? lastPersisted.persistedAt : Date.now();
  lastPersisted = undefined;
  // Both writes start immediately, so that a following `clearPersistedLink` takes effect last.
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
