/*
 * Writes frames of equal size into one looping GIF. The frames are joined before quantizeColors
 * sees them, so they share a single colour table, and the resulting numbers are cut apart again by
 * frame and compressed one frame at a time. The compression is the same as in encode.mjs.
 */
import { quantizeColors } from '../../backend/pictures/encodePng.ts';

/** LZW compression. */
function* compressedBytes(indexes) {
  const [clear, end] = [256, 257];
  let codes = new Map();
  let size = 9;
  let bits = 0;
  let count = 0;
  function* write(code) {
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
    const longer = (run << 8) | index;
    if (codes.has(longer)) {
      run = codes.get(longer);
      continue;
    }
    yield* write(run);
    // The first free code is 258, after clear and end, and the table size gives the next one.
    const next = end + 1 + codes.size;
    if (next === 4096) {
      yield* write(clear);
      codes = new Map();
      size = 9;
    } else {
      // Code 512 is the first to need 10 bits, so the size grows exactly when that code is added;
      // a decoder widens its codes by the same rule.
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

/** Returns an endless animation. The frames need an opaque background, because GIF has no half-transparent pixels. */
export function encodeGif(frames, hundredths) {
  const { width, height } = frames[0];
  const { palette, indexes } = quantizeColors(Buffer.concat(frames.map((frame) => frame.pixels)));
  // Colours beyond the palette stay black, but must be there because the header announces 256.
  const colors = Buffer.alloc(256 * 3);
  palette.forEach((color, number) => {
    colors.set(color.slice(0, 3), number * 3);
  });
  const parts = [
    Buffer.from('GIF89a'),
    Buffer.from([...littleEndian(width, height), 0xf7, 0, 0]),
    colors,
    Buffer.from([0x21, 0xff, 11]),
    Buffer.from('NETSCAPE2.0'),
    Buffer.from([3, 1, 0, 0, 0]),
  ];
  frames.forEach((_, number) => {
    const pixels = indexes.subarray(number * width * height, (number + 1) * width * height);
    parts.push(Buffer.from([0x21, 0xf9, 4, 0, ...littleEndian(hundredths), 0, 0]));
    parts.push(Buffer.from([0x2c, 0, 0, 0, 0, ...littleEndian(width, height), 0, 8]));
    const data = Buffer.from([...compressedBytes(pixels)]);
    for (let start = 0; start < data.length; start += 255) {
      const block = data.subarray(start, start + 255);
      parts.push(Buffer.from([block.length]), block);
    }
    parts.push(Buffer.from([0]));
  });
  return Buffer.concat([...parts, Buffer.from([0x3b])]);
}
