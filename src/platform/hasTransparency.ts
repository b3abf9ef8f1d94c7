const readText = (bytes: Uint8Array, start: number, end: number) =>
  String.fromCharCode(...bytes.subarray(start, end));

/** How many bytes of a file `hasTransparency` needs. */
export const imageHeaderLength = 32;

/**
 * Returns whether an image may have transparent parts, judging by the first bytes of its file. Misses PNGs that only
 * declare a single color as transparent.
 */
export function hasTransparency(head: Uint8Array): boolean {
  // The color type: 0 and 2 are opaque, 3 can have a transparent color, 4 and 6 have an alpha channel.
  if (readText(head, 1, 4) === 'PNG') return ![0, 2].includes(head[25] ?? 0);
  if (readText(head, 8, 12) === 'WEBP') {
    const flagAt = { VP8X: 20, VP8L: 24 }[readText(head, 12, 16)];
    return flagAt !== undefined && Boolean(head[flagAt]! & 0x10);
  }
  return readText(head, 0, 3) === 'GIF';
}
