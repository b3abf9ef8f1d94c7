import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { projectFolder } from './run.mjs';

/** Kilobytes of compressed script that a slow phone loads and runs before the buyer sees a product. */
const maxStartKilobytes = 440;
const maxPartsShown = 15;

const webFolder = join(projectFolder, 'dist/web');
/** What was in the start when it last was light enough. */
const partsFile = join(projectFolder, 'dist/startParts.json');

const kilobytes = (text) => gzipSync(text).length / 1024;

export function findStartScripts() {
  const page = readFileSync(join(webFolder, 'index.html'), 'utf8');
  return [...page.matchAll(/<script src="([^"]+)"/g)].map(([, path]) => join(webFolder, path));
}

/** What a module between two lines was made of. The bundler's own words around it come from no file. */
function findSource(map, firstLine, lastLine) {
  let entry = map.findEntry(lastLine, Number.POSITIVE_INFINITY);
  while (entry.generatedLine >= firstLine && !entry.originalSource)
    entry = map.findEntry(entry.generatedLine, entry.generatedColumn - 1);
  return entry.generatedLine >= firstLine ? entry.originalSource : 'the bundler';
}

/** The weight of each file of ours and of each package, compressed by itself. */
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

/** Stops a build whose start is too heavy, and tells what has come since one that wasn't. It needs the source maps. */
export function weighStart() {
  const scripts = findStartScripts().map((path) => readFileSync(path, 'utf8'));
  const weight = Math.round(scripts.reduce((sum, script) => sum + kilobytes(script), 0));
  console.log(`The start weighs ${weight} kB of ${maxStartKilobytes}.`);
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
    ? 'Since the last build that was light enough, these have come or grown:'
    : 'Build the version before yours, then this one, to see what has come. The heaviest of all are:';
  const hint = 'What the home does without is loaded later: src/app/deferredBundle.ts.';
  throw new Error(['The start is too heavy.', heading, ...largestParts, hint].join('\n'));
}

/** Nobody reads them in the browser, where they would weigh more than the application. */
export function removeSourceMaps() {
  for (const file of readdirSync(webFolder, { recursive: true }))
    if (file.endsWith('.js.map')) rmSync(join(webFolder, file));
}
