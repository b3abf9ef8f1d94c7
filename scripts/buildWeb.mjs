/*
 * Exports the browser app to dist/web with Expo, unless a stored hash shows that the same sources
 * and settings were built already. A build deletes the stored hash, exports, weighs and adjusts
 * the scripts, copies the pictures and stores the new hash last. A build that fails halfway
 * therefore runs again next time.
 */
import { createHash } from 'node:crypto';
import {
  cpSync,
  existsSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { mustRun, projectFolder } from './run.mjs';
import { findStartScripts, removeSourceMaps, weighStart } from './weighStart.mjs';

const sources = [
  'src',
  'assets',
  'public',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'schema.graphql',
  'relay.config.json',
  '.env',
  'scripts/buildWeb.mjs',
  'scripts/weighStart.mjs',
];

/**
 * A missing path, such as an absent .env, gives an empty list instead of an error. Sorting keeps
 * the hash independent of the order in which the file system lists names.
 */
function listFiles(path) {
  if (!existsSync(path)) return [];
  if (statSync(path).isFile()) return [path];
  const names = readdirSync(path).filter((name) => name !== '__generated__');
  return names.sort().flatMap((name) => listFiles(join(path, name)));
}

function hashOfSources() {
  const hash = createHash('sha256');
  // The path is hashed along with the content, so renaming a file also causes a build.
  for (const file of sources.flatMap((source) => listFiles(join(projectFolder, source))))
    hash.update(file).update(readFileSync(file));
  // Expo writes these variables into the bundle, so a changed value needs a new build.
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  return hash.update(JSON.stringify(settings.sort())).digest('hex');
}

/** Adds a hint for Chrome, which then compiles the first bundle during the download. */
function compileWhileLoading() {
  for (const path of findStartScripts())
    writeFileSync(path, `//# allFunctionsCalledOnLoad\n${readFileSync(path, 'utf8')}`);
}

export async function buildWeb() {
  // Taken before the build, so an edit during the build leads to another one next time.
  const currentHash = hashOfSources();
  const hashFile = join(projectFolder, 'dist/web/.built-from');
  if (existsSync(hashFile) && readFileSync(hashFile, 'utf8') === currentHash) return;
  rmSync(hashFile, { force: true });
  console.log('Building the browser app …');
  const args = 'export --platform web --output-dir dist/web --source-maps'.split(' ');
  await mustRun('The browser app could not be built', 'expo', args);
  weighStart();
  removeSourceMaps();
  compileWhileLoading();
  // Copies the pictures under the names that the app requests.
  const pictures = 'assets/images';
  cpSync(join(projectFolder, pictures), join(projectFolder, 'dist/web/assets', pictures), {
    recursive: true,
  });
  writeFileSync(hashFile, currentHash);
}
