import { createHash } from 'node:crypto';
import { cpSync, existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { projectFolder, run } from './run.mjs';

const sources = ['src', 'assets', 'public', 'app.config.js', 'babel.config.js', 'metro.config.js'];
const more = ['package-lock.json', 'schema.graphql', 'relay.config.json', '.env'];

function* filesBelow(path) {
  if (!existsSync(path)) return;
  let names;
  try {
    names = readdirSync(path).sort();
  } catch {
    yield path;
    return;
  }
  for (const name of names) if (name !== '__generated__') yield* filesBelow(join(path, name));
}

function sourcesHash() {
  const hash = createHash('sha256');
  for (const source of [...sources, ...more]) {
    for (const file of filesBelow(join(projectFolder, source))) {
      hash.update(file.slice(projectFolder.length)).update(readFileSync(file));
    }
  }
  return hash.digest('hex');
}

/** Builds the browser application into dist/web, unless nothing changed since the last time. */
export async function buildWeb() {
  const wanted = sourcesHash();
  const mark = join(projectFolder, 'dist/web/.built-from');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return;
  console.log('Building the browser application …');
  for (const [command, ...args] of [
    ['relay-compiler'],
    ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web'],
  ]) {
    const { code, output } = await run(command, args, { show: false });
    if (code !== 0) throw new Error(`The browser application could not be built.\n${output}`);
  }
  // The browser asks for pictures and animations by their plain names, which Metro alone would not put there.
  for (const folder of ['assets/images', 'assets/animations']) {
    cpSync(join(projectFolder, folder), join(projectFolder, 'dist/web/assets', folder), {
      recursive: true,
    });
  }
  writeFileSync(mark, wanted);
}
