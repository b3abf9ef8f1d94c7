import { when } from 'mobx';
import { backoffDelay } from '../platform/backoffDelay';
import { reportFailure } from '../platform/crashReporter';
import { pause } from '../platform/pause';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { abandonSessionStart, startSession } from './startSession';

const maxCatalogAttempts = 6;
const firstBackoffMs = 1000;
/** A server that never answers ends the start as one that cannot be reached does. */
const userTimeoutMs = 20_000;
/** The shop opens without its categories, and shows them when they come. */
const categoriesTimeoutMs = 2000;
/** The deal of the day and the buyer's favourite categories only adorn it. */
const optionalDataTimeoutMs = 1000;

async function loadInitialDataAssets() {
  for (let attempt = 1; attempt <= maxCatalogAttempts; attempt++) {
    if (await ItemStore.initialLoadDataAssets().catch(() => false)) return;
    if (attempt < maxCatalogAttempts) await pause(backoffDelay(attempt, firstBackoffMs));
  }
}

/** Ends a moment after the user and the categories have come. Fails when the user doesn't come in time. */
async function waitForEssentials() {
  await when(() => Boolean(UserStore.userInfo._id), { timeout: userTimeoutMs });
  const categories = when(() => ItemStore.categoryTree.length > 0, {
    timeout: categoriesTimeoutMs,
  });
  await categories.catch(() => {});
  await pause(optionalDataTimeoutMs);
}

/**
 * Brings the user and the catalog side by side. Whatever fails, it ends, and `handleMainStackTransition` looks who is
 * there.
 */
export async function startUp(): Promise<void> {
  const session = startSession().catch(reportFailure);
  const catalog = loadInitialDataAssets().catch(reportFailure);
  // Without a user there is no shop to wait for: who has no network reads so at once.
  const everything = session.then(() => (UserStore.userInfo._id ? catalog : undefined));
  await Promise.race([everything, waitForEssentials()]).catch(abandonSessionStart);
  AppInitializationStore.setInitialized();
}
