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
/** Start-up fails if loading the user takes longer. */
const userTimeoutMs = 20_000;
const categoriesTimeoutMs = 2000;
/** How long start-up waits for optional data, such as the user's favorite categories. */
const optionalDataTimeoutMs = 1000;

async function loadInitialDataAssets() {
  for (let attempt = 1; attempt <= maxCatalogAttempts; attempt++) {
    if (await ItemStore.initialLoadDataAssets().catch(() => false)) return;
    if (attempt < maxCatalogAttempts) await pause(backoffDelay(attempt, firstBackoffMs));
  }
}

/** Waits for the user's record, and then a short time for other data. Rejects if loading the record takes too long. */
async function waitForEssentials() {
  await when(() => Boolean(UserStore.userInfo._id), { timeout: userTimeoutMs });
  const categories = when(() => ItemStore.categoryTree.length > 0, {
    timeout: categoriesTimeoutMs,
  });
  await categories.catch(() => {});
  await pause(optionalDataTimeoutMs);
}

/** Doesn't reject if loading fails. */
export async function startUp(): Promise<void> {
  const session = startSession().catch(reportFailure);
  const catalog = loadInitialDataAssets().catch(reportFailure);
  // Doesn't wait for the catalog if the user couldn't be loaded.
  const everything = session.then(() => (UserStore.userInfo._id ? catalog : undefined));
  await Promise.race([everything, waitForEssentials()]).catch(abandonSessionStart);
  AppInitializationStore.setInitialized();
}
