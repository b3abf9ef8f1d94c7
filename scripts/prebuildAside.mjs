import { mkdirSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { mustRun, projectFolder } from './run.mjs';

const skippedNames = ['.git', 'android', 'dist'];

/**
 * Checks that the Android project can be generated. Uses another folder, because Expo would overwrite the developer's
 * own project.
 */
export async function prebuildAside() {
  const folder = join(projectFolder, 'dist/prebuild');
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const name of readdirSync(projectFolder).filter((each) => !skippedNames.includes(each)))
    symlinkSync(join(projectFolder, name), join(folder, name));
  const args = ['prebuild', folder, '--platform', 'android', '--no-install'];
  await mustRun('The Android project could not be generated', 'expo', args);
  rmSync(folder, { recursive: true });
}
