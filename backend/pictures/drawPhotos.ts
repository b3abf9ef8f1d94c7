import { pickRandom, seededRandom } from '../seeds/seededRandom';
import { drawPicture, isIllustration, paletteOf, shade } from './drawPicture';

const backgrounds =
  '#f6f1ea #eef3f8 #fdf1ee #eef6f0 #f5f0f9 #fdf6e3 #f1f3f5 #e9f4f4 #faeef2 #f2efe8'.split(' ');
const paints =
  '#e8896b #5f8fd6 #6bb58a #b58fd0 #e0b04c #7d8794 #d96c7c #4fa9b5 #f0a6b4 #8a6a4c #3f5f8f #a7c36a #f4f1ea #4a4e55'.split(
    ' ',
  );

type Backdrop = (background: string) => string;

const drawFloor = (background: string, y: number) =>
  `<rect width="100" height="100" fill="${background}"/><rect y="${y}" width="100" height="${100 - y}" fill="${shade(background, -0.07)}"/>`;

const backdrops: Backdrop[] = [
  (background) => `<rect width="100" height="100" fill="${background}"/>`,
  (background) => drawFloor(background, 72),
  (background) => drawFloor(background, 64),
  (background) =>
    `<rect width="100" height="100" fill="${background}"/><circle cx="50" cy="48" r="41" fill="${shade(background, 0.65)}"/>`,
  (background) =>
    `${drawFloor(background, 74)}<path d="M0 0h34L78 74H22z" fill="#fff" opacity=".38"/><path d="M44 0h16l40 66v8H88z" fill="#fff" opacity=".28"/>`,
  (background) =>
    `${drawFloor(background, 70)}<path d="M18 84q0-4 4-4h56q4 0 4 4v16H18z" fill="${shade(background, 0.5)}"/>`,
  () =>
    `<rect width="100" height="100" fill="#e9d2b4"/>${[0, 20, 40, 60, 80]
      .map((y) => `<rect y="${y}" width="100" height="19.400" fill="#efdcc2"/>`)
      .join(
        '',
      )}<path d="M8 9q30 4 60 0M30 50q30-4 62 1M6 89q34-3 52 1" stroke="#e0c6a3" fill="none"/>`,
  () => '<rect width="100" height="100" fill="#fff"/>',
];

interface Placement {
  x: number;
  y: number;
  size: number;
  rotation?: number;
}

/** Arrangements of one or more copies of a product in a photo. `x` and `y` are the bottom center of a copy. */
const groups: Placement[][] = [
  [{ x: 50, y: 88, size: 78 }],
  [{ x: 50, y: 90, size: 84, rotation: -7 }],
  [
    { x: 68, y: 80, size: 56, rotation: 6 },
    { x: 38, y: 89, size: 66 },
  ],
  [
    { x: 50, y: 70, size: 48 },
    { x: 28, y: 86, size: 52, rotation: -8 },
    { x: 71, y: 87, size: 54, rotation: 9 },
  ],
];
const clothes = new Set(
  't-shirt dress jeans coat lab-coat shorts socks gloves scarf womans-clothes running-shirt bikini one-piece-swimsuit briefs kimono necktie billed-cap womans-hat handbag clutch-bag purse backpack running-shoe hiking-boot flat-shoe womans-sandal thong-sandal high-heeled-shoe womans-boot mans-shoe lipstick nail-polish umbrella closed-umbrella toothbrush yarn balloon luggage ballet-shoes'.split(
    ' ',
  ),
);

function rotateHue(svg: string, rotation: number) {
  const [cos, sin] = [Math.cos(rotation * 2 * Math.PI), Math.sin(rotation * 2 * Math.PI)];
  // The matrix of SVG's `hueRotate` filter.
  const rows = [
    [
      0.213 + cos * 0.787 - sin * 0.213,
      0.715 - cos * 0.715 - sin * 0.715,
      0.072 - cos * 0.072 + sin * 0.928,
    ],
    [
      0.213 - cos * 0.213 + sin * 0.143,
      0.715 + cos * 0.285 + sin * 0.14,
      0.072 - cos * 0.072 - sin * 0.283,
    ],
    [
      0.213 - cos * 0.213 - sin * 0.787,
      0.715 - cos * 0.715 + sin * 0.715,
      0.072 + cos * 0.928 + sin * 0.072,
    ],
  ];
  return svg.replace(/#[0-9a-f]{6}\b/gi, (color) => {
    const rgb = [1, 3, 5].map((index) => Number.parseInt(color.slice(index, index + 2), 16));
    const rotated = rows.map((row) =>
      Math.round(row.reduce((sum, share, index) => sum + share * rgb[index]!, 0)),
    );
    return `#${rotated.map((value) => Math.min(255, Math.max(0, value)).toString(16).padStart(2, '0')).join('')}`;
  });
}

const wrapSvg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><defs><radialGradient id="s"><stop offset=".3" stop-color="#3b2f25" stop-opacity=".26"/><stop offset="1" stop-color="#3b2f25" stop-opacity="0"/></radialGradient></defs>${content}</svg>`;

const placeDrawing = (drawing: string, { x, y, size, rotation = 0 }: Placement) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size * 0.52}" ry="${size * 0.09}" fill="url(#s)"/><g transform="translate(${x} ${y}) rotate(${rotation}) scale(${size / 100}) translate(-50 -92)">${drawing}</g>`;

function drawProduct(drawingName: string, subject: string) {
  const random = seededRandom(subject);
  const drawing = drawPicture(drawingName, paletteOf(pickRandom(paints, random))) ?? '';
  return clothes.has(drawingName) ? rotateHue(drawing, random()) : drawing;
}

export function drawProductPhoto(drawingName: string, subject: string, photoNumber: number) {
  const random = seededRandom(`${subject}/${photoNumber}`);
  const standsAlone =
    !isIllustration(drawingName) && !/^(jar|bottle|pump|tube|can|milk|pouch):/.test(drawingName);
  const group = pickRandom(standsAlone ? groups.slice(0, 1) : groups, random);
  const zoom = photoNumber % 3 === 2 ? 1.45 : 1;
  const pieces = group
    .map((each) => placeDrawing(drawProduct(drawingName, subject), each))
    .join('');
  return wrapSvg(
    100,
    100,
    `${pickRandom(backdrops, random)(pickRandom(backgrounds, random))}<g transform="translate(50 52) scale(${zoom}) translate(-50 -52)">${pieces}</g>`,
  );
}

export function drawReviewPhoto(drawingName: string, subject: string, photoNumber: string) {
  const random = seededRandom(photoNumber);
  const table = pickRandom(['#d8b891', '#c7cfd6', '#efe6dc', '#b9a48c', '#e4d7e0'], random);
  const placement = {
    x: 42 + random() * 16,
    y: 82 + random() * 10,
    size: 66 + random() * 24,
    rotation: random() * 24 - 12,
  };
  return wrapSvg(
    100,
    100,
    `<rect width="100" height="100" fill="${shade(table, 0.35)}"/><path d="M0 ${46 + random() * 16}L100 ${46 + random() * 16}V100H0z" fill="${table}"/>${placeDrawing(drawProduct(drawingName, subject), placement)}<rect width="100" height="100" fill="#ffce8a" opacity="${random() * 0.16}"/>`,
  );
}

export function drawAvatar(illustration: string, subject: string) {
  const background = pickRandom(backgrounds, seededRandom(subject));
  return wrapSvg(
    100,
    100,
    `<rect width="100" height="100" fill="${shade(background, -0.1)}"/><g transform="translate(18 19) scale(.64)">${drawPicture(illustration, paletteOf('#888888'))}</g>`,
  );
}

const tints =
  '#e7ecff #ffe4ea #fff0d2 #ffe6d3 #e0f2f1 #e3f0dc #dff3e6 #f6e7d8 #e2ecf7 #efe6fa'.split(' ');

export const drawCategoryIcon = (drawingName: string, group: number) =>
  wrapSvg(
    100,
    100,
    `<circle cx="50" cy="50" r="50" fill="${tints[group]}"/><g transform="translate(19 20) scale(.62)">${drawPicture(drawingName, paletteOf(paints[group]!))}</g>`,
  );
