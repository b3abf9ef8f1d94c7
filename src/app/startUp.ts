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
/** If loading the user takes longer, this counts as a network error. */
const userTimeoutMs = 20_000;
/** How long start-up waits for the categories once the user has loaded. The app can open without categories. */
const categoriesTimeoutMs = 2000;
/** How long start-up waits for optional data, such as the user's favorite categories. */
const optionalDataTimeoutMs = 1000;

async function loadInitialDataAssets() {
  for (let attempt = 1; attempt <= maxCatalogAttempts; attempt++) {
    if (await ItemStore.initialLoadDataAssets().catch(() => false)) return;
    if (attempt < maxCatalogAttempts) await pause(backoffDelay(attempt, firstBackoffMs));
  }
}

/**
 * Waits for the user, then a little longer for the categories and optional data. Rejects if loading the user takes too
 * long.
 */
async function waitForEssentials() {
  await when(() => Boolean(UserStore.userInfo._id), { timeout: userTimeoutMs });
  const categories = when(() => ItemStore.categoryTree.length > 0, {
    timeout: categoriesTimeoutMs,
  });
  await categories.catch(() => {});
  await pause(optionalDataTimeoutMs);
}

/** Loads the user and the catalog in parallel. Never rejects, so callers have to check whether there is a user. */
export async function startUp(): Promise<void> {
  const session = startSession().catch(reportFailure);
  const catalog = loadInitialDataAssets().catch(reportFailure);
  // Doesn't wait for the catalog if no user has loaded, so that the error appears early.
  const everything = session.then(() => (UserStore.userInfo._id ? catalog : undefined));
  await Promise.race([everything, waitForEssentials()]).catch(abandonSessionStart);
  AppInitializationStore.setInitialized();
}
