import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const load = (name) => JSON.parse(readFileSync(createRequire(import.meta.url).resolve(name)));
const lineIcons = load('lucide-static/icon-nodes.json');
const illustrations = load('@iconify-json/fluent-emoji-flat/icons.json').icons;

export const red = '#FF3E3E';
export const ink = '#191A1C';
export const gray = '#939497';
export const white = '#FFFFFF';

/** A drawing is SVG content with its size in points. */
const drawing = (width, height, svg) => ({ width, height, svg });

const attributes = (values) =>
  Object.entries(values)
    .map(([name, value]) => `${name}="${value}"`)
    .join(' ');

/** An icon of the line set. `fill` colours its inside, `weight` is the stroke on the set's grid of 24. */
export function line(name, colour = ink, { size = 24, weight = 1.8, fill = 'none' } = {}) {
  const nodes = lineIcons[name];
  if (!nodes) throw new Error(`The line set has no icon "${name}".`);
  const shapes = nodes.map(([tag, values]) => `<${tag} ${attributes(values)}/>`).join('');
  const style = attributes({
    fill,
    stroke: colour,
    'stroke-width': weight,
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round',
  });
  return drawing(size, size, `<g transform="scale(${size / 24})" ${style}>${shapes}</g>`);
}

/** A flat illustration. */
export function art(name, size = 40) {
  const icon = illustrations[name];
  if (!icon) throw new Error(`There is no illustration "${name}".`);
  return drawing(size, size, `<g transform="scale(${size / 32})">${icon.body}</g>`);
}

/** Puts a drawing at a place of a larger one, scaled to a width. */
export const at = (x, y, { width, svg }, wanted = width) =>
  `<g transform="translate(${x} ${y}) scale(${wanted / width})">${svg}</g>`;

export const layers = (width, height, ...parts) => drawing(width, height, parts.join(''));

export const box = (width, height, fill, radius = 0, more = '') =>
  `<rect width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;

export const text = (x, y, size, fill, words, { anchor = 'middle', weight = 700 } = {}) =>
  `<text ${attributes({ x, y, 'font-size': size, fill, 'text-anchor': anchor, 'font-weight': weight })}>${words}</text>`;

/** Stands for the logo of another company: its first letter on its colour. */
export const mark = (letter, background, colour = white, size = 40) =>
  layers(
    size,
    size,
    box(size, size, background, size * 0.28),
    text(size / 2, size * 0.7, size * 0.56, colour, letter),
  );
