/*
 * Composes logos, tab icons, badges, coupons and small scenes from the helpers of drawings.mjs.
 * Most results are drawings with a size, to be placed with at or used alone. standing differs: it
 * returns bare markup already placed in the larger picture, and it alone draws on the product
 * drawings of the backend. tabs holds functions that still need a colour, while rankMarks holds
 * finished drawings. Sizes inside are mostly shares of the width or height, so the figures scale
 * without further changes.
 */
import { drawPicture as goodOf, paletteOf } from '../../backend/pictures/drawPicture';
import {
  art,
  at,
  box,
  disc,
  layers,
  line,
  pink,
  red,
  strokes,
  white,
  widthOf,
  words,
  yellow,
} from './drawings.mjs';

// Mostly drawings that the icon sets lack, such as the app's logo.

const bagShapes = {
  handle: '<path d="M8.2 9V6.9a3.8 3.8 0 0 1 7.6 0V9"/>',
  body: '<path d="M5.5 8.2h13a1.4 1.4 0 0 1 1.4 1.3l1 10.6a2.2 2.2 0 0 1-2.2 2.4H5.3a2.2 2.2 0 0 1-2.2-2.4l1-10.6a1.4 1.4 0 0 1 1.4-1.3z"/>',
  letter: '<path d="M9 12.4h6l-6 6h6"/>',
};

/** The app's logo. */
export const bag = (color, letter, size = 24) =>
  layers(
    size,
    size,
    strokes(bagShapes.handle, color, { size, weight: 2.1 }).svg,
    strokes(bagShapes.body, 'none', { size, fill: color }).svg,
    strokes(bagShapes.letter, letter, { size, weight: 2.3 }).svg,
  );

/**
 * Uses the same three paths as bag, but in one group with one colour and no fill, so a change to
 * bagShapes alters both.
 */
export const bagOutline = (color) =>
  strokes(Object.values(bagShapes).join(''), color, { weight: 1.9 });

/**
 * The bag takes 0.66 of the width with 0.17 free on each side. It starts a little higher, at 0.14,
 * because its shape sits low in its grid, from about 3 to 22.5 of 24.
 */
export const appIcon = (size) =>
  layers(
    size,
    size,
    box(size, size, red, size * 0.23),
    at(size * 0.17, size * 0.14, bag(white, red), size * 0.66),
  );

/** The app's name as shapes. */
export function wordmark(color, width, height) {
  // The letters with their strokes are about 109 units wide, and the width alone sets the scale;
  // the height just centres them. The extra 2 units make room for half a stroke on the left and,
  // at the top, for the dot above the letters. At 218 × 60 the scale is 2 and the letters start at
  // 4, 20.
  const scale = width / 109;
  return layers(
    width,
    height,
    `<g transform="translate(${2 * scale} ${(height - 14 * scale) / 2 + 2 * scale}) scale(${scale})" fill="none"
      stroke="${color}" stroke-width="4.4" stroke-linecap="round" stroke-linejoin="round">
      <path d="M0 0h10L0 14h10M18 0v8.5a5.5 5.5 0 0 0 11 0V0M37 14V4.5a4.5 4.5 0 0 1 9 0V14M46 4.5a4.5 4.5 0 0 1 9 0V14M63 0v14M71 0l6 14 6-14"/>
      <circle cx="98" cy="7" r="7"/>
      <path d="M63-7.4v.01" stroke-width="5"/>
    </g>`,
  );
}

/** An icon in the style of the tab bar, outlined or filled. */
const tab =
  (outline, details = '') =>
  (color, isSelected = false) => {
    // On a selected icon the outline is filled with the colour, so details in that same colour
    // would vanish.
    const detail = isSelected ? white : color;
    return layers(
      24,
      24,
      strokes(outline, color, { fill: isSelected ? color : 'none', weight: 1.7 }).svg,
      strokes(details, detail, { fill: 'none', weight: 1.7 }).svg,
    );
  };

/**
 * Each entry is a function of the colour and the selected state. The first path gets filled on
 * selection and the second holds the details on top of it; shapes that should stay open lines
 * belong in the second.
 */
export const tabs = {
  home: tab(
    '<path d="M4.4 10.7 12 4.2l7.6 6.5v7.8a1.8 1.8 0 0 1-1.8 1.8H6.2a1.8 1.8 0 0 1-1.8-1.8z"/>',
    '<path d="M9.6 16.2h4.8"/>',
  ),
  category: tab(
    '<rect x="4" y="4" width="6.6" height="6.6" rx="1.8"/><rect x="13.4" y="4" width="6.6" height="6.6" rx="1.8"/><rect x="4" y="13.4" width="6.6" height="6.6" rx="1.8"/><circle cx="16.7" cy="16.7" r="3.3"/>',
  ),
  heart: tab(
    '<path d="M12 20.2S3.6 15.4 3.6 9.3A4.6 4.6 0 0 1 12 6.7a4.6 4.6 0 0 1 8.4 2.6c0 6.1-8.4 10.9-8.4 10.9z"/>',
  ),
  person: tab(
    '<circle cx="12" cy="8" r="3.9"/><path d="M4.6 20.2c.5-3.9 3.6-6 7.4-6s6.9 2.1 7.4 6z"/>',
  ),
  contents: tab(
    '<rect x="3.5" y="5" width="17" height="14" rx="3.6"/>',
    '<path d="M10.4 9.5v5l4.2-2.5z"/>',
  ),
  compass: tab(
    '<circle cx="12" cy="12" r="8.2"/>',
    '<path d="m15.2 8.8-1.9 4.5-4.5 1.9 1.9-4.5z"/>',
  ),
  clock: tab('<circle cx="12" cy="12" r="8.2"/>', '<path d="M12 7.6V12l2.8 1.9"/>'),
  cart: tab(
    '<path d="M6.4 7h13.4l-1.5 7.6a1.6 1.6 0 0 1-1.6 1.3H8.8a1.6 1.6 0 0 1-1.6-1.3L5.4 4.2H3.2"/><circle cx="9.4" cy="19.6" r=".8"/><circle cx="16.4" cy="19.6" r=".8"/>',
  ),
  crown: tab('<path d="m4 8.2 4.2 3.4L12 5l3.8 6.6L20 8.2 18.6 18H5.4z"/>'),
  box: tab(
    '<path d="M4.4 8 12 4l7.6 4v8.2L12 20.2l-7.6-4z"/>',
    '<path d="M4.8 8.2 12 12l7.2-3.8M12 12v7.8"/>',
  ),
  bolt: tab('<path d="M13 3.6 5.4 13.2h5.4l-.8 7.2 7.8-9.8h-5.4z"/>'),
  gift: tab(
    '<path d="M4.2 8.4h15.6v3.8H4.2zM5.6 12.2h12.8v7.6H5.6z"/>',
    '<path d="M12 8.4v11.2M12 8.2C8 8.2 7.2 6.6 7.6 5.4S10.8 3.8 12 8.2c1.2-4.4 4-4 4.4-2.8S16 8.2 12 8.2z"/>',
  ),
};

const starPath = 'M12 2.2l3 6.1 6.8 1-4.9 4.7 1.2 6.8-6.1-3.2-6.1 3.2 1.2-6.8L2.2 9.3l6.8-1z';
/**
 * The stroke has the colour of the fill, which makes the star slightly larger and rounds its
 * points.
 */
const starOf = (fill) => strokes(`<path d="${starPath}"/>`, fill, { fill, weight: 2 }).svg;
/**
 * The full star lies over the empty one and is cut off at the share of the width, from 0 to 1: a
 * share of 0.9 shows its left 21.6 units of 24.
 */
export const star = (share, full = '#FFB400', empty = '#E1E2E5') =>
  layers(
    24,
    24,
    starOf(empty),
    `<clipPath id="filled"><rect width="${24 * share}" height="24"/></clipPath>`,
    `<g clip-path="url(#filled)">${starOf(full)}</g>`,
  );

/** The badge of a seller's rank. */
const rankMark = (color) =>
  layers(
    24,
    24,
    line('badge', color, { fill: color }).svg,
    at(6.5, 6.5, layers(24, 24, starOf(white)), 11),
  );
/**
 * The white star on each badge is 11 wide and starts at 6.5, which centres it, as 6.5 + 11 + 6.5 =
 * 24.
 */
export const rankMarks = {
  gold: rankMark('#F2A100'),
  platinum: rankMark('#8C9BB0'),
  diamond: rankMark('#3BA7F0'),
};

/**
 * The face lies slightly above the centre of the rim, so more rim shows below than above, like the
 * thickness of a coin: 2.6 against 0.6 at a size of 40. The content keeps one text size whatever
 * its length, so it suits one or two letters.
 */
export const coin = (content = '₩', size = 40, fill = yellow, edge = '#F2A100') =>
  layers(
    size,
    size,
    disc(size / 2, size / 2, size * 0.47, edge),
    disc(size / 2, size * 0.475, size * 0.43, fill),
    disc(size / 2, size * 0.475, size * 0.33, 'none', {
      stroke: edge,
      'stroke-width': size * 0.035,
    }),
    words(size / 2, size * (0.475 + 0.135), size * 0.38, '#A35C00', content),
  );

export function ticket(width, height, fill, value, below, { color = white, strip = '↓' } = {}) {
  // The x of the dashed line. The stub to its right depends on the height alone, so a wider ticket
  // gives all its extra room to the text.
  const tear = width - height * 0.55;
  const notch = height * 0.08;
  const radius = height * 0.12;
  const room = tear * 0.84;
  // The text is as large as the height allows, or smaller if it would fill more than 84% of its
  // side. On a ticket of 200 × 84 the room is 129.2, where '커피' could be 70.2 high, so the height
  // decides and gives 30.24. An empty value divides by 0, and Math.min then takes the limit from
  // the height.
  const size = Math.min(height * 0.36, room / widthOf(value, 1));
  // The second line is at most half as large as the first. Without it, the value moves down from
  // 0.53 to 0.63 of the height to stay in the middle.
  const smaller = below ? Math.min(size * 0.5, room / widthOf(below, 1)) : 0;
  // The outline runs clockwise from the upper left. The two arcs with the radius notch bend
  // inwards and cut half circles at both ends of the dashed line, which is why that line starts
  // and stops two notches from the edges.
  return layers(
    width,
    height,
    `<path fill="${fill}" d="M${radius} 0H${tear - notch}a${notch} ${notch} 0 0 0 ${notch * 2} 0H${width - radius}a${radius} ${radius} 0 0 1 ${radius} ${radius}V${height - radius}a${radius} ${radius} 0 0 1-${radius} ${radius}H${tear + notch}a${notch} ${notch} 0 0 0-${notch * 2} 0H${radius}a${radius} ${radius} 0 0 1-${radius}-${radius}V${radius}a${radius} ${radius} 0 0 1 ${radius}-${radius}z"/>`,
    `<path d="M${tear} ${notch * 2}V${height - notch * 2}" stroke="${color}" stroke-opacity=".7" stroke-width="${height * 0.025}" stroke-dasharray="${height * 0.06} ${height * 0.05}"/>`,
    words(tear / 2, height * (below ? 0.53 : 0.63), size, color, value),
    below ? words(tear / 2, height * 0.78, smaller, color, below) : '',
    words((tear + width) / 2, height * 0.62, height * 0.3, color, strip),
  );
}

export function envelope(width, height, { isOpen = false, isGold = false, caption = '' } = {}) {
  const [body, flap, seal] = isGold
    ? ['#FFC83D', '#F2A100', '#E5484D']
    : ['#FF5A52', '#E03A3A', '#FFC83D'];
  // An open envelope starts lower to leave room for the flap and the coin. The bottom edge stays
  // at 0.96 of the height in both states, because the height of the body is what remains below
  // top.
  const top = isOpen ? 0.36 : 0.06;
  const x = (share) => width * share;
  const y = (share) => height * share;
  // The order makes the coin look tucked in: the raised flap and the coin come first, then the
  // body hides the coin's lower part, and the front fold goes over it half transparent. Corner
  // radii use shares of the width in both directions, so they stay round when the envelope is not
  // square.
  return layers(
    width,
    height,
    isOpen
      ? `<path fill="${flap}" d="M${x(0.08)} ${y(0.42)} ${x(0.42)} ${y(0.1)}a${x(0.12)} ${x(0.12)} 0 0 1 ${x(0.16)} 0L${x(0.92)} ${y(0.42)}z"/>
        ${at(x(0.24), y(0.12), coin('P'), x(0.52))}`
      : '',
    box(width * 0.84, height * (0.96 - top), body, width * 0.08, { x: x(0.08), y: y(top) }),
    isOpen
      ? `<path fill="${flap}" opacity=".45" d="M${x(0.08)} ${y(0.42)} ${x(0.5)} ${y(0.64)} ${x(0.92)} ${y(0.42)}v${y(0.46)}a${x(0.08)} ${x(0.08)} 0 0 1-${x(0.08)} ${x(0.08)}H${x(0.16)}a${x(0.08)} ${x(0.08)} 0 0 1-${x(0.08)}-${x(0.08)}z"/>`
      : `<path fill="${flap}" d="M${x(0.08)} ${y(0.13)}a${x(0.08)} ${x(0.08)} 0 0 1 ${x(0.08)}-${x(0.085)}H${x(0.84)}a${x(0.08)} ${x(0.08)} 0 0 1 ${x(0.08)} ${x(0.085)}V${y(0.2)}L${x(0.56)} ${y(0.46)}a${x(0.1)} ${x(0.1)} 0 0 1-${x(0.12)} 0L${x(0.08)} ${y(0.2)}z"/>
        ${disc(x(0.5), y(0.46), x(0.14), seal)}`,
    caption ? words(x(0.5), y(0.86), x(0.2), white, caption) : '',
  );
}

/**
 * The cross takes 0.6 of the size with 0.2 around it, so it stays centred at any size.
 */
export const closeDisc = (fill, color, size = 24) =>
  layers(
    size,
    size,
    disc(size / 2, size / 2, size * 0.46, fill),
    at(size * 0.2, size * 0.2, line('x', color, { weight: 2.6 }), size * 0.6),
  );

export const bubble = (color, size = 24) =>
  strokes(
    '<path d="M12 4.4c-5 0-8.8 3-8.8 6.9 0 2.5 1.7 4.7 4.2 5.9l-.8 3.2 3.7-2.4c.6.1 1.1.1 1.7.1 5 0 8.8-3 8.8-6.8S17 4.4 12 4.4z"/>',
    color,
    { fill: color, size, weight: 0.6 },
  );

export const truck = (color) => line('truck', color, { weight: 2 });

/**
 * The shoulders run from 0.16 to 0.84 of the width and leave the picture at the bottom, with a
 * small gap between their top at 0.64 and the head's end at 0.57. The ground has square corners.
 */
export const profile = (ground, figure, size = 40) =>
  layers(
    size,
    size,
    box(size, size, ground),
    disc(size / 2, size * 0.4, size * 0.17, figure),
    `<path fill="${figure}" d="M${size * 0.16} ${size}c0-${size * 0.22} ${size * 0.14}-${size * 0.36} ${size * 0.34}-${size * 0.36}s${size * 0.34} ${size * 0.14} ${size * 0.34} ${size * 0.36}z"/>`,
  );

export function scene(width, height, [main, left, right], ground = pink) {
  const side = Math.min(width, height) * 0.6;
  // Keeps the two small illustrations near the main one in a wide scene, but at least 5% from the
  // sides. At 390 × 200 the main one is 120 wide and the edge is 195 - 132 = 63; at 200 × 200 that
  // would be negative, so 10 applies.
  const edge = Math.max(width * 0.05, width / 2 - side * 1.1);
  return layers(
    width,
    height,
    ground === 'none' ? '' : box(width, height, ground, Math.min(width, height) * 0.06),
    ground === 'none' ? '' : disc(width / 2, height / 2, side * 0.74, white, { opacity: 0.55 }),
    at((width - side) / 2, (height - side) / 2, art(main), side),
    at(edge, height * 0.6, art(left), side * 0.46),
    at(width - edge - side * 0.4, height * 0.12, art(right), side * 0.4),
  );
}

/** A drawing that stands on the line `y = ground`. */
export function standing(recipe, x, ground, size, turn = 0) {
  // A recipe is a name with an optional colour after '#', written without a second '#'.
  // 'crate:tomato' has none and gets the default; the colon stays part of the name.
  const [name, color = 'E0B04C'] = recipe.split('#');
  const good = goodOf(name, paletteOf(`#${color}`));
  if (!good) throw new Error(`Unknown product drawing "${name}".`);
  // The product drawings use a grid of 100, whose point 50, 92 lands on the ground line and is
  // also the centre of the turn. The shadow is outside the turned group, so it stays level.
  return [
    `<ellipse cx="${x}" cy="${ground}" rx="${size * 0.46}" ry="${size * 0.07}" fill="#3B2F25" opacity=".12"/>`,
    `<g transform="translate(${x} ${ground}) rotate(${turn}) scale(${size / 100}) translate(-50 -92)">${good}</g>`,
  ].join('');
}
