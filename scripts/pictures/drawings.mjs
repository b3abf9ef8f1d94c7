/*
 * Builds SVG markup out of strings. A drawing is an object with a width, a height and its markup,
 * and layers makes one from parts. Helpers such as box, disc and words return bare markup to use
 * as those parts, and at turns a finished drawing back into a part, so drawings can nest to any
 * depth. Parts paint in the order given, later ones on top. Values go into the markup as they are,
 * so texts must already be valid XML.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/**
 * An ES module has no require of its own, and require.resolve finds the JSON inside the installed
 * package. A missing package throws as soon as this module loads.
 */
const load = (name) => JSON.parse(readFileSync(createRequire(import.meta.url).resolve(name)));
const lineIcons = load('lucide-static/icon-nodes.json');
const illustrations = load('@iconify-json/fluent-emoji-flat/icons.json').icons;

export const red = '#FF3E3E';
export const pink = '#FFE5E5';
export const yellow = '#FFC83D';
export const blue = '#2F6BFF';
export const green = '#00A86B';
export const brown = '#7A4B2A';
export const ink = '#191A1C';
export const dark = '#6B6C6F';
export const gray = '#939497';
export const light = '#D7D8DB';
export const white = '#FFFFFF';

const attributes = (values) =>
  Object.entries(values)
    .map(([name, value]) => `${name}="${value}"`)
    .join(' ');

/** Combines SVG parts into a drawing. */
export const layers = (width, height, ...parts) => ({ width, height, svg: parts.join('') });

/** Places a drawing at a position in a larger drawing, scaled to the width `wanted`. */
export const at = (x, y, { width, svg }, wanted = width) =>
  `<g transform="translate(${x} ${y}) scale(${wanted / width})">${svg}</g>`;

/**
 * Turns around the centre but keeps the old width and height: a 40 × 20 drawing turned by 90
 * degrees reaches from y = -10 to 30.
 */
export const turned = (degrees, { width, height, svg }) =>
  layers(width, height, `<g transform="rotate(${degrees} ${width / 2} ${height / 2})">${svg}</g>`);

/** Shapes with rounded strokes, on a 24 × 24 grid. */
export const strokes = (shapes, color, { size = 24, weight = 1.8, fill = 'none' } = {}) =>
  layers(
    size,
    size,
    `<g ${attributes({
      transform: `scale(${size / 24})`,
      fill,
      stroke: color,
      'stroke-width': weight,
      'stroke-linecap': 'round',
      'stroke-linejoin': 'round',
    })}>${shapes}</g>`,
  );

export function line(name, color = ink, options = {}) {
  const nodes = lineIcons[name];
  if (!nodes) throw new Error(`Unknown icon "${name}".`);
  const shapes = nodes.map(([tag, values]) => `<${tag} ${attributes(values)}/>`).join('');
  return strokes(shapes, color, options);
}

/**
 * The bodies are ready markup on a 32 × 32 grid, so the default size of 40 scales them by 1.25.
 */
export function art(name, size = 40) {
  const icon = illustrations[name];
  if (!icon) throw new Error(`Unknown illustration "${name}".`);
  return layers(size, size, `<g transform="scale(${size / 32})">${icon.body}</g>`);
}

export const box = (width, height, fill, radius = 0, { x = 0, y = 0, ...more } = {}) =>
  `<rect ${attributes({ x, y, width, height, rx: radius, fill, ...more })}/>`;

export const disc = (x, y, radius, fill, more = {}) =>
  `<circle ${attributes({ cx: x, cy: y, r: radius, fill, ...more })}/>`;

/** Text with the baseline at `y`. */
export const words = (x, y, size, fill, content, anchor = 'middle') =>
  `<text ${attributes({ x, y, 'font-size': size, fill, 'text-anchor': anchor })}>${content}</text>`;

/**
 * Estimates the width without a font, as shares of the font size: '커피' at 14 gives 2 × 0.92 × 14 =
 * 25.76. With a size of 1 the result is the divisor that callers use to fit a text into a given
 * room.
 */
export const widthOf = (content, size) =>
  [...content].reduce(
    (sum, letter) =>
      sum + (letter > '\u1100' || letter === '%' ? 0.92 : letter === ' ' ? 0.22 : 0.58),
    0,
  ) * size;

/**
 * At the defaults the drawing is 24 wide and starts at 8, since 40 × 0.4 / 2 = 8. It is centred in
 * height just when it is square, because at scales by width.
 */
export const onDisc = (drawing, fill, { size = 40, share = 0.6 } = {}) =>
  layers(
    size,
    size,
    disc(size / 2, size / 2, size / 2, fill),
    at((size * (1 - share)) / 2, (size * (1 - share)) / 2, drawing, size * share),
  );

/** A placeholder for another company's logo: a letter on a colored square. */
export const mark = (letter, fill, color = white, size = 40) =>
  layers(
    size,
    size,
    box(size, size, fill, size * 0.28),
    words(size / 2, size * 0.7, size * 0.56, color, letter),
  );

/** Text on a colored background, with optional icons. */
export function label(
  content,
  width,
  height,
  fill,
  { color = white, radius = height / 2, size = height * 0.54, icon, after } = {},
) {
  // Icons and gaps follow the text size, and the whole group is centred. Nothing shrinks here, so
  // a text wider than the label makes start negative and sticks out on both sides.
  const side = size * 1.25;
  const gap = size * 0.25;
  const total = widthOf(content, size) + (icon ? side + gap : 0) + (after ? side + gap : 0);
  const start = (width - total) / 2;
  const first = start + (icon ? side + gap : 0);
  return layers(
    width,
    height,
    box(width, height, fill, radius),
    icon ? at(start, (height - side) / 2, icon, side) : '',
    words(first, height / 2 + size * 0.36, size, color, content, 'start'),
    after ? at(start + total - side, (height - side) / 2, after, side) : '',
  );
}

/** A banner across the screen, with text on the left and two illustrations on the right. */
export function banner(width, height, fill, small, large, [main, extra], { color = ink } = {}) {
  const side = Math.min(height * 0.66, width * 0.28);
  const left = Math.min(24, Math.max(18, height * 0.17));
  const right = width - side - left * 1.2;
  // The large text takes the smallest of three sizes, the last being the one at which it fills the
  // room left of the illustration. At 390 × 120, that room is about 245, so ten Hangul letters get
  // 245.5 / 9.2, or 26.7. The small text is not measured.
  const size = Math.min(height * 0.25, 27, (right - left * 2) / widthOf(large, 1));
  const middle = height / 2;
  return layers(
    width,
    height,
    box(width, height, fill),
    disc(right + side * 0.5, middle, height * 0.64, white, { opacity: 0.32 }),
    disc(right - side * 0.5, height * 1.1, height * 0.36, white, { opacity: 0.24 }),
    at(right, middle - side / 2, art(main), side),
    at(right + side * 0.66, middle + side * 0.1, art(extra), side * 0.48),
    words(left, middle - size * 0.42, size * 0.6, color, small, 'start'),
    words(left, middle + size * 0.86, size, color, large, 'start'),
  );
}
