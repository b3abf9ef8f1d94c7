import { mkdirSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { mustRun, projectFolder } from './run.mjs';

const skippedNames = ['.git', 'android', 'dist'];

/**
 * Finds out whether the Android project can be made. Expo writes it only beside app.config.js, where a developer may have
 * one that took long to build, so this happens in a folder of links.
 */
export async function prebuildAside() {
  const folder = join(projectFolder, 'dist/prebuild');
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const name of readdirSync(projectFolder).filter((each) => !skippedNames.includes(each)))
    symlinkSync(join(projectFolder, name), join(folder, name));
  const args = ['prebuild', folder, '--platform', 'android', '--no-install'];
  await mustRun('The Android project could not be made', 'expo', args);
  rmSync(folder, { recursive: true });
}
