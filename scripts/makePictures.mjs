/*
 * Draws the app's pictures from SVG code and writes the TypeScript modules through which the app
 * finds them. It first empties the output folders, then saves app pictures, images, animations and
 * the backend's stored SVG files in turn. The map `files` links each image drawing to its file,
 * and the registries are written from it, so the images must be drawn before. Running it needs the
 * Korean font, and WebP pictures also need a browser.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { Resvg } from '@resvg/resvg-js';
import { encodePng } from '../backend/pictures/encodePng.ts';
import { findBrowser } from './findBrowser.mjs';
import { animations } from './pictures/animations.mjs';
import { drawnByStart } from './pictures/drawnByStart.mjs';
import { encodeGif } from './pictures/encodeGif.mjs';
import { lottieDocument } from './pictures/lottie.mjs';
import { appPictures, pictures } from './pictures/pictures.mjs';
import { storedPictures } from './pictures/storedPictures.mjs';
import { projectFolder } from './run.mjs';

// Draws every picture anew: `npm run pictures`. Only whoever changes one needs the font, because the
// pictures are committed.
const font = process.env.KOREAN_FONT ?? '/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc';
if (!existsSync(font)) {
  throw new Error(`${font} is missing: install fonts-noto-cjk or set KOREAN_FONT.`);
}

// Phones have two to four pixels a point. File names carry no "@3x": the browser build loses such files.
const pixelsPerPoint = 3;

/**
 * `zoom` is the number of pixels for each point: a drawing 100 wide becomes 300 pixels wide by
 * default. System fonts stay off, so the result doesn't depend on what else is installed.
 */
function createRenderer({ width, height, svg }, zoom = pixelsPerPoint) {
  const page = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${svg}</svg>`;
  return new Resvg(page, {
    fitTo: { mode: 'zoom', value: zoom },
    font: { fontFiles: [font], loadSystemFonts: false, defaultFontFamily: 'Noto Sans CJK KR' },
  });
}

const render = (drawing, zoom) => createRenderer(drawing, zoom).render();

/** Node.js has no encoder for this format, the browser of the journeys has. */
async function encodeWebp(png) {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage();
  // This function runs inside the page, where it can't reach Node.js variables. The picture
  // therefore travels as a data URL in both directions.
  const address = await page.evaluate(
    async (source) => {
      const image = await createImageBitmap(await (await fetch(source)).blob());
      const canvas = document.createElement('canvas');
      Object.assign(canvas, { width: image.width, height: image.height });
      canvas.getContext('2d').drawImage(image, 0, 0);
      return canvas.toDataURL('image/webp', 0.9);
    },
    `data:image/png;base64,${png.toString('base64')}`,
  );
  await browser.close();
  // The part before the comma is the header of the data URL, the rest is the picture in Base64.
  return Buffer.from(address.split(',')[1], 'base64');
}

/**
 * The keys are the values that a drawing's `format` may have. A GIF drawing brings `frames`, each
 * a drawing of its own.
 */
const encoders = {
  png: (drawing) => encodePng(render(drawing)),
  // The inner function keeps `map` from passing the index as `zoom`.
  gif: ({ frames }) =>
    encodeGif(
      frames.map((frame) => render(frame)),
      10,
    ),
  webp: (drawing) => encodeWebp(encodePng(render(drawing))),
};

/** The renderer turns letters and round corners into plain paths, which need no font and suit an animation. */
const simplify = (drawing) => createRenderer(drawing).toString();

function save(path, content) {
  const file = join(projectFolder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

/** Writes a table from the names that the application uses to something about each file. */
const writeRegistry = (module, constant, entries, row, before = [], after = []) =>
  writeFileSync(
    join(projectFolder, `src/ui/${module}`),
    [
      '// Written by scripts/makePictures.mjs.',
      ...before,
      '// biome-ignore format: one file a line',
      `${constant} = {`,
      ...entries.map(([name, file]) => `  ${row(name, file)},`),
      '};',
      ...after,
      '',
    ].join('\n'),
  );
/** A file is read when it is first shown. */
const toLazyGetter = (name, file) => `get ${name}() { return require('../../assets/${file}'); }`;

for (const folder of [
  'assets/app',
  'assets/images',
  'assets/animations',
  'backend/pictures/stored',
]) {
  // Removes files of pictures that were renamed or deleted. `save` creates the folders again.
  rmSync(join(projectFolder, folder), { recursive: true, force: true });
}

for (const [name, drawing] of Object.entries(appPictures)) {
  // App pictures are drawn at zoom 1, so their width and height are already pixels.
  save(`assets/app/${name}.png`, encodePng(render(drawing, 1)));
}

/**
 * The keys are the drawing objects themselves. A drawing that appears under two names is saved
 * once, under the first name, and both names lead to that file.
 */
const files = new Map();
const version = createHash('sha256');
for (const [group, drawings] of Object.entries(pictures)) {
  for (const [name, drawing] of Object.entries(drawings)) {
    if (files.has(drawing)) continue;
    const { format = 'png' } = drawing;
    files.set(drawing, `images/${group}/${name}.${format}`);
    // Waiting here keeps the pictures in order, which the hash depends on.
    const content = await encoders[format](drawing);
    save(`assets/${files.get(drawing)}`, content);
    version.update(content);
  }
}
/**
 * Goes through the names again, so that a shared drawing is listed under each of its names.
 */
const pictureFiles = Object.values(pictures)
  .flatMap((drawings) => Object.entries(drawings))
  .map(([name, drawing]) => [name, files.get(drawing)]);
/**
 * This goes into the web addresses as a query. When one picture changes, all addresses change, and
 * browsers don't show an old copy from their cache.
 */
const versionHash = version.digest('hex').slice(0, 8);
/** The browser has plain addresses: a module for each file weighs four times as much in its scripts. */
function writePictures(module, constant, entries) {
  // The first module loads files with `require` and defines the types. The web module imports just
  // those types and builds addresses such as `/assets/assets/images/…`, the folder to which
  // buildWeb.mjs copies the pictures.
  writeRegistry(`${module}.ts`, `export const ${constant}`, entries, toLazyGetter);
  writeRegistry(
    `${module}.web.ts`,
    'const files',
    entries,
    (name, file) => `${name}: '${file}'`,
    [`import type * as Android from './${module}';`, ''],
    [
      '',
      `export const ${constant} = Object.fromEntries(`,
      `  Object.entries(files).map(([name, file]) => [name, \`/assets/assets/\${file}?${versionHash}\`]),`,
      `) as typeof Android.${constant};`,
    ],
  );
}
writePictures('imageManagerSources', 'IMAGE_MANAGER_SOURCES', pictureFiles);
/**
 * These pictures are in both registries. The small one lets the start screen do without the full
 * list.
 */
const startFiles = pictureFiles.filter(([name]) => drawnByStart.includes(name));
writePictures('startPictures', 'startPictures', startFiles);

for (const [name, animation] of Object.entries(animations)) {
  // `simplify` is passed along so that the drawings inside the animation contain paths instead of
  // text.
  save(`assets/animations/${name}.json`, JSON.stringify(lottieDocument(animation, simplify)));
}
const animated = Object.keys(animations).map((name) => [name, `animations/${name}.json`]);
writeRegistry('animationSources.ts', 'export const ANIMATION_SOURCES', animated, toLazyGetter);
// In the browser, an entry is a function that imports the JSON file on demand, so the animations
// stay out of the first bundle.
writeRegistry(
  'animationSources.web.ts',
  'export const ANIMATION_SOURCES: typeof Android.ANIMATION_SOURCES',
  animated,
  (name, file) => `${name}: () => import('../../assets/${file}')`,
  ["import type * as Android from './animationSources';", ''],
);

for (const [name, drawing] of Object.entries(storedPictures)) {
  // Makes the files smaller. Width and height go, so the `viewBox` alone sets the proportions.
  // Numbers keep two decimals, and line breaks, indents and spaces around path commands disappear:
  // `M 10.004 20.5 L 3 4` becomes `M10 20.5L3 4`.
  const content = simplify(drawing)
    .replace(/ width="\d[^>]*?(?= viewBox)/, '')
    .replace(/-?\d+\.\d+/g, (number) => String(Math.round(Number(number) * 100) / 100))
    .replace(/\n\s*| stroke="none"/g, '')
    .replace(/ ?([MLCZ]) ?/g, '$1');
  save(`backend/pictures/stored/${name}.svg`, content);
}
// The names come from the same table as the files above, so a new stored picture gets its address
// in the same run.
writeFileSync(
  join(projectFolder, 'src/ui/pictureUrls.ts'),
  `// Written by scripts/makePictures.mjs.
import { AppConfig } from '../config/AppConfig';

const at = (name: string) => \`\${AppConfig.pictureAssetUrl}shop/\${name}.png\`;

/** Addresses of the pictures that the shop keeps beside those of its products: invitations, explanations, banners. */
export const pictureUrls = {
${Object.keys(storedPictures)
  .map((name) => `  ${name}: at('${name}'),`)
  .join('\n')}
};
`,
);
