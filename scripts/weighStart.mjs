import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { projectFolder } from './run.mjs';

/** Maximum compressed size of the code that the browser loads at the start. */
const maxStartKilobytes = 440;
const maxPartsShown = 15;

const webFolder = join(projectFolder, 'dist/web');
/** The sizes of all parts in the last build that was within the size limit. */
const partsFile = join(projectFolder, 'dist/startParts.json');

const kilobytes = (text) => gzipSync(text).length / 1024;

export function findStartScripts() {
  const page = readFileSync(join(webFolder, 'index.html'), 'utf8');
  return [...page.matchAll(/<script src="([^"]+)"/g)].map(([, path]) => join(webFolder, path));
}

/** Returns the name of the source file, or "the bundler" for generated code. */
function findSource(map, firstLine, lastLine) {
  let entry = map.findEntry(lastLine, Number.POSITIVE_INFINITY);
  while (entry.generatedLine >= firstLine && !entry.originalSource)
    entry = map.findEntry(entry.generatedLine, entry.generatedColumn - 1);
  return entry.generatedLine >= firstLine ? entry.originalSource : 'the bundler';
}

function weighParts() {
  const texts = {};
  for (const path of findStartScripts()) {
    const map = new SourceMap(JSON.parse(readFileSync(`${path}.map`, 'utf8')));
    let line = 0;
    for (const module of readFileSync(path, 'utf8').split(/\n(?=__d\()/)) {
      const nextLine = line + module.split('\n').length;
      const source = findSource(map, line, nextLine - 1);
      const part =
        source.match(/node_modules\/((@[^/]+\/)?[^/]+)/)?.[1] ?? source.replace(/^\//, '');
      texts[part] = (texts[part] ?? '') + module;
      line = nextLine;
    }
  }
  return Object.fromEntries(Object.entries(texts).map(([part, text]) => [part, kilobytes(text)]));
}

/** Fails if the code that the browser loads at the start is too large. Needs the source maps. */
export function weighStart() {
  const scripts = findStartScripts().map((path) => readFileSync(path, 'utf8'));
  const weight = Math.round(scripts.reduce((sum, script) => sum + kilobytes(script), 0));
  console.log(`The first bundle has ${weight} kB (limit: ${maxStartKilobytes} kB).`);
  const parts = weighParts();
  if (weight <= maxStartKilobytes) return writeFileSync(partsFile, JSON.stringify(parts));

  const previousParts = existsSync(partsFile)
    ? JSON.parse(readFileSync(partsFile, 'utf8'))
    : undefined;
  const largestParts = Object.entries(parts)
    .map(([part, weight]) => [part, weight - (previousParts?.[part] ?? 0)])
    .filter(([, growth]) => growth >= 0.05)
    .sort(([, a], [, b]) => b - a)
    .slice(0, maxPartsShown)
    .map(([part, growth]) => `${growth.toFixed(1).padStart(6)} kB  ${part}`);
  const heading = previousParts
    ? 'Added or larger since the last build within the limit:'
    : 'To see what has grown, build the previous version first. The largest parts:';
  const hint = 'Export code that the home screen can load later in src/app/deferredBundle.ts.';
  throw new Error(['The first bundle is too large.', heading, ...largestParts, hint].join('\n'));
}

/** Deletes the source maps, because they are larger than the app and browsers don't need them. */
export function removeSourceMaps() {
  for (const file of readdirSync(webFolder, { recursive: true }))
    if (file.endsWith('.js.map')) rmSync(join(webFolder, file));
}
