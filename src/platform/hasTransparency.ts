const readText = (bytes: Uint8Array, start: number, end: number) =>
  String.fromCharCode(...bytes.subarray(start, end));

/** The number of bytes to read before calling `hasTransparency`. */
export const imageHeaderLength = 32;

/**
 * Returns whether a PNG, WebP or GIF image may have transparent parts. May miss a PNG file in which only one color is
 * transparent.
 */
export function hasTransparency(head: Uint8Array): boolean {
  // Byte 25 is the color type: 0 and 2 are opaque, and other types may be transparent.
  if (readText(head, 1, 4) === 'PNG') return ![0, 2].includes(head[25] ?? 0);
  if (readText(head, 8, 12) === 'WEBP') {
    const flagAt = { VP8X: 20, VP8L: 24 }[readText(head, 12, 16)];
    return flagAt !== undefined && Boolean(head[flagAt]! & 0x10);
  }
  return readText(head, 0, 3) === 'GIF';
}
