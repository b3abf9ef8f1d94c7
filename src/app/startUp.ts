import { safeTimeOut } from '../net/safeTimeOut';
import { reportFailure } from '../platform/crashReporter';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { ItemStore } from '../stores/ItemStore';
import { startSession } from './startSession';

const triesOfCatalogue = 6;
/** A server that never answers ends the start as one that cannot be reached does. */
const patienceMs = 20_000;

async function loadCatalogue() {
  for (let tries = 0; tries < triesOfCatalogue; tries++) {
    if (await ItemStore.initialLoadDataAssets().catch(() => false)) return;
  }
}

/** Brings the user and the catalogue side by side. Whatever fails, it ends, and the splash screen looks who is there. */
export async function startUp(): Promise<void> {
  const steps = [startSession(), loadCatalogue()].map((step) => step.catch(reportFailure));
  await safeTimeOut(Promise.all(steps), patienceMs);
  AppInitializationStore.setInitialized();
}
