/*
 * Turns rendered pixels into a PNG with at most 256 colors. Pixels are read as 32-bit values and
 * counted by color, and the box of colors with the highest score is split until there are 256
 * boxes or none holds differing colors. Each box becomes one palette entry, and its position is
 * the number written for its pixels. At least one pixel is needed, because an empty box cannot be
 * measured.
 */
import { crc32, deflateSync } from 'node:zlib';

/** Four bytes for each pixel, as the SVG renderer returns them. */
export interface Pixels {
  width: number;
  height: number;
  pixels: Buffer;
}

interface Color {
  value: number;
  count: number;
  /** Red, green, blue and opacity. */
  parts: number[];
}

const channels = (value: number) => [
  value & 255,
  (value >> 8) & 255,
  (value >> 16) & 255,
  value >>> 24,
];

function countColors(values: Uint32Array): Color[] {
  const counts = new Map<number, number>();
  // Counts runs of equal pixels instead of single pixels, because drawings have large areas of one color.
  for (let start = 0, end = 1; end <= values.length; end++) {
    // Reading past the end gives undefined, which differs from every value and so closes the last
    // run.
    if (values[end] === values[start]) continue;
    const value = values[start]!;
    counts.set(value, (counts.get(value) ?? 0) + end - start);
    start = end;
  }
  return [...counts].map(([value, count]) => ({ value, count, parts: channels(value) }));
}

function measureBox(box: Color[]) {
  const ranges = [0, 1, 2, 3].map((channel) => {
    const all = box.map((color) => color.parts[channel]!);
    return all.reduce((a, b) => Math.max(a, b)) - all.reduce((a, b) => Math.min(a, b));
  });
  const range = Math.max(...ranges);
  const weight = box.reduce((sum, color) => sum + color.count, 0);
  // The square root keeps large areas from taking nearly all splits: a range of 200 over 16 pixels
  // scores 800, close to the 1000 of a range of 10 over 10,000 pixels.
  return { box, range, channel: ranges.indexOf(range), score: range * Math.sqrt(weight) };
}

/** Reduces the picture to at most 256 colors. Returns the palette and the palette index of each pixel. */
export function quantizeColors(pixels: Buffer) {
  // Shares the buffer's memory, so its offset must be a multiple of 4. Red is the lowest byte on
  // little-endian machines, as `channels` expects.
  const values = new Uint32Array(pixels.buffer, pixels.byteOffset, pixels.length / 4);
  const boxes = [measureBox(countColors(values))];
  while (boxes.length < 256) {
    const widestBox = boxes.reduce((a, b) => (b.score > a.score ? b : a));
    if (widestBox.range === 0) break;
    const { box, channel } = widestBox;
    // While the range is above 0, the mean is below the highest value, so neither half is empty:
    // 0, 0 and 30 split at 10.
    const middle = box.reduce((sum, color) => sum + color.parts[channel]!, 0) / box.length;
    const isLow = (color: Color) => color.parts[channel]! <= middle;
    boxes.splice(
      boxes.indexOf(widestBox),
      1,
      measureBox(box.filter(isLow)),
      measureBox(box.filter((color) => !isLow(color))),
    );
  }

  const indexByValue = new Map<number, number>();
  const palette = boxes.map(({ box }, number) => {
    for (const color of box) indexByValue.set(color.value, number);
    const total = box.reduce((sum, color) => sum + color.count, 0);
    const average = [0, 1, 2, 3].map(
      (channel) => box.reduce((sum, { parts, count }) => sum + parts[channel]! * count, 0) / total,
    );
    // The renderer returns premultiplied alpha, but PNG needs straight alpha.
    const opacity = average[3]! / 255 || 1;
    // Red 40 with opacity 51 becomes 40 / 0.2 = 200. The limit matters because a Buffer would
    // store 256 as 0.
    return average.map((part, channel) =>
      Math.min(255, Math.round(channel < 3 ? part / opacity : part)),
    );
  });
  const indexes = new Uint8Array(values.length);
  for (let index = 0; index < values.length; index++) {
    const value = values[index]!;
    indexes[index] = value === values[index - 1] ? indexes[index - 1]! : indexByValue.get(value)!;
  }
  return { palette, indexes };
}

function pngChunk(name: string, data: Buffer) {
  // The checksum covers name and data, but the length counts only the data.
  const content = Buffer.concat([Buffer.from(name), data]);
  const chunk = Buffer.alloc(content.length + 8);
  chunk.writeUInt32BE(data.length);
  content.copy(chunk, 4);
  chunk.writeUInt32BE(crc32(content), content.length + 4);
  return chunk;
}

/** Encodes a PNG with a palette, which is much smaller than one with full colors. */
export function encodePng({ width, height, pixels }: Pixels) {
  const { palette, indexes } = quantizeColors(pixels);
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width);
  header.writeUInt32BE(height, 4);
  header.set([8, 3], 8);
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y++) {
    // Leaves a 0 before each row, the PNG filter type for unfiltered data. With width 3, the
    // second row starts at byte 4 and its pixels at 5.
    rows.set(indexes.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
  }
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    pngChunk('IHDR', header),
    pngChunk('PLTE', Buffer.from(palette.flatMap((color) => color.slice(0, 3)))),
    pngChunk('tRNS', Buffer.from(palette.map((color) => color[3]!))),
    pngChunk('IDAT', deflateSync(rows, { level: 9 })),
    pngChunk('IEND', Buffer.alloc(0)),
  ]);
}
