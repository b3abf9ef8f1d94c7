/*
 * Runs `npm ci` unless a mark in node_modules holds the hash of the current package-lock.json. Any
 * change to the lock file, even in its formatting, leads to a new installation.
 */
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { projectFolder, run } from './run.mjs';

/** Installs the packages that package-lock.json names, unless they are there already. */
export async function installPackages() {
  const lock = readFileSync(join(projectFolder, 'package-lock.json'));
  const wanted = createHash('sha256').update(lock).digest('hex');
  const mark = join(projectFolder, 'node_modules/.installed');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return;
  console.log('Installing packages …');
  const { code, output } = await run('npm', ['ci', '--no-audit', '--no-fund'], { show: false });
  if (code !== 0) throw new Error(`The packages could not be installed.\n${output}`);
  // Written after success, so a failed installation is repeated next time.
  writeFileSync(mark, wanted);
}
