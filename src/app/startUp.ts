import { when } from 'mobx';
import { reportFailure } from '../platform/crashReporter';
import { pause } from '../platform/pause';
import { pauseAfterFailure } from '../platform/pauseAfterFailure';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { startSession, stopWaitingForSession } from './startSession';

const triesOfCatalogue = 6;
const firstPauseMs = 1000;
/** A server that never answers ends the start as one that cannot be reached does. */
const patienceMs = 20_000;
/** The shop opens without its categories, and shows them when they come. */
const patienceForCategoriesMs = 2000;
/** The deal of the day and the buyer's favourite categories only adorn it. */
const patienceForRestMs = 1000;

async function loadInitialDataAssets() {
  for (let tries = 1; tries <= triesOfCatalogue; tries++) {
    if (await ItemStore.initialLoadDataAssets().catch(() => false)) return;
    if (tries < triesOfCatalogue) await pause(pauseAfterFailure(tries, firstPauseMs));
  }
}

/** Ends a moment after the user and the categories have come. Fails when the user doesn't come in time. */
async function haveEssentials() {
  await when(() => Boolean(UserStore.userInfo._id), { timeout: patienceMs });
  const categories = when(() => ItemStore.categoryTree.length > 0, {
    timeout: patienceForCategoriesMs,
  });
  await categories.catch(() => {});
  await pause(patienceForRestMs);
}

/**
 * Brings the user and the catalogue side by side. Whatever fails, it ends, and `handleMainStackTransition` looks who is
 * there.
 */
export async function startUp(): Promise<void> {
  const session = startSession().catch(reportFailure);
  const catalogue = loadInitialDataAssets().catch(reportFailure);
  // Without a user there is no shop to wait for: who has no network reads so at once.
  const everything = session.then(() => (UserStore.userInfo._id ? catalogue : undefined));
  await Promise.race([everything, haveEssentials()]).catch(stopWaitingForSession);
  AppInitializationStore.setInitialized();
}
