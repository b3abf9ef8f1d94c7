import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { Resvg } from '@resvg/resvg-js';
import { findBrowser } from './findBrowser.mjs';
import { encodeGif, encodePng } from './pictures/encode.mjs';
import { appPictures, pictures } from './pictures/pictures.mjs';
import { projectFolder } from './run.mjs';

// Draws every packaged picture anew. Only whoever changes one needs the font: the pictures are committed.
const font = process.env.KOREAN_FONT ?? '/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc';
if (!existsSync(font)) {
  throw new Error(`${font} is missing: install fonts-noto-cjk or set KOREAN_FONT.`);
}

// Phones have two to four pixels a point. File names carry no "@3x": the browser build loses such files.
const pixelsPerPoint = 3;

function render({ width, height, svg }, zoom = pixelsPerPoint) {
  const page = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${svg}</svg>`;
  return new Resvg(page, {
    fitTo: { mode: 'zoom', value: zoom },
    font: { fontFiles: [font], loadSystemFonts: false, defaultFontFamily: 'Noto Sans CJK KR' },
  }).render();
}

/** Node.js has no encoder for this format, the browser of the journeys has. */
async function encodeWebp(png) {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage();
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
  return Buffer.from(address.split(',')[1], 'base64');
}

const encoders = {
  png: (drawing) => encodePng(render(drawing)),
  gif: ({ frames }) =>
    encodeGif(
      frames.map((frame) => render(frame)),
      10,
    ),
  webp: (drawing) => encodeWebp(encodePng(render(drawing))),
};

for (const [name, drawing] of Object.entries(appPictures)) {
  const file = join(projectFolder, 'assets/app', `${name}.png`);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, encodePng(render(drawing, 1)));
}

const folder = join(projectFolder, 'assets/images');
rmSync(folder, { recursive: true, force: true });
const files = new Map();
const rows = [];
for (const [group, drawings] of Object.entries(pictures)) {
  for (const [name, drawing] of Object.entries(drawings)) {
    const { format = 'png' } = drawing;
    if (!files.has(drawing)) {
      files.set(drawing, `${group}/${name}.${format}`);
      const file = join(folder, files.get(drawing));
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, await encoders[format](drawing));
    }
    rows.push(`  ${name}: require('../../assets/images/${files.get(drawing)}'),`);
  }
}
writeFileSync(
  join(projectFolder, 'src/ui/imageManagerSources.ts'),
  `// Written by scripts/makePictures.mjs.\nexport const IMAGE_MANAGER_SOURCES = {\n${rows.join('\n')}\n};\n`,
);
