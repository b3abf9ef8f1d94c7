/*
 * Runs `npm ci` if a required package is absent from node_modules or has another version than
 * package-lock.json names.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { mustRun, projectFolder } from './run.mjs';

/**
 * A missing file counts as an empty list, so a fresh checkout has nothing installed.
 */
const packagesIn = (file) => {
  const path = join(projectFolder, file);
  return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')).packages : {};
};

function areInstalled() {
  // npm writes the installed versions to this file.
  const installed = packagesIn('node_modules/.package-lock.json');
  // The empty path is the project itself. Optional packages are skipped because npm leaves out
  // those for other platforms.
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional, devOptional, extraneous }]) =>
      path === '' || optional || devOptional || extraneous || installed[path]?.version === version,
  );
}

export async function installPackages() {
  if (areInstalled()) return;
  console.log('Installing packages …');
  await mustRun('The packages could not be installed', 'npm', ['ci', '--no-audit', '--no-fund']);
}
