/*
 * Finds an executable Chromium or Chrome: first the one that CHROMIUM_PATH names, then the known
 * names in the folders of PATH. The result is undefined if there is none.
 */
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell comes first, because it needs half the processing time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];

export function findBrowser() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  // Names form the outer loop, so a preferred name in a late folder beats a lesser one in an early
  // folder.
  const candidates = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [process.env.CHROMIUM_PATH, ...candidates].find((file) => {
    try {
      // Also throws if CHROMIUM_PATH is unset, which moves the search on to PATH.
      accessSync(file, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}
