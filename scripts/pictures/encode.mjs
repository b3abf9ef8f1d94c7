/*
 * Turns raw pixels of four bytes each into complete PNG and GIF files in memory. Both encoders
 * first call reduceColours, which returns a palette and one palette number for each pixel.
 * encodePng then deflates these numbers row by row, while encodeGif shares one palette among its
 * joined frames and packs each frame with compressedBytes.
 */
import { crc32, deflateSync } from 'node:zlib';

/** At most 256 colours, and for each pixel the number of its colour. Flat drawings lose nothing visible. */
function reduceColours(pixels) {
  const counts = new Map();
  // Reads each pixel as one number, so the offset of the pixels in their buffer must be a multiple
  // of 4. On a little-endian machine the first channel is the lowest byte, which channels relies
  // on.
  const values = new Uint32Array(pixels.buffer, pixels.byteOffset, pixels.length / 4);
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  const channels = (value) => [value & 255, (value >> 8) & 255, (value >> 16) & 255, value >>> 24];
  const colours = [...counts].map(([value, count]) => ({ value, count, parts: channels(value) }));

  const spread = (box) => {
    const ranges = [0, 1, 2, 3].map((channel) => {
      const all = box.map((colour) => colour.parts[channel]);
      return all.reduce((a, b) => Math.max(a, b)) - all.reduce((a, b) => Math.min(a, b));
    });
    const range = Math.max(...ranges);
    const weight = box.reduce((sum, colour) => sum + colour.count, 0);
    // The root of the pixel count lets common colours win a split over rare ones without drowning
    // a wide range.
    return { box, range, channel: ranges.indexOf(range), score: range * Math.sqrt(weight) };
  };
  const boxes = [spread(colours)];
  while (boxes.length < 256) {
    const widest = boxes.reduce((a, b) => (b.score > a.score ? b : a));
    // The best score belongs to a box of a single colour, so all other scores are 0 too and the
    // palette is exact.
    if (widest.range === 0) break;
    const { box, channel } = widest;
    // The mean counts each distinct colour once. As the range is above 0, both halves get a
    // colour: 0, 10 and 200 have the mean 70 and split into 0, 10 and 200.
    const middle = box.reduce((sum, colour) => sum + colour.parts[channel], 0) / box.length;
    const isLow = (colour) => colour.parts[channel] <= middle;
    boxes.splice(
      boxes.indexOf(widest),
      1,
      spread(box.filter(isLow)),
      spread(box.filter((colour) => !isLow(colour))),
    );
  }

  const numbers = new Map();
  const palette = boxes.map(({ box }, number) => {
    for (const colour of box) numbers.set(colour.value, number);
    const total = box.reduce((sum, colour) => sum + colour.count, 0);
    const mean = [0, 1, 2, 3].map(
      (channel) => box.reduce((sum, { parts, count }) => sum + parts[channel] * count, 0) / total,
    );
    // The renderer's colours are multiplied by their opacity, those of a PNG are not.
    const opacity = mean[3] / 255 || 1;
    // A part of 40 at alpha 102 becomes 40 / 0.4 = 100. Full transparency uses 1 as the divisor,
    // which avoids 0 / 0.
    return mean.map((part, channel) =>
      Math.min(255, Math.round(channel < 3 ? part / opacity : part)),
    );
  });
  return { palette, indexes: Uint8Array.from(values, (value) => numbers.get(value)) };
}

function pngChunk(name, data) {
  // The checksum covers the name and the data, but the length counts the data alone.
  const content = Buffer.concat([Buffer.from(name), data]);
  const chunk = Buffer.alloc(content.length + 8);
  chunk.writeUInt32BE(data.length);
  content.copy(chunk, 4);
  chunk.writeUInt32BE(crc32(content), content.length + 4);
  return chunk;
}

/** A PNG with a colour table, about a third of the size of one with full colours. */
export function encodePng({ width, height, pixels }) {
  const { palette, indexes } = reduceColours(pixels);
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width);
  header.writeUInt32BE(height, 4);
  // Eight bits per pixel and colour type 3, a palette. The three bytes left at 0 mean deflate, the
  // standard filters and no interlacing.
  header.set([8, 3], 8);
  // Each row starts with a filter byte, left at 0 for no filter. At a width of 3, the second row
  // starts at byte 4 and its pixels at 5.
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y++) {
    rows.set(indexes.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
  }
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    pngChunk('IHDR', header),
    pngChunk('PLTE', Buffer.from(palette.flatMap((colour) => colour.slice(0, 3)))),
    pngChunk('tRNS', Buffer.from(palette.map(([, , , alpha]) => alpha))),
    pngChunk('IDAT', deflateSync(rows, { level: 9 })),
    pngChunk('IEND', Buffer.alloc(0)),
  ]);
}

/** The compression of GIF: each code stands for a run of colour numbers seen before. */
function* compressedBytes(indexes) {
  const [clear, end] = [256, 257];
  let codes = new Map();
  let size = 9;
  let bits = 0;
  let count = 0;
  function* write(code) {
    // Codes are packed from the lowest bit up. At most 7 bits wait between calls, so even a code
    // of 12 bits fits in the number.
    bits |= code << count;
    count += size;
    while (count >= 8) {
      yield bits & 255;
      bits >>>= 8;
      count -= 8;
    }
  }
  yield* write(clear);
  let run = indexes[0];
  for (const index of indexes.subarray(1)) {
    // The key joins the code of the run so far with the next colour number. The pixels 5 5 5
    // become the codes 256, 5, 258, 257, as 258 then stands for 5 5.
    const longer = (run << 8) | index;
    if (codes.has(longer)) {
      run = codes.get(longer);
      continue;
    }
    yield* write(run);
    const next = end + 1 + codes.size;
    // GIF codes have at most 12 bits, so a full table is dropped on both sides with the clear
    // code.
    if (next === 4096) {
      yield* write(clear);
      codes = new Map();
      size = 9;
    } else {
      if (next === 1 << size) size++;
      codes.set(longer, next);
    }
    run = index;
  }
  yield* write(run);
  yield* write(end);
  if (count > 0) yield bits & 255;
}

const littleEndian = (...numbers) => numbers.flatMap((number) => [number & 255, number >> 8]);

/** An endless animation on a white ground, because a GIF has no half transparent pixels. */
export function encodeGif(frames, hundredths) {
  // All frames must have the size of the first, because the joined numbers are cut apart by it.
  const { width, height } = frames[0];
  const { palette, indexes } = reduceColours(Buffer.concat(frames.map((frame) => frame.pixels)));
  // The flag byte 0xf7 below promises 256 colours, so the table keeps its full length even for a
  // shorter palette.
  const colours = Buffer.alloc(256 * 3);
  palette.forEach((colour, number) => {
    colours.set(colour.slice(0, 3), number * 3);
  });
  const parts = [
    Buffer.from('GIF89a'),
    Buffer.from([...littleEndian(width, height), 0xf7, 0, 0]),
    colours,
    Buffer.from([0x21, 0xff, 11]),
    Buffer.from('NETSCAPE2.0'),
    Buffer.from([3, 1, 0, 0, 0]),
  ];
  frames.forEach((_, number) => {
    const pixels = indexes.subarray(number * width * height, (number + 1) * width * height);
    parts.push(Buffer.from([0x21, 0xf9, 4, 0, ...littleEndian(hundredths), 0, 0]));
    parts.push(Buffer.from([0x2c, 0, 0, 0, 0, ...littleEndian(width, height), 0, 8]));
    const data = Buffer.from([...compressedBytes(pixels)]);
    // A length byte precedes each block, which limits it to 255 bytes; a block of length 0 ends
    // the frame.
    for (let start = 0; start < data.length; start += 255) {
      const block = data.subarray(start, start + 255);
      parts.push(Buffer.from([block.length]), block);
    }
    parts.push(Buffer.from([0]));
  });
  return Buffer.concat([...parts, Buffer.from([0x3b])]);
}
